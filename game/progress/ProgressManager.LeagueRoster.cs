/*
 * Loads and saves the league's roster; if the file yields none, the roster from LeagueData takes
 * its place and is written at once, so that the next load finds it.
 */
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>The file with the bots of the league.</summary>
public sealed partial class ProgressManager
{
    private List<PlayerLeague>? _playersLeague;

    public void LoadLeagueBots()
    {
        _playersLeague = StorageManager.DeserializeCrypt<List<PlayerLeague>>(LeagueBotsFilename);
        if (_playersLeague is null)
            ResetLeagueBots();
        // Set last, when _playersLeague is no longer null.
        LoadLeagueData = true;
    }

    public void SaveLeagueBots()
    {
        // Without a roster in memory, the existing file is left as it is.
        if (_playersLeague is not null)
            StorageManager.SerializeCrypt(_playersLeague, LeagueBotsFilename);
    }

    /// <summary>Replaces the roster by the one in the content.</summary>
    public void ResetLeagueBots()
    {
        _playersLeague = ReadShippedRoster();
        SaveLeagueBots();
    }

    private List<PlayerLeague> ReadShippedRoster()
    {
        try
        {
            // Absent or invalid content becomes an empty list, so a reset never leaves null.
            return LeagueText.Read(_gameDataManager.LeagueData.BotsLeague) ?? [];
        }
        catch (JsonException error)
        {
            Log.Error("The league's bots cannot be read", error);
            return [];
        }
    }
}
