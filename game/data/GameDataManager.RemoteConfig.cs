/*
 * Copies the remote config into typed properties and tables that the rest of the class and its
 * callers query. ReadRemoteConfig runs once while the game data loads and again whenever new
 * values arrive after that. Number, Flag and Table each supply a conversion to Read, which chooses
 * between the published value, the authored default and the value already held, while TryRead
 * turns a failed conversion into a plain false. Until the first read the properties hold their
 * initial values, so prices and delays are zero or empty.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

public sealed partial class GameDataManager
{
    /// <summary>
    /// Keyed by content id and replaced as a whole on each read, so a price fetched earlier stays
    /// as it was. While it is empty, GetCurrencyPrice reports everything as free.
    /// </summary>
    private Dictionary<string, CurrencyPrice> _currencyPrices = [];
    /// <summary>
    /// A missing id counts as 0 in GetChapterDelayValue, which means no wait.
    /// </summary>
    private Dictionary<string, int> _chapterDelays = [];
    private DailyRewardsList _dailyRewardsList = new();

    public int ResetScratchPrice { get; private set; }

    /// <summary>Seconds from one rewarded video in the shop to the next.</summary>
    public int RewardsDelay { get; private set; }

    /// <summary>Seconds from one interstitial to the next.</summary>
    public int InterstitialDelay { get; private set; }

    /// <summary>Minutes without interstitials after each launch.</summary>
    public int InterstitialGraceDelay { get; private set; }

    public bool InterstitialSettingsSpot { get; private set; }

    public bool InterstitialCollectRewardsSpot { get; private set; }

    public bool ShowPromoVideo { get; private set; }

    public int SkipChapterBasePrice { get; private set; }

    public int SkipChapterAddPrice { get; private set; }

    public int MaxShopDailyAdsCoinsCount { get; private set; }

    public int MaxShopDailyAdsGiftsCount { get; private set; }

    public bool ShowAdsSympathyRewardsScreen { get; private set; }

    /// <summary>Reward popups show two buttons.</summary>
    public bool ShowABRewardsScreen { get; private set; }

    public bool AdsBannerAvailable { get; private set; }

    /// <summary>No banner at all.</summary>
    public bool AdsBannerPaidIgnoreAvailable { get; private set; }

    /// <summary>Minutes of a session before the banner shows.</summary>
    public int AdsBannerTimeToActivate { get; private set; }

    /// <summary>The key of the character that the daily rewards end with; empty for none.</summary>
    public string CurrentDailySpecial { get; private set; } = "";

    /// <summary>In a room date the outfit follows the player's distance.</summary>
    public bool IsChangeSkinPersonARDate { get; private set; } = true;

    /// <summary>
    /// Each line passes the current value as the fallback for its own key, so a new setting must
    /// name the same property on both sides; naming another would copy that one's value whenever
    /// the key is unusable. The values are replaced one after another, not as a set.
    /// </summary>
    private void ReadRemoteConfig()
    {
        _currencyPrices = Table(FirebaseRemoteConfigEnums.currency_price_list_2023, DataJson.Default.DictionaryStringCurrencyPrice, _currencyPrices);
        _chapterDelays = Table(FirebaseRemoteConfigEnums.delays_list, DataJson.Default.DictionaryStringInt32, _chapterDelays);
        ResetScratchPrice = Number(FirebaseRemoteConfigEnums.reset_scratch_price, ResetScratchPrice);
        RewardsDelay = Number(FirebaseRemoteConfigEnums.reward_ads_delay, RewardsDelay);
        InterstitialDelay = Number(FirebaseRemoteConfigEnums.interstitial_ads_delay, InterstitialDelay);
        InterstitialGraceDelay = Number(FirebaseRemoteConfigEnums.inter_grace_period, InterstitialGraceDelay);
        InterstitialSettingsSpot = Flag(FirebaseRemoteConfigEnums.interstitial_settings_back_spot, InterstitialSettingsSpot);
        InterstitialCollectRewardsSpot = Flag(FirebaseRemoteConfigEnums.interstitial_collect_rewards_spot, InterstitialCollectRewardsSpot);
        ShowPromoVideo = Flag(FirebaseRemoteConfigEnums.show_promo_video, ShowPromoVideo);
        // This flag lives in PreferencesManager, so the fallback is whatever is stored there and
        // not a property of this class.
        PreferencesManager.ShowEventLoader = Flag(FirebaseRemoteConfigEnums.show_event_loader, PreferencesManager.ShowEventLoader);
        SkipChapterBasePrice = Number(FirebaseRemoteConfigEnums.skip_chapter_base_price, SkipChapterBasePrice);
        SkipChapterAddPrice = Number(FirebaseRemoteConfigEnums.skip_chapter_add_price, SkipChapterAddPrice);
        MaxShopDailyAdsCoinsCount = Number(FirebaseRemoteConfigEnums.max_shop_daily_ads_coins_count, MaxShopDailyAdsCoinsCount);
        MaxShopDailyAdsGiftsCount = Number(FirebaseRemoteConfigEnums.max_shop_daily_ads_gifts_count, MaxShopDailyAdsGiftsCount);
        _dailyRewardsList = Table(FirebaseRemoteConfigEnums.daily_rewards_list_new, DataJson.Default.DailyRewardsList, _dailyRewardsList);
        ShowAdsSympathyRewardsScreen = Flag(FirebaseRemoteConfigEnums.show_ads_sympathy_rewards, ShowAdsSympathyRewardsScreen);
        ShowABRewardsScreen = Flag(FirebaseRemoteConfigEnums.ab_rewards_screen_variant, ShowABRewardsScreen);
        AdsBannerAvailable = Flag(FirebaseRemoteConfigEnums.ads_banner_available, AdsBannerAvailable);
        AdsBannerPaidIgnoreAvailable = Flag(FirebaseRemoteConfigEnums.ads_banner_paid_ignore, AdsBannerPaidIgnoreAvailable);
        AdsBannerTimeToActivate = Number(FirebaseRemoteConfigEnums.ads_banner_time_acivate, AdsBannerTimeToActivate);
        CurrentDailySpecial = Read(FirebaseRemoteConfigEnums.current_daily_special, static value => value.StringValue, CurrentDailySpecial);
        IsChangeSkinPersonARDate = Flag(FirebaseRemoteConfigEnums.change_skin_person_ar_date, IsChangeSkinPersonARDate);
    }

    /// <summary>
    /// The config delivers a long. Without checked, 3,000,000,000 would silently wrap to
    /// -1,294,967,296; with it, the cast throws an OverflowException, which TryRead treats as an
    /// unusable value.
    /// </summary>
    private int Number(FirebaseRemoteConfigEnums key, int previous) =>
        Read(key, static value => checked((int)value.LongValue), previous);

    private bool Flag(FirebaseRemoteConfigEnums key, bool previous) =>
        Read(key, static value => value.BooleanValue, previous);

    /// <summary>An empty text is an empty table.</summary>
    private T Table<T>(FirebaseRemoteConfigEnums key, JsonTypeInfo<T> type, T previous) where T : class, new() =>
        Read(key, value => value.StringValue.Length == 0 ? new T() : JsonSerializer.Deserialize(value.StringValue, type) ?? new T(), previous);

    // An invalid value must not stop the game or affect the other keys. It falls back to the previous value, or to the authored default on the first
    // read.
    private T Read<T>(FirebaseRemoteConfigEnums key, Func<RemoteConfigValue, T> read, T previous)
    {
        if (TryRead(key, firebaseManager.GetFirebaseValue(key), read, out var published))
            return published;

        // GameDataInitialized is set only after the first read, so the authored default can be
        // used just until then. Later a bad value leaves the setting as it is: if a price of 20
        // was read and the next text is no number, 20 stays. If the default is unusable too, the
        // property's initial value remains.
        return !GameDataInitialized && TryRead(key, firebaseManager.GetDefaultValue(key.ToString()), read, out var authored)
            ? authored
            : previous;
    }

    /// <summary>
    /// Only failures that a malformed value causes are caught: text that does not convert, a number
    /// too large for int, or broken JSON. Another exception would leave ReadRemoteConfig midway,
    /// with the earlier keys updated and the later ones not.
    /// </summary>
    private static bool TryRead<T>(FirebaseRemoteConfigEnums key, RemoteConfigValue value, Func<RemoteConfigValue, T> read, out T result)
    {
        try
        {
            result = read(value);
            return true;
        }
        catch (Exception error) when (error is FormatException or OverflowException or JsonException)
        {
            Log.Warning($"The remote config holds no usable value for {key}: {error.Message}");
            // The out parameter needs a value on this path too. Callers may use it only after
            // true, since for a reference type it is null here.
            result = default!;
            return false;
        }
    }
}
