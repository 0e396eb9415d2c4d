/*
 * Sends events whose values are matched to the event's parameters by position alone, so a swapped
 * pair of values still compiles but is reported under the wrong names. Most methods use Send,
 * which throws unless there is one value for each parameter. The currency methods use
 * SendWithBlocks: AddBookInfo fills a new map, AddSessionInfo adds to that same map, and SendAfter
 * puts the values under the event's last parameters. The running instance supplies the player's
 * progress, so these static methods need a running game.
 */
namespace Kestrune.Manager;

/// <summary>Reports of currencies, levels, rewards, the shop and adverts.</summary>
public sealed partial class AnalyticsManager
{
    /// <summary>
    /// The two values land on the last two parameters of the event, so with the names a, b, c, d
    /// the amount goes to c and the placement to d.
    /// </summary>
    public static void AllCoinsGet(int amount, string placement) => SendWithBlocks(AnalyticsKeys.CoinsGet, amount, placement);

    public static void AllPresentsGet(int amount, string placement) => SendWithBlocks(AnalyticsKeys.PresentsGet, amount, placement);

    /// <summary>
    /// The placement goes first here, the reverse of AllCoinsGet. The order has to follow the
    /// event's parameter list, not the order of the arguments.
    /// </summary>
    public static void AllCoinsSpent(int amount, string placement) => SendWithBlocks(AnalyticsKeys.CoinsSpent, placement, amount);

    public static void AllPresentsSpent(int amount, string placement) => SendWithBlocks(AnalyticsKeys.PresentsSpent, placement, amount);

    public static void GetTickets(string bookId, int count, string placement) => Send(AnalyticsKeys.TicketsGet, bookId, count, placement);

    /// <summary>
    /// Calls SendAfter directly, because this event takes the session block without the book block.
    /// The loot box is passed before the gifts, unlike in the signature.
    /// </summary>
    public static void LootBoxBuy(string photoGifts, string lootBox, int received, int boxesBought) =>
        SendAfter(AnalyticsKeys.LootBoxBuy, AddSessionInfo([]), lootBox, photoGifts, received, boxesBought);

    /// <summary>
    /// The values are reordered to level, source, points and gender. Points and level are both
    /// integers, so the compiler would not notice a swap.
    /// </summary>
    public static void GainExpEvent(int points, int level, string source) =>
        Send(AnalyticsKeys.GainExperience, level, source, points, PlayerGender);

    /// <param name="minutes">Minutes since the last level-up.</param>
    public static void LevelUpEvent(double minutes, int level) =>
        Send(
            AnalyticsKeys.LevelUp,
            level, PreferencesAnalytics.SessionNumber, PlayerGender, Instance._progressManager.IsTournamentsActive ? "yes" : "no", minutes);

    public static void OpenShop(string section, string placement) => Send(AnalyticsKeys.OpenShop, section, placement);

    public static void SelectShopTab(string section) => Send(AnalyticsKeys.SelectShopTab, section);

    /// <summary>A video of the shop was watched.</summary>
    public static void ShowBankAdsEvent() =>
        Send(
            AnalyticsKeys.ShopAdvert,
            Instance._progressManager.ShopAdsUsedCoinsCount + Instance._progressManager.ShopAdsUsedGiftsCount, PreferencesAnalytics.SessionNumber);

    /// <param name="placement">As in <see cref="IAdsController"/>.</param>
    public static void ShowAdsEvent(string placement) => Send(AnalyticsKeys.Advert, placement, PreferencesAnalytics.SessionNumber);

    /// <param name="point">"chapter_end" or "chat".</param>
    /// <param name="multiplier">"x2" or "x1".</param>
    /// <param name="payment">"chapter_paid" or "chapter_free".</param>
    public static void ShowSympathyReward(ProfileData profile, int chapterIndex, string point, string multiplier, string payment) =>
        Send(AnalyticsKeys.SympathyReward, profile.BundleId, profile.Gender, chapterIndex, point, multiplier, payment);

    public static void FirebaseTotalRevenue(float revenue) => Send(AnalyticsKeys.TotalRevenue, revenue, AnalyticsParameters.Dollars);

    /// <summary>Reports the revenue of the last twelve adverts.</summary>
    public static void FirebaseTotalRevenueAd12(float revenue) => Send(AnalyticsKeys.TotalRevenueOfTwelve, revenue, AnalyticsParameters.Dollars);

    /// <param name="source">The ad network.</param>
    public static void AdImpression(string platform, string source, string unit, float revenue) =>
        Send(AnalyticsKeys.Impression, platform, source, unit, AnalyticsParameters.Dollars, revenue);

    /// <summary>
    /// The unit is passed twice to fill two parameters in a row. Dropping one leaves five values
    /// for six parameters, and Send throws.
    /// </summary>
    public static void AdImpressionMediation(string platform, string source, string unit, float revenue) =>
        Send(AnalyticsKeys.MediatedImpression, platform, source, unit, unit, AnalyticsParameters.Dollars, revenue);

    public static void AdReward() => Send(AnalyticsKeys.RewardedImpression);

    /// <summary>Sends the entries of the book block that the event lists, the session block, and then these values.</summary>
    private static void SendWithBlocks(AnalyticsEvent kind, params object?[] values) =>
        SendAfter(kind, AddSessionInfo(Instance.AddBookInfo([], kind.Parameters)), values);

    /// <summary>
    /// Writes into the map it is given and returns the same one, so calls can be nested. The
    /// indexer overwrites entries that exist, while SendAfter later uses TryAdd and cannot replace
    /// these three.
    /// </summary>
    private static OrderedDictionary<string, object?> AddSessionInfo(OrderedDictionary<string, object?> parameters)
    {
        parameters[AnalyticsParameters.DaysSinceInstall] = PreferencesAnalytics.DaysSinceInstall;
        parameters[AnalyticsParameters.SessionNumber] = PreferencesAnalytics.SessionNumber;
        parameters[AnalyticsParameters.MinutesInGame] = PreferencesAnalytics.MinutesInSessionNow;
        return parameters;
    }

    /// <summary>Describes the book that was opened last, if any. An empty selection adds every entry that is not there yet.</summary>
    private OrderedDictionary<string, object?> AddBookInfo(OrderedDictionary<string, object?> parameters, IReadOnlyList<string> selection)
    {
        // With no book opened yet, or a name without profile data, the map is returned as it came.
        // The event is still sent, only without book entries.
        if (_progressManager.LastOpenedProfile is not { Length: > 0 } name || _gameDataManager.GetProfileData(name) is not { } profile)
            return parameters;

        var book = _progressManager.LoadOrCreateBookProgress(profile);
        var block = new OrderedDictionary<string, object?>
        {
            [AnalyticsParameters.Person] = profile.ProfileName,
            [AnalyticsParameters.PersonLevel] = book.CurrentChapterIndex,
            [AnalyticsParameters.PhotosNumber] = _progressManager.GetLockedPhotosCount(profile),
            [AnalyticsParameters.LastMessageId] = book.LastMessageId,
            [AnalyticsParameters.LastChosenPhotoId] = book.LastChosenPhotoId,
        };
        if (selection.Count == 0)
            parameters.AddRange(block);
        // The selection is the event's whole parameter list, so names outside the block are
        // skipped: "person", "session_number" and "personlvl" yield just the person and the level,
        // in that order.
        foreach (var key in selection.Where(block.ContainsKey))
            parameters[key] = block[key];
        return parameters;
    }
}
