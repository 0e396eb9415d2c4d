using System.Text.Json;
using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>
/// Compares this device's progress with the account's cloud save, uploads it, or puts the cloud save in its place. What the comparison allows follows
/// from <see cref="SaveHistory"/>. All slow work is done before anything is replaced.
/// </summary>
public sealed class CloudSync(
    AuthenticationController authenticationController,
    ProgressManager progressManager,
    CloudSaves saves,
    CloudSnapshots snapshots,
    CloudDocument document,
    CloudWorker worker,
    IClock clock)
{
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private DateTime _lastSave = clock.Utc();
    private Task _running = Task.CompletedTask;
    private bool _stopped;

    /// <summary>More than a minute has passed since the last upload. Also true after the clock was set back: uploads would stop until it has caught up.</summary>
    public bool IsDue => (clock.Utc() - _lastSave).Duration() > Pause;

    /// <summary>Changes neither save.</summary>
    public Task<CloudCopy> Compare() => InTurn(CompareNow);

    /// <summary>Uploads the progress if only this device was played since the last upload, and tells how the two saves relate then.</summary>
    /// <param name="givenUp">The player has chosen to give up this cloud save. If the account holds another one by now, that is not overwritten.</param>
    public Task<CloudCopy> Upload(bool withLeague = false, CloudCopy? givenUp = null) => InTurn(() => UploadNow(withLeague, givenUp));

    /// <summary>Uploads the last state before the game closes, and returns when that is done.</summary>
    public void UploadAtQuit()
    {
        worker.IsBlocking = true;

        // An earlier upload would go on in the next frame, which does not come. This one replaces it.
        _running = Task.CompletedTask;
        _ = Upload();
    }

    /// <summary>Blocks further uploads. Completes when the running one has ended.</summary>
    public Task Stop()
    {
        _stopped = true;
        return _running;
    }

    public void Resume() => _stopped = false;

    /// <summary>Whether the cloud save may take the place of the progress as it is in this frame.</summary>
    public bool IsNewer(CloudCopy copy) =>
        authenticationController.GetUserId().Length > 0
        && progressManager.CloudHistory.Compare(PlayedProgress.Digest(snapshots.Take()()), copy.States) == SaveRelation.CloudIsNewer;

    /// <summary>Puts the cloud save in the place of the progress. False: it could not be loaded, and the progress is as it was.</summary>
    public async Task<bool> Install(CloudCopy copy)
    {
        if (copy.Save is not { } save)
        {
            Log.Error("The cloud's save cannot be read");
            return false;
        }

        if (!await progressManager.ReplaceProgress(save, copy.League))
            return false;

        // The digest is computed here, because another version of the game, with other books, may have written the save.
        progressManager.CloudHistory = new SaveHistory().Join(PlayedProgress.Digest(snapshots.Take()()), copy.States);
        return true;
    }

    /// <summary>One after the other, so that an older state never overwrites a newer one.</summary>
    private async Task<CloudCopy> InTurn(Func<Task<CloudCopy>> work)
    {
        var earlier = _running;
        var done = new TaskCompletionSource();
        _running = done.Task;
        try
        {
            await earlier;
            return await work();
        }
        catch (Exception error)
        {
            Log.Error("The progress could not be compared with the cloud's", error);
            return new(SaveRelation.Unknown);
        }
        finally
        {
            done.SetResult();
        }
    }

    private async Task<CloudCopy> CompareNow()
    {
        var userId = authenticationController.GetUserId();
        if (userId.Length == 0 || await saves.Read(userId) is not { Succeeded: true } answer || !IsStillAt(userId))
            return new(SaveRelation.Unknown);
        if (answer.Value is not { } json)
            return new(SaveRelation.DeviceIsNewer);

        var (snapshot, history, record) = (snapshots.Take(), progressManager.CloudHistory, progressManager.PlayerProgressData);
        var (copy, played) = await worker.Run(() =>
        {
            var device = snapshot();
            var played = PlayedProgress.Digest(device);
            return (Read(json, device, played, history), played);
        });
        if (!IsStillAt(userId))
            return new(SaveRelation.Unknown);
        if (copy.Relation == SaveRelation.Same && history == progressManager.CloudHistory)
            progressManager.CloudHistory = history.Join(played, copy.States);
        if (copy.Save is null)
            return copy;

        // What takes long is done here, before anybody has to wait for it.
        await progressManager.PrepareToReplace(copy.Save);
        copy = copy with { League = ReadLeague((await saves.LoadLeagueFromFirebaseStorage(userId)).Value) };

        // Meanwhile, another save may have taken the place of the one that was compared.
        return record == progressManager.PlayerProgressData ? copy : new(SaveRelation.Unknown);
    }

    private async Task<CloudCopy> UploadNow(bool withLeague, CloudCopy? givenUp)
    {
        var userId = authenticationController.GetUserId();
        var copy = await CompareNow();
        var replaces = givenUp is not null && copy.Relation is SaveRelation.CloudIsNewer or SaveRelation.BothWerePlayed && copy.State == givenUp.State;

        // A save that the cloud has already is not written again. That could undo what another device is just uploading.
        if (replaces || copy.Relation == SaveRelation.DeviceIsNewer)
            copy = new(await Write(userId, replaces) ? SaveRelation.Same : SaveRelation.Unknown);
        if (withLeague && copy.Relation == SaveRelation.Same && !await saves.SaveLeagueBotsForFirebaseStorage(userId))
            Log.Warning("The league did not reach the cloud");
        return copy;
    }

    private async Task<bool> Write(string userId, bool replaces)
    {
        if (_stopped || !IsStillAt(userId))
            return false;

        var (snapshot, record) = (snapshots.Take(), progressManager.PlayerProgressData);
        var played = await worker.Run(() => PlayedProgress.Digest(snapshot()));

        // Meanwhile, the player may have signed out, or another save may have taken the place of this one.
        if (_stopped || !IsStillAt(userId) || record != progressManager.PlayerProgressData)
            return false;

        // Stored before the upload: the save may arrive although the answer does not.
        var history = progressManager.CloudHistory = progressManager.CloudHistory.Add(played, replaces);
        if (worker.IsBlocking)
            StorageManager.Flush();

        var json = await worker.Run(() => document.Write(WithHistory(snapshot(), history)));
        var isSent = await saves.Write(userId, json);
        if (!isSent)
            Log.Warning("The progress did not reach the cloud");
        _lastSave = clock.Utc();
        return isSent;
    }

    /// <summary>
    /// The same account is signed in, and no other save is being installed (<see cref="AuthenticationController.GetUserId"/> is empty then). Until that is
    /// done, the files still hold the replaced progress, which must not be uploaded as if it went on from the new one.
    /// </summary>
    private bool IsStillAt(string userId) => userId.Length > 0 && userId == authenticationController.GetUserId();

    private CloudCopy Read(string json, SaveDataServer device, string played, SaveHistory history)
    {
        try
        {
            if (document.Read(json) is { } save)
            {
                var cloud = save.m_playerProgressData?.CloudHistory.States ?? [];
                if (save.State is null || cloud.Count == 0)
                    cloud = [.. cloud, PlayedProgress.Digest(document.Read(json)!)];
                var relation = history.Compare(played, cloud);
                if (relation == SaveRelation.DeviceIsNewer && HasLostAnswers(device, save))
                    relation = SaveRelation.BothWerePlayed;
                return new(relation) { States = cloud, Save = relation is SaveRelation.CloudIsNewer or SaveRelation.BothWerePlayed ? save : null };
            }
        }
        catch (JsonException error)
        {
            Log.Warning($"The cloud's save cannot be read: {error.Message}");
        }

        // An unreadable save still exists, and only the player may overwrite it.
        return new(SaveRelation.BothWerePlayed);
    }

    /// <summary>
    /// Answers are never taken back. If a device has fewer of them in a chat than the save that it goes on from, it has lost the chat's file, and may have begun
    /// that chat again.
    /// </summary>
    private static bool HasLostAnswers(SaveDataServer device, SaveDataServer cloud) =>
        cloud.m_booksProgressDictionary?.Any(book => CountAnswers(device, book.Key) < CountAnswers(cloud, book.Key)) == true;

    private static int CountAnswers(SaveDataServer save, string book) => save.m_booksProgressDictionary?.GetValueOrDefault(book)?.SelectedVariants.Count ?? 0;

    private static SaveDataServer WithHistory(SaveDataServer save, SaveHistory history)
    {
        save.m_playerProgressData?.CloudHistory = history;
        save.State = history.States[^1];
        return save;
    }

    private static List<PlayerLeague>? ReadLeague(string? roster)
    {
        try
        {
            return string.IsNullOrWhiteSpace(roster) ? null : LeagueText.Read(roster);
        }
        catch (JsonException error)
        {
            Log.Error("The cloud's league cannot be read; the local one goes on", error);
            return null;
        }
    }
}
