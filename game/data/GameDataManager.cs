namespace Kestrune.Manager;

/// <summary>
/// Looks up prices, waits and rewards in the balance tables and the remote config. The results are the tables' own records:
/// do not change them.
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

    /// <summary>Raised once, when all data can be queried. The player's progress is loaded after it.</summary>
    public event Action? GameDataInitializedEvent;

    public void Initialize()
    {
        firebaseManager.FirebaseConfigReceivedEvent += FirebaseManagerOnFirebaseConfigReceivedEvent;
        frames.Run(LoadGameData);
    }

    public async Task LoadGameData()
    {
        await LoadDatingProfileCards();
        await LoadRemoteConfig();

        OnGameDataInitialized();
    }

    public async Task LoadRemoteConfig()
    {
        if (await frames.Until(() => firebaseManager.FirebaseConfigIsInitialized))
            ReadRemoteConfig();
    }

    private void OnGameDataInitialized()
    {
        GameDataInitialized = true;
        GameDataInitializedEvent?.Invoke();
    }

    private void FirebaseManagerOnFirebaseConfigReceivedEvent()
    {
        // The first read is still to come, and will find the published values.
        if (GameDataInitialized)
            ReadRemoteConfig();
    }
}
