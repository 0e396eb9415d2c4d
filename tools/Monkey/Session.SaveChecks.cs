namespace Kestrune.Monkey;

/// <summary>Checks that nothing is lost over a restart.</summary>
public sealed partial class Session
{
    private const double SecondsLostInACrash = 1;

    private readonly List<(double Second, Holdings Holdings)> _recent = [];

    /// <summary>The least that the player must own at the next start, and whether a kill or a quit came before.</summary>
    private (string After, Dictionary<string, long> Least)? _expected;

    /// <summary>What <see cref="_expected"/> was when a device was left, by its data folder.</summary>
    private readonly Dictionary<string, (string After, Dictionary<string, long> Least)?> _leftOn = [];

    /// <summary>The progress is loaded and the start money, which is not reported as a movement, has been paid.</summary>
    private bool IsSettled => _game.IsRunning && _game.Get<ProgressManager>().IsProgressLoaded && !PreferencesManager.IsAppFirstLaunch;

    /// <summary>Keeps the holdings of the last second, and one from before it.</summary>
    private void RecordHoldings()
    {
        // Deleting the data or taking the cloud's save gives up the holdings on purpose.
        if (_progress is not { IsProgressLoaded: true })
            _recent.Clear();
        if (!_game.IsRunning || _progress is not { IsProgressLoaded: true })
            return;

        var holdings = Holdings.Of(_progress);
        CheckChanges(holdings);
        _recent.Add((Now, holdings));
        while (_recent.Count > 1 && _recent[1].Second <= Now - SecondsLostInACrash)
            _recent.RemoveAt(0);

        foreach (var (name, value) in holdings.Balances.Where(static balance => balance.Value < 0))
            ReportFault("negative balance", Holdings.KindOf(name), $"{name} is {value}");
        _result.Level = Math.Max(_result.Level, holdings["level"]);
        _result.Matches = Math.Max(_result.Matches, holdings.Total("match"));
        _result.Chapters = Math.Max(_result.Chapters, holdings.Total("chapters"));
    }

    private void ExpectAfterRestart(bool kills)
    {
        var safe = _recent.TakeLast(kills ? _recent.Count : 1).Select(static moment => moment.Holdings).ToList();
        _expected = safe.Count == 0 ? null
            : (kills ? "kill" : "quit", safe[0].All.ToDictionary(static entry => entry.Key, entry => safe.Min(holdings => holdings[entry.Key])));
    }

    private void CompareWithExpected()
    {
        if (_expected is not var (after, least) || !_progress.IsProgressLoaded)
            return;

        var holdings = Holdings.Of(_progress);
        foreach (var (name, value) in least.Where(entry => holdings[entry.Key] < entry.Value))
            ReportFault($"lost after a {after}", Holdings.KindOf(name), $"{name} was {value} and is {holdings[name]}");
    }
}
