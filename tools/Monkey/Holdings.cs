/*
 * Takes a snapshot of a player as numbers by name, so that two snapshots can be compared entry by
 * entry. Of fills Balances and Progress, and Session reads them through All and the indexer to
 * compare a player with a twin. MovementsIn turns analytics lines into signed changes under the
 * same names as the balances. KindOf cuts a name down to its group, on which the rules about
 * progress and totals rest.
 */
using System.Text.Json;

namespace Kestrune.Monkey;

/// <summary>Everything that a player owns, as numbers by name. A feature adds its own in <see cref="Of"/>.</summary>
internal sealed class Holdings
{
    private const string MovementEvent = "bq_resource_movement";

    /// <summary>The balances, keyed by the item id of their analytics movements.</summary>
    public Dictionary<string, long> Balances { get; } = [];

    /// <summary>Values that have no movements but must survive a restart.</summary>
    public Dictionary<string, long> Progress { get; } = [];

    /// <summary>
    /// The two sets of names do not overlap, so a name occurs once here.
    /// </summary>
    public IEnumerable<KeyValuePair<string, long>> All => Balances.Concat(Progress);

    /// <summary>
    /// A name that is missing from both reads as 0, so an entry found in only one of two snapshots
    /// can still be compared.
    /// </summary>
    public long this[string name] => Balances.GetValueOrDefault(name) + Progress.GetValueOrDefault(name);

    public static Holdings Of(ProgressManager progress)
    {
        var (holdings, player) = (new Holdings(), progress.PlayerProgressData);
        foreach (var currency in new[] { Currency.Coins, Currency.Gifts, Currency.Fragments, Currency.Energy, Currency.EventPoints })
            holdings.Balances[$"{currency}"] = progress.GetCurrencyCount(currency);
        // Tickets and photo gifts have one balance per book or type, with the currency in front:
        // 60 tickets for book_ines become "Tickets_book_ines" = 60.
        foreach (var tickets in player.Tickets)
            holdings.Balances[$"{Currency.Tickets}_{tickets.BookId}"] = tickets.Count;
        foreach (var gifts in player.PhotoGifts)
            holdings.Balances[$"{Currency.PhotoGifts}_{gifts.TypeGifts}"] = gifts.Count;

        holdings.Progress["daily rewards"] = player.DailyCurrentDay;
        holdings.Progress["level"] = player.PlayerLevel;
        holdings.Progress["league weeks"] = player.CountLeagueBegun;
        holdings.Progress["league score"] = player.Lights;
        holdings.Progress["league tier"] = (long)player.CurrentLeague;
        holdings.Progress["level rewards"] = player.RewardsCollectedLevel;
        // Each flag adds one to the stage, so any of these steps raises the value: open, tutorial
        // flag set and stage 3 give 5.
        holdings.Progress["totem"] = (player.IsOpenTotem ? 1 : 0) + (player.IsShowTotemTutorial ? 1 : 0) + player.StageTotem;
        holdings.Progress["bar evenings"] = player.TripleDateSaves.Sum(static save => save.DatesData.Count(static evening => evening.IsFinished));
        holdings.Progress["wheel boxes"] = player.WheelProgressRewardCollected;
        holdings.Progress["love lives"] = player.LivesLoveGame;
        holdings.Progress["love score"] = (long)progress.ProgressLoveGame;
        holdings.Progress["love prizes"] = progress.CountPrizeLoveGame;
        // Delayed experience is counted in, so moving it into the total leaves the sum unchanged.
        holdings.Progress["experience"] = (long)player.TotalExperience + player.DelayedExperience;
        // Unlocking a stage and collecting its reward each count, so neither step can get lost
        // unnoticed.
        foreach (var trophy in player.TrophiesProgressList)
            holdings.Progress[$"stages_{trophy.Id}"] = trophy.RewardsUnlockedStage + trophy.RewardsCollected;
        foreach (var profile in progress.GetMatchedProfiles())
        {
            holdings.Progress[$"match_{profile.BundleId}"] = 1;
            // A match without book progress keeps only its match entry; its other values then read
            // as 0.
            if (!progress.GetBooksProgress.TryGetValue(profile.BundleId, out var book))
                continue;

            holdings.Progress[$"chapters_{profile.BundleId}"] = book.UnlockedOrCurrentChapterIndex;
            holdings.Progress[$"roomDates_{profile.BundleId}"] = book.CountArDateCompleted;
            // An interrupted date counts as begun: two completed and one interrupted give 3, and
            // finishing that one still gives 3.
            holdings.Progress[$"begunRoomDates_{profile.BundleId}"] = book.CountArDateCompleted + (book.IsArDateInterrupted ? 1 : 0);
            holdings.Progress[$"kisses_{profile.BundleId}"] = book.PurchasedSexCount;
            holdings.Progress[$"photos_{profile.BundleId}"] = book.UnlockedPhotos.Values.Count(static photo => photo.IsPurchased);
            // Gift photos and event gift photos share one count, and unpurchased ones are left
            // out.
            holdings.Progress[$"giftphotos_{profile.BundleId}"] = book.GiftsPhotos.Values.Concat(book.GiftsEventPhotos.Values).Count(static photo => photo.IsPurchased);
            holdings.Progress[$"giftbonuses_{profile.BundleId}"] = (book.IsGetUpdateTotem ? 1 : 0) + (book.IsGetUpdateTotemEvent ? 1 : 0);
        }

        return holdings;
    }

    /// <summary>The part before the underscore: "Tickets" for "Tickets_amelie".</summary>
    public static string KindOf(string name) => name.Split('_')[0];

    /// <summary>Experience has movements too, but is progress.</summary>
    public static bool IsBalance(string name) => KindOf(name) != nameof(Currency.Exp);

    /// <summary>Whether this progress value may decrease in normal play. All others only grow.</summary>
    public static bool CanFall(string name) =>
        KindOf(name) is "love score" or "love prizes" or "love lives" or "bar evenings" or "league score" or "league tier";

    /// <summary>Income is positive, spending negative.</summary>
    public static IEnumerable<(string Name, long Change)> MovementsIn(IEnumerable<string> events) =>
        from line in events
        where line.Contains(MovementEvent, StringComparison.Ordinal)
        let values = JsonElement.Parse(line).GetProperty("parameters")
        let name = BalanceOf(values.GetProperty("item_id").GetString()!)
        where IsBalance(name)
        select (name, values.GetProperty("value").GetInt64() * (values.GetProperty("direction").GetString() == "income" ? 1 : -1));

    /// <summary>
    /// Adds up one kind over all books or trophies: stages_a = 2 and stages_b = 3 give 5 for
    /// "stages". Balances are not searched, so a currency's kind gives 0.
    /// </summary>
    public long Total(string kind) => Progress.Where(entry => KindOf(entry.Key) == kind).Sum(static entry => entry.Value);

    /// <summary>Event points are one balance, although a spend names the gift that they went with.</summary>
    public static string BalanceOf(string itemId) => KindOf(itemId) == nameof(Currency.EventPoints) ? KindOf(itemId) : itemId;
}
