namespace Kestrune.Monkey;

/// <summary>Checks that nothing is lost over a restart, and that the reported movements add up to the balances.</summary>
public sealed partial class Session
{
    private const double SecondsLostInACrash = 1;

    private readonly List<(double Second, Holdings Holdings)> _recent = [];

    /// <summary>The least that the player must own at the next start, and whether a kill or a quit came before.</summary>
    private (string After, Dictionary<string, long> Least)? _expected;

    /// <summary>The record, the holdings and the number of analytics events when the counting of movements began.</summary>
    private (object Record, Holdings Holdings, int Events)? _ledger;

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

    private void OpenLedger()
    {
        if (_ledger is null && !_style.IsAskedForConsent && IsSettled)
            _ledger = (_progress.PlayerProgressData, Holdings.Of(_progress), _game.Events.Count);
    }

    /// <summary>What was held when the ledger was opened, plus the movements since, is what is held now.</summary>
    private void CloseLedger()
    {
        var ledger = _ledger;
        _ledger = null;

        // Nothing to compare after a cloud load (another record) or a log rotation (fewer events).
        if (ledger is not var (record, before, skipped) || !IsSettled || record != _progress.PlayerProgressData || _game.Events is var events && events.Count < skipped)
            return;

        var (sums, now) = (new Dictionary<string, long>(before.Balances), Holdings.Of(_progress));
        foreach (var (name, change) in Holdings.MovementsIn(events.Skip(skipped)))
        {
            sums[name] = sums.GetValueOrDefault(name) + change;
            _result.Movements++;
        }

        // A holiday's end clears its points without a movement.
        if (now.Holiday != before.Holiday)
            sums[nameof(Currency.EventPoints)] = now[nameof(Currency.EventPoints)];

        // A refill that reaches the wheel's maximum logs no movement, so only missing energy is a fault.
        sums[nameof(Currency.Energy)] = Math.Max(sums[nameof(Currency.Energy)], now[nameof(Currency.Energy)]);

        foreach (var name in sums.Keys.Union(now.Balances.Keys).Where(name => sums.GetValueOrDefault(name) != now[name]))
            ReportFault("movements do not add up", Holdings.KindOf(name), $"{name}: the movements lead from {before[name]} to {sums.GetValueOrDefault(name)}, the balance is {now[name]}");
    }
}
