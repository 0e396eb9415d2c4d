using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>Sends the progress to the cloud, unless that would overwrite a save from another device.</summary>
public sealed class CloudUploader(
    AuthenticationController authenticationController,
    CloudSaves saves,
    CloudSnapshots snapshots,
    CloudDocument document,
    CloudWorker worker,
    GameDataManager gameDataManager,
    IClock clock)
{
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private DateTime _lastSave = clock.Utc();
    private Task _upload = Task.CompletedTask;
    private bool _stopped;

    /// <summary>More than a minute has passed since the last upload. Also true after the clock was set back: uploads would stop until it has caught up.</summary>
    public bool IsDue => (clock.Utc() - _lastSave).Duration() > Pause;

    /// <param name="overwrite">The player has chosen to overwrite the cloud save.</param>
    public Task<UploadResult> Upload(bool withLeague, bool overwrite = false) => InTurn(() => UploadNow(withLeague, overwrite));

    /// <summary>Whether an upload would be refused now.</summary>
    public async Task<bool> IsRefused() => await InTurn(async () => await FindObstacle() ?? UploadResult.Sent) == UploadResult.Refused;

    /// <summary>Uploads the last state before the game closes, and returns when that is done.</summary>
    public void UploadAtQuit()
    {
        worker.IsBlocking = true;

        // An earlier upload would go on in the next frame, which does not come. This one replaces it.
        _upload = Task.CompletedTask;
        _ = Upload(withLeague: false);
    }

    /// <summary>Blocks further uploads. Completes when the running one has ended.</summary>
    public Task Stop()
    {
        _stopped = true;
        return _upload;
    }

    public void Resume() => _stopped = false;

    /// <summary>One after the other, so that an older state never overwrites a newer one, and no running upload passes for another device's.</summary>
    private async Task<UploadResult> InTurn(Func<Task<UploadResult>> work)
    {
        var earlier = _upload;
        var done = new TaskCompletionSource();
        _upload = done.Task;
        try
        {
            await earlier;
            return await work();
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

    /// <summary>Why the cloud save must not be overwritten; null if it may be.</summary>
    private async Task<UploadResult?> FindObstacle()
    {
        var stored = await saves.Read(authenticationController.GetUserId());
        if (!stored.Succeeded)
            return UploadResult.Failed;

        if (stored.Value is null || await saves.IsAgreed(stored.Value))
            return null;
        if (!await HasSameProgress(stored.Value))
            return UploadResult.Refused;

        // Recorded now: after the next evening on this device the two differ, and the upload would be refused.
        saves.Agree(stored.Value);
        return null;
    }

    /// <summary>True after signing out and in again, for instance. Then there is nothing to choose between.</summary>
    private Task<bool> HasSameProgress(string json)
    {
        var (snapshot, wheelEnergyMax) = (snapshots.Take(), gameDataManager.WheelEnergyMax);
        return worker.Run(() => document.HaveSameProgress(json, document.Write(snapshot()), wheelEnergyMax));
    }

    private async Task<UploadResult> UploadNow(bool withLeague, bool overwrite)
    {
        var userId = authenticationController.GetUserId();
        if (userId.Length == 0)
            return UploadResult.Failed;

        if (!overwrite && await FindObstacle() is { } obstacle)
            return obstacle;

        // During the request, the player may have signed out, or a cloud load may have started.
        if (_stopped || userId != authenticationController.GetUserId())
            return UploadResult.Failed;

        var snapshot = snapshots.Take();
        var json = await worker.Run(() => document.Write(snapshot()));
        var isSent = await saves.Write(userId, json);
        if (!isSent)
            Log.Warning("The progress did not reach the cloud");
        _lastSave = clock.Utc();

        if (withLeague && !await saves.SaveLeagueBotsForFirebaseStorage(userId))
            Log.Warning("The league did not reach the cloud");
        return isSent ? UploadResult.Sent : UploadResult.Failed;
    }
}
