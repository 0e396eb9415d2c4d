/*
 * Exposes the player's league state, which lives in _playerProgressData, and moves the player
 * between tiers. UpdateLeaguerPlayer and DowngradeLeaguePlayer pick the neighbouring tier and hand
 * it to MoveToLeague, which stores it, empties the lights and fires the trophy signal. The roster
 * of competitors is separate: it is the _playersLeague list, exchanged here as JSON text through
 * LeagueText. The setters only assign and do not call SaveSoon themselves.
 */
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>The player's place in the weekly league.</summary>
public sealed partial class ProgressManager
{
    public StatusLeague StatusLeague
    {
        get => _playerProgressData.StatusLeague;
        set => _playerProgressData.StatusLeague = value;
    }

    public LeagueType CurrentLeague => _playerProgressData.CurrentLeague;

    public DateTime StartLeagueTime
    {
        get => _playerProgressData.StartLeagueDateTime;
        set => _playerProgressData.StartLeagueDateTime = value;
    }

    public DateTime LastUpdateBots
    {
        get => _playerProgressData.LastUpdateBotsLeague;
        set => _playerProgressData.LastUpdateBotsLeague = value;
    }

    public DateTime LastOvertake
    {
        get => _playerProgressData.LastOvertake;
        set => _playerProgressData.LastOvertake = value;
    }

    public DateTime LastResetOvertake
    {
        get => _playerProgressData.LastResetOvertake;
        set => _playerProgressData.LastResetOvertake = value;
    }

    public int CountLeagueBegun
    {
        get => _playerProgressData.CountLeagueBegun;
        set => _playerProgressData.CountLeagueBegun = value;
    }

    public int CountOvertakeLeague
    {
        get => _playerProgressData.CountOvertake;
        set => _playerProgressData.CountOvertake = value;
    }

    public int DelayOvertakeNoCompleted
    {
        get => _playerProgressData.DelayOvertakeNoCompleted;
        set => _playerProgressData.DelayOvertakeNoCompleted = value;
    }

    /// <summary>
    /// Remembers the start time of the paid week instead of a flag, so moving StartLeagueTime to
    /// another week turns it false without a reset. Set StartLeagueTime first: setting true copies
    /// whatever start is current. The null stored for false equals no start time.
    /// </summary>
    public bool IsLeagueWeekPaid
    {
        get => _playerProgressData.PaidLeagueWeek == StartLeagueTime;
        set => _playerProgressData.PaidLeagueWeek = value ? StartLeagueTime : null;
    }

    public bool IsLeaguePrizeDoubled
    {
        get => _playerProgressData.IsLeaguePrizeDoubled;
        set => _playerProgressData.IsLeaguePrizeDoubled = value;
    }

    public int LightsCount => _playerProgressData.Lights;

    public int OpenLeagueLevel => _gameDataManager.LeagueData.OpenLeague;

    /// <summary>
    /// The level itself is included: if OpenLeague is 5, a player of level 5 is in.
    /// </summary>
    public bool isOpenLeague => _playerProgressData.PlayerLevel >= OpenLeagueLevel;

    public bool IsTournamentsActive => false;

    /// <summary>The next higher tier, clamped to the highest.</summary>
    public LeagueType NextUpdateLeague => (LeagueType)Math.Min((int)CurrentLeague + 1, (int)LeagueType.Diamond);

    /// <summary>The next lower tier, clamped to the lowest.</summary>
    public LeagueType PrevUpdateLeague => (LeagueType)Math.Max((int)CurrentLeague - 1, (int)LeagueType.Bronze);

    /// <summary>
    /// In Diamond the clamp yields Diamond again, yet MoveToLeague still runs, so the lights are
    /// emptied and the signal is fired with an unchanged tier. The step of one relies on the tiers
    /// having consecutive numbers.
    /// </summary>
    public void UpdateLeaguerPlayer() => MoveToLeague(NextUpdateLeague);

    /// <summary>
    /// Shares the path of a promotion, so the trophy signal then carries the lower tier's number.
    /// </summary>
    public void DowngradeLeaguePlayer() => MoveToLeague(PrevUpdateLeague);

    public void ResetLights() => _playerProgressData.Lights = 0;

    public void AddLights(int lights) => _playerProgressData.Lights = AddCapped(_playerProgressData.Lights, lights);

    /// <summary>
    /// Hands out the live list, so a caller's edits go into the next SaveLeagueBots. It is null
    /// until a roster has been loaded, reset or set.
    /// </summary>
    public List<PlayerLeague>? GetPlayerLeague() => _playersLeague;

    /// <summary>The roster as the cloud keeps it.</summary>
    public string GetPlayerLeagueString() => LeagueText.Write(_playersLeague ?? []);

    /// <summary>Invalid JSON leaves the roster unchanged.</summary>
    public void SetPlayerLeague(string json)
    {
        try
        {
            // A null result also keeps the current roster. The new one is held in memory until
            // SaveLeagueBots writes it.
            if (LeagueText.Read(json) is { } roster)
                _playersLeague = roster;
        }
        catch (JsonException error)
        {
            Log.Error("The roster of the league could not be read", error);
        }
    }

    /// <summary>
    /// Stores the tier and empties the lights before firing, so that a receiver reading
    /// CurrentLeague or LightsCount finds the new state.
    /// </summary>
    private void MoveToLeague(LeagueType league)
    {
        _playerProgressData.CurrentLeague = league;
        ResetLights();
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_league_upgrade, TrophyValue = (int)league });
    }
}
