namespace Kestrune.Manager;

/// <summary>The table of the player's tier. Its bots are the roster's own objects and are saved with it; the player's row exists only here.</summary>
public sealed partial class LeagueManager
{
    private List<PlayerLeague> _activePlayers = [];

    /// <summary>In place order. Empty while no week is on.</summary>
    public IReadOnlyList<PlayerLeague> GetActivePlayers
    {
        get
        {
            if (!IsInitPlayers())
                GetCurrentPlayers();
            return _activePlayers;
        }
    }

    private List<PlayerLeague> Roster => progressManager.GetPlayerLeague() ?? [];

    private PlayerLeague? User => _activePlayers.Find(IsUser);

    private string UserIcon => progressManager.PlayerGender == Genders.Male ? "boyiconleague" : "girliconleague";

    public bool IsInitPlayers() => User is not null;

    public bool IsUser(PlayerLeague row) => row.Id == (progressManager.GetUserId() ?? "");

    /// <summary>Counted from 1; -1 while the table is not built.</summary>
    public int GetPlayerPlace() => IsInitPlayers() ? _activePlayers.FindIndex(IsUser) + 1 : -1;

    /// <summary>Builds the table if a week is on, and tries to start one if the league waits for it.</summary>
    public void GetCurrentPlayers()
    {
        if (Status == StatusLeague.WaitStart)
            StartNewLeague();
        else if (Status is not (StatusLeague.NotAvailable or StatusLeague.WaitStartNewLeague) && !IsInitPlayers())
            BuildTable();
    }

    /// <summary>Copies the player's name and points into the table, sorts it and fires UpdateLeague.</summary>
    public void UpdateUser()
    {
        if (!IsWeekRunning)
            return;

        GetCurrentPlayers();
        UpdateUser(User!);
        SortTable();
        signalBus.Fire<UpdateLeague>();
    }

    private void BuildTable()
    {
        var bots = Settings.CountPlayerLeague - 1;
        _activePlayers = [.. Roster.Where(row => row.CurrentLeague == progressManager.CurrentLeague).Take(bots)];
        if (_activePlayers.Count < bots)
            AddNewBots(bots - _activePlayers.Count);

        if (User is { } user)
            UpdateUser(user);
        else
            _activePlayers.Add(CreateUser());
        SortTable();
    }

    /// <summary>Clears the table. Also needed after a load, which replaces the roster that the rows belong to.</summary>
    private void DropTable() => _activePlayers = [];

    /// <summary>Free bots first. Each week promotes some bots for good, so that after many weeks the rest comes from the other tiers.</summary>
    private void AddNewBots(int count)
    {
        Roster.Shuffle(random);
        _activePlayers.AddRange(Roster.Except(_activePlayers).OrderBy(static row => row.CurrentLeague != LeagueType.None).Take(count).ToList());
        SetLeagueNewBots();
    }

    private void SetLeagueNewBots()
    {
        foreach (var row in _activePlayers)
            row.SetLeague(progressManager.CurrentLeague);
    }

    private void ClearBots(IEnumerable<PlayerLeague> rows)
    {
        foreach (var row in rows)
            row.ResetLeague(random);
    }

    private PlayerLeague CreateUser() => new(
        progressManager.GetUserId() ?? "", progressManager.PlayerName, progressManager.PlayerGender, UserIcon, progressManager.LightsCount, progressManager.CurrentLeague);

    private void UpdateUser(PlayerLeague user) =>
        user.UpdatePlayer(progressManager.PlayerName, progressManager.PlayerGender, UserIcon, progressManager.LightsCount, progressManager.CurrentLeague);

    /// <summary>At equal score the later update ranks first. A new list, so that a caller may go on reading the old one.</summary>
    private void SortTable() =>
        _activePlayers = [.. _activePlayers.OrderByDescending(static row => row.CurrentScore).ThenByDescending(static row => row.LastUpdateScore)];
}
