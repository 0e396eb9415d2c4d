using System.Text.Json;
using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>Replaces the local progress with the cloud save. Everything is downloaded before anything is replaced.</summary>
public sealed class CloudLoader(
    AuthenticationController authenticationController,
    ProgressManager progressManager,
    CloudSaves saves,
    CloudDocument document,
    CloudWorker worker,
    IFrames frames)
{
    /// <summary>The result of <see cref="GetSaveTime"/> for an account without a save.</summary>
    public const float NoSave = -1;

    /// <summary>False: there is no save, or none that can be loaded, and the local progress is as it was.</summary>
    public async Task<bool> RequestForGetFirebaseRealtimeDatabase()
    {
        var userId = authenticationController.GetUserId();
        try
        {
            if (userId.Length == 0 || await saves.Read(userId) is not { Value: { } json } || await Parse(json) is not { } save)
                return false;

            var league = await saves.LoadLeagueFromFirebaseStorage(userId);
            var roster = ReadLeague(league.Value);

            await frames.Until(() => progressManager is { Initialized: true, IsProgressLoaded: true });
            if (userId != authenticationController.GetUserId() || !await progressManager.ReplaceProgress(save, roster))
                return false;

            saves.Agree(json);
            if (league is { Succeeded: true, Value: null })
                await saves.SaveLeagueBotsForFirebaseStorage(userId);
            return true;
        }
        catch (Exception error)
        {
            Log.Error("The cloud's save cannot be read", error);
            return false;
        }
    }

    /// <summary>The play time of the cloud save in minutes, or <see cref="NoSave"/>. Null if the request failed.</summary>
    public async Task<float?> GetSaveTime()
    {
        if (authenticationController.GetUserId() is not { Length: > 0 } userId || await saves.Read(userId) is not { Succeeded: true } answer)
            return null;

        try
        {
            return answer.Value is null ? NoSave : Math.Max(0, (await Parse(answer.Value))?.m_savePrefs?.MinutesGameNow ?? 0);
        }
        catch (JsonException)
        {
            // An unreadable save still exists, and only the player may overwrite it. Loading it reports the error.
            return 0;
        }
    }

    /// <summary>Reads the cloud save without loading it. Null if it is missing or unreadable.</summary>
    public async Task<SaveDataServer?> Peek()
    {
        if (authenticationController.GetUserId() is not { Length: > 0 } userId || await saves.Read(userId) is not { Value: { } json })
            return null;

        try
        {
            return await Parse(json);
        }
        catch (JsonException error)
        {
            Log.Error("The cloud's save cannot be read", error);
            return null;
        }
    }

    private Task<SaveDataServer?> Parse(string json) => worker.Run(() => document.Read(json));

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
