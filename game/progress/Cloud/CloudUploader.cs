using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>Sends the progress to the cloud, unless that would overwrite a save from another device.</summary>
public sealed class CloudUploader(
    AuthenticationController authenticationController,
    ProgressManager progressManager,
    CloudSaves saves,
    CloudDocument document,
    IClock clock) : IInitializable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private DateTime _lastSave = clock.Utc();
    private Task _upload = Task.CompletedTask;
    private bool _stopped;

    /// <summary>More than a minute has passed since the last upload. Also true after the clock was set back: uploads would stop until it has caught up.</summary>
    public bool IsDue => (clock.Utc() - _lastSave).Duration() > Pause;

    public void Initialize()
    {
        if (authenticationController.IsLogin)
            document.Prepare();
    }

    /// <param name="overwrite">The player has chosen to overwrite the cloud save.</param>
    public async Task<UploadResult> Upload(bool withLeague, bool overwrite = false)
    {
        // Uploads are queued, so that an older state never overwrites a newer one.
        var earlier = _upload;
        var done = new TaskCompletionSource();
        _upload = done.Task;
        try
        {
            await earlier;
            return await UploadNow(withLeague, overwrite);
        }
        catch (Exception error)
        {
            Log.Error("The progress could not be sent to the cloud", error);
            return UploadResult.Failed;
        }
        finally
        {
            done.SetResult();
        }
    }

    /// <summary>Blocks further uploads. Completes when the running one has ended.</summary>
    public Task Stop()
    {
        _stopped = true;
        return _upload;
    }

    public void Resume() => _stopped = false;

    private async Task<UploadResult> UploadNow(bool withLeague, bool overwrite)
    {
        var userId = authenticationController.GetUserId();
        if (userId.Length == 0)
            return UploadResult.Failed;

        if (!overwrite)
        {
            var stored = await saves.Read(userId);
            if (!stored.Succeeded)
                return UploadResult.Failed;
            if (stored.Value is not null && !saves.IsAgreed(stored.Value))
                return UploadResult.Refused;
        }

        // During the request, the player may have signed out, or a cloud load may have started.
        if (_stopped || userId != authenticationController.GetUserId())
            return UploadResult.Failed;

        var json = document.Write(new()
        {
            m_playerProgressData = progressManager.PlayerProgressData,
            m_booksProgressDictionary = progressManager.GetAllSavedBooks(),
            m_savePrefs = SavePrefs.GetSavePrefs(),
        });
        var isSent = await saves.Write(userId, json);
        if (!isSent)
            Log.Warning("The progress did not reach the cloud");
        _lastSave = clock.Utc();

        if (withLeague && !await saves.SaveLeagueBotsForFirebaseStorage(userId))
            Log.Warning("The league did not reach the cloud");
        return isSent ? UploadResult.Sent : UploadResult.Failed;
    }
}
