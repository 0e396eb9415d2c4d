using Kestrune.Data.Settings;

namespace Kestrune.Monkey;

/// <summary>Checks that every change of a balance has a movement, that every movement reaches the analytics, and that progress never goes back.</summary>
public sealed partial class Session
{
    private const string Energy = nameof(Currency.Energy);
    private const string DebugMenu = "DebugMenuViewPopup";

    /// <summary>The movements raised since the last snapshot, summed by balance.</summary>
    private readonly Dictionary<string, long> _moved = [];

    /// <summary>The changes without a movement since the ledger was opened. Each was either explained or reported.</summary>
    private readonly Dictionary<string, long> _unmoved = [];

    /// <summary>The record, the holdings and the number of analytics events when the counting of movements began.</summary>
    private (object Record, Holdings Holdings, int Events)? _ledger;
    private Look? _lastLook;

    private void WatchMovements()
    {
        _lastLook = null;
        _progress.OnCurrencyEarnedEvent += movement => Add(_moved, Holdings.BalanceOf(movement.ResourceId), movement.Value);
        _progress.OnCurrencySpendEvent += movement => Add(_moved, Holdings.BalanceOf(movement.ResourceId), -movement.Value);
    }

    /// <summary>Compares with the last snapshot, which is at most one action or a quarter of a second old.</summary>
    private void CheckChanges(Holdings holdings)
    {
        var player = _progress.PlayerProgressData;
        var now = !IsSettled ? null : new Look(
            player, holdings, player.WheelFreeEnergy, RefillStart, player.IsExchangeEventPoints,
            _progress.GetExchangeValue().Price, _game.Popups.Contains(DebugMenu), _game.Get<DailySpecials>().FindRunning()?.BundleId);

        // A cloud load or deleting the data brings another record.
        if (_lastLook is { } before && now?.Record == before.Record)
        {
            CheckBalances(before, now);
            CheckProgress(before, now);
            CheckSpecialWeek(before, now);
        }

        _lastLook = now;
        _moved.Clear();
    }

    private void CheckBalances(Look before, Look now)
    {
        foreach (var name in before.Holdings.Balances.Keys.Union(now.Holdings.Balances.Keys).Union(_moved.Keys).Where(Holdings.IsBalance))
        {
            var (moved, kind) = (_moved.GetValueOrDefault(name), Holdings.KindOf(name));
            if (moved != 0 && !_isGivingHeadStart)
                _result.Reached.Add($"{kind} {(moved > 0 ? "earned" : "spent")}");

            var gap = now.Holdings[name] - before.Holdings[name] - moved;
            if (gap == 0)
                continue;

            Add(_unmoved, name, gap);
            if (!(kind == Energy ? IsRefill(gap, before, now) : kind == nameof(Currency.EventPoints) ? IsHolidayEnd(before, now) : IsDebugKey(name, gap, before, now)))
                ReportFault("changed without a movement", kind, $"{name} went from {before.Holdings[name]} to {now.Holdings[name]}, with movements of {moved}");
        }
    }

    /// <summary>
    /// An energy refill has no movement. It ends at the maximum, and is either the one-time starting energy or matches the time waited.
    /// </summary>
    private bool IsRefill(long points, Look before, Look now)
    {
        var balance = _game.Get<GameDataManager>();
        var isFull = now.Holdings[Energy] == balance.WheelEnergyMax || before.Holdings[Energy] + points == balance.WheelEnergyMax;
        var isPresent = now.HasStartEnergy && !before.HasStartEnergy;
        var isDue = before.RefillStart != DateTime.MinValue && before.RefillStart.AddSeconds(points * balance.WheelEnergyRestoreTimeSeconds) <= _clock.Local();
        return points > 0 && isFull && (isPresent || isDue);
    }

    /// <summary>Not simply the stored one, which may lie in the future after the clock was set back.</summary>
    private DateTime RefillStart =>
        _progress.PlayerProgressData.WheelEnergyTimerStartDateTime == DateTime.MinValue ? DateTime.MinValue : _progress.SaveWheelEnergyTimer(clear: false);

