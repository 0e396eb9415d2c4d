namespace Kestrune.Manager;

/// <summary>Reports of currencies, levels, rewards, the shop and adverts.</summary>
public sealed partial class AnalyticsManager
{
    private const string Dollars = "USD";

    public static void AllCoinsGet(int amount, string placement) => Instance.SendIncome(AnalyticsKeys.CoinsGet, amount, placement);

    public static void AllPresentsGet(int amount, string placement) => Instance.SendIncome(AnalyticsKeys.PresentsGet, amount, placement);

    public static void AllCoinsSpent(int amount, string placement) => Instance.SendExpense(AnalyticsKeys.CoinsSpent, amount, placement);

    public static void AllPresentsSpent(int amount, string placement) => Instance.SendExpense(AnalyticsKeys.PresentsSpent, amount, placement);

    public static void GetTickets(string bookId, int count, string placement) => Send(AnalyticsKeys.TicketsGet, bookId, count, placement);

    public static void LootBoxBuy(string photoGifts, string lootBox, int received, int boxesBought) =>
        Send(AnalyticsKeys.LootBoxBuy, [.. SessionInfo, lootBox, photoGifts, received, boxesBought]);

    public static void GainExpEvent(int points, int level, string source) =>
        Send(AnalyticsKeys.GainExperience, level, source, points, PlayerGender);

    /// <param name="minutes">Since the last level.</param>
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

    public static void FirebaseTotalRevenue(float revenue) => Send(AnalyticsKeys.TotalRevenue, revenue, Dollars);

    /// <summary>Of the last twelve adverts.</summary>
    public static void FirebaseTotalRevenueAd12(float revenue) => Send(AnalyticsKeys.TotalRevenueOfTwelve, revenue, Dollars);

    /// <param name="source">Whose advert it was.</param>
    public static void AdImpression(string platform, string source, string unit, float revenue) =>
        Send(AnalyticsKeys.Impression, platform, source, unit, Dollars, revenue);

    public static void AdImpressionMediation(string platform, string source, string unit, float revenue) =>
        Send(AnalyticsKeys.MediatedImpression, platform, source, unit, unit, Dollars, revenue);

    public static void AdReward() => Send(AnalyticsKeys.RewardedImpression);

    private void SendIncome(AnalyticsEvent kind, int amount, string placement) =>
        Send(kind, [LastBook?.CurrentChapterIndex, .. SessionInfo, amount, placement]);

    private void SendExpense(AnalyticsEvent kind, int amount, string placement) =>
        Send(kind, [LastBook?.CurrentChapterIndex, LastProfile?.ProfileName, LockedPhotos, .. SessionInfo, placement, amount]);

    private static object[] SessionInfo =>
        [PreferencesAnalytics.DaysSinceInstall, PreferencesAnalytics.SessionNumber, PreferencesAnalytics.MinutesInSessionNow];

    /// <summary>Whose book was opened last.</summary>
    private ProfileData? LastProfile =>
        _progressManager.LastOpenedProfile is { Length: > 0 } name ? _gameDataManager.GetProfileData(name) : null;

    private BookProgressData? LastBook => LastProfile is { } profile ? _progressManager.LoadOrCreateBookProgress(profile) : null;

    private int? LockedPhotos => LastProfile is { } profile ? _progressManager.GetLockedPhotosCount(profile) : null;
}
