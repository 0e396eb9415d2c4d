using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>Sends the progress to the cloud, unless a save lies there that it has not grown from.</summary>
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

    /// <summary>More than a minute has passed since the last upload.</summary>
    public bool IsDue => clock.Utc() - _lastSave > Pause;

    public void Initialize()
    {
        if (authenticationController.IsLogin)
            document.Prepare();
    }

    /// <param name="overwrite">The player has given up the save that lies in the cloud.</param>
    public async Task Upload(bool withLeague, bool overwrite = false)
    {
        // One after the other: the later state must be the one that stays.
        var earlier = _upload;
        var done = new TaskCompletionSource();
        _upload = done.Task;
        try
        {
            await earlier;
            await UploadNow(withLeague, overwrite);
        }
        catch (Exception error)
        {
            // Nobody who waits for the upload can do anything about it; the next one tries again.
            Log.Error("The progress could not be sent to the cloud", error);
        }
        finally
        {
            done.SetResult();
        }
    }

    /// <summary>Returns when nothing is on its way any more.</summary>
    public Task Stop()
    {
        _stopped = true;
        return _upload;
    }

    public void GoOn() => _stopped = false;

    private async Task UploadNow(bool withLeague, bool overwrite)
    {
        var userId = authenticationController.GetUserId();
        if (userId.Length == 0 || (!overwrite && !await IsFree(userId)))
            return;

        // While the cloud was asked, the player may have signed out, or another save may have begun to move in.
        if (_stopped || userId != authenticationController.GetUserId())
            return;

        var json = document.Write(new()
        {
            m_playerProgressData = progressManager.PlayerProgressData,
            m_booksProgressDictionary = progressManager.GetBooksProgress,
            m_savePrefs = SavePrefs.Take(),
        });
        if (!await saves.Write(userId, json))
            Log.Warning("The progress did not reach the cloud");
        _lastSave = clock.Utc();

        if (withLeague && !await saves.WriteLeague(userId, progressManager.GetPlayerLeagueString()))
            Log.Warning("The league did not reach the cloud");
    }

    private async Task<bool> IsFree(string userId)
    {
        var answer = await saves.Read(userId);
        return answer.Succeeded && (answer.Value is null || saves.IsAgreed(answer.Value));
    }
}
