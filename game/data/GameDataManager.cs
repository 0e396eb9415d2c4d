namespace Kestrune.Manager;

/// <summary>
/// Answers what everything costs, takes and pays. It knows the balance tables and the remote config; the lookups lie in
/// the files beside this one. They hand out the tables' own records: nobody changes them.
/// </summary>
public sealed partial class GameDataManager(
    FirebaseManager firebaseManager,
    OutOfProfilesBalanceData profilesBalanceData,
    ShopAdsBalanceData shopAdsBalanceData,
    ProfilesAsset profilesData,
    ChatParams chatParams,
    LevelUpRewardsList levelRewards,
    ExpBalanceData expBalanceData,
    LeagueData leagueData,
    LoveGameData loveGameData,
    PriceBalanceData pricesData,
    ShopItemsPhotoGiftsAsset shopPhotoGiftsItems,
    TotemBalanceData totemBalanceData,
    HolidayEventsData holidayEventsData,
    IFrames frames,
    Random random) : IInitializable
{
    public OutOfProfilesBalanceData ProfilesBalanceData { get; } = profilesBalanceData;

    public ShopAdsBalanceData ShopAdsBalanceData { get; } = shopAdsBalanceData;

    public ProfilesAsset ProfilesData { get; } = profilesData;

    public PriceBalanceData PricesData { get; } = pricesData;

    public LevelUpRewardsList LevelRewards { get; } = levelRewards;

    public ExpBalanceData ExpBalanceData { get; } = expBalanceData;

    public LeagueData LeagueData { get; } = leagueData;

    public LoveGameData LoveGameData { get; } = loveGameData;

    public TotemBalanceData TotemBalanceData { get; } = totemBalanceData;

    public HolidayEventsData HolidayEventsData { get; } = holidayEventsData;

    public ShopItemsPhotoGiftsAsset ShopPhotoGiftsItems { get; } = shopPhotoGiftsItems;

    public bool GameDataInitialized { get; private set; }

    /// <summary>Raised once: everything can be asked from now on. The player's progress waits for it.</summary>
    public event Action? GameDataInitializedEvent;

    public void Initialize()
    {
        firebaseManager.FirebaseConfigReceivedEvent += ReadRemoteConfigAgain;
        frames.Run(LoadGameData);
    }

    public async Task LoadGameData()
    {
        await LoadDatingProfileCards();
        await LoadRemoteConfig();

        GameDataInitialized = true;
        GameDataInitializedEvent?.Invoke();
    }

    public async Task LoadRemoteConfig()
    {
        if (await frames.Until(() => firebaseManager.FirebaseConfigIsInitialized))
            ReadRemoteConfig();
    }

    private void ReadRemoteConfigAgain()
    {
        // Before the first reading there is nothing to renew, and that one will find the published values.
        if (GameDataInitialized)
            ReadRemoteConfig();
    }
}