    /// <summary>The points are cleared without a movement, and their worth in experience is paid at once.</summary>
    private static bool IsHolidayEnd(Look before, Look now) =>
        now.IsHolidayExchanged && !before.IsHolidayExchanged && now.Holdings[nameof(Currency.EventPoints)] == 0
        && now.Holdings["experience"] - before.Holdings["experience"] >= before.HolidayPointsWorth;

    /// <summary>The debug menu's "+20 tickets" and "Zero balances".</summary>
    private static bool IsDebugKey(string name, long gap, Look before, Look now) => (before.IsInDebugMenu || now.IsInDebugMenu) && Holdings.KindOf(name) switch
    {
        nameof(Currency.Tickets) => gap > 0 && gap % 20 == 0,
        nameof(Currency.Coins) or nameof(Currency.Gifts) or nameof(Currency.PhotoGifts) => now.Holdings[name] == 0,
        _ => false,
    };

    private void CheckProgress(Look before, Look now)
    {
        foreach (var (name, value) in now.Holdings.Progress)
        {
            var (earlier, kind) = (before.Holdings[name], Holdings.KindOf(name));
            if (value > earlier && !_isGivingHeadStart)
                _result.Reached.Add(kind);

            // The debug menu has keys that reset books and photos.
            if (value < earlier && !Holdings.CanFall(name) && !before.IsInDebugMenu && !now.IsInDebugMenu)
                ReportFault("lost while playing", kind, $"{name} was {earlier} and is {value}");
        }
    }

    /// <summary>The seventh day of a special week comes together with its character.</summary>
    private void CheckSpecialWeek(Look before, Look now)
    {
        const string days = "daily rewards";
        if (before.SpecialWeekOf is not { } bookId || now.Holdings[days] == before.Holdings[days] || now.Holdings[days] % DailyRewardsWeekData.Days != 0)
            return;

        _result.Reached.Add("special week");
        if (now.Holdings[$"match_{bookId}"] == 0 || now.SpecialWeekOf is not null)
            ReportFault("a special week without its prize", bookId, $"After {now.Holdings[days]} days");
    }

    private void OpenLedger()
    {
        if (_ledger is not null || _style.IsAskedForConsent || !IsSettled)
            return;

        RecordHoldings();
        _unmoved.Clear();
        _ledger = (_progress.PlayerProgressData, Holdings.Of(_progress), _game.Events.Count);
    }

    /// <summary>Checks that the opening holdings plus the logged movements equal the current holdings.</summary>
    private void CloseLedger()
    {
        RecordHoldings();
        var ledger = _ledger;
        _ledger = null;

        // Nothing to compare after a cloud load (another record) or a log rotation (fewer events).
        if (ledger is not var (record, before, skipped) || !IsSettled || record != _progress.PlayerProgressData || _game.Events is var events && events.Count < skipped)
            return;

        var (sums, now) = (new Dictionary<string, long>(before.Balances), Holdings.Of(_progress));
        foreach (var (name, change) in Holdings.MovementsIn(events.Skip(skipped)))
        {
            Add(sums, name, change);
            _result.Movements++;
        }

        foreach (var (name, change) in _unmoved)
            Add(sums, name, change);
        foreach (var name in sums.Keys.Union(now.Balances.Keys).Where(name => sums.GetValueOrDefault(name) != now[name]))
            ReportFault("movements do not add up", Holdings.KindOf(name), $"{name}: the movements lead from {before[name]} to {sums.GetValueOrDefault(name)}, the balance is {now[name]}");
    }

    private static void Add(Dictionary<string, long> sums, string name, long change) => sums[name] = sums.GetValueOrDefault(name) + change;

    /// <summary>A snapshot of the holdings, with the state needed to explain a change that has no movement.</summary>
    private sealed record Look(
        object Record, Holdings Holdings, bool HasStartEnergy, DateTime RefillStart, bool IsHolidayExchanged, int HolidayPointsWorth, bool IsInDebugMenu,
        string? SpecialWeekOf);
}
