using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Shows when new people come, and sells those who do not want to wait somebody to meet now.</summary>
public sealed class OutOfProfilesController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    SignalBus signalBus,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability,
    CurrencyHeaderManager currencyHeaderManager,
    PopupManager popupManager,
    NotificationManager notificationManager,
    QuendraNotificationCenter notificationCenter,
    PermissionManager permissionManager,
    IFrames frames) : IInitializable, ILateDisposable
{
    private const string VideoPlacement = "ad_reward_match_single";
    private const double BalanceStaysSeconds = 1;

    /// <summary>What the reports count for a pack, also when fewer people are left.</summary>
    private const int ReportedPackCount = 6;

    private readonly IOutOfProfilesPage _view = mainScreenView.GetPage<IOutOfProfilesPage>();
    private readonly OutOfProfilesView _panel = mainScreenView.GetPage<IOutOfProfilesPage>().OutOfProfilesView;
    private bool _isShown;
    private bool _isBalanceCounting;
    private bool _hasVideoFailed;

    private OutOfProfilesBalanceData Balance => gameDataManager.ProfilesBalanceData;

    public void Initialize()
    {
        _panel.TimerFinishedEvent += PanelOnTimerFinishedEvent;
        _panel.Profile1ButtonTapEvent += PanelOnProfile1ButtonTapEvent;
        _panel.Profile10ButtonTapEvent += PanelOnProfile10ButtonTapEvent;
        _panel.RequestNotificationButtonTapEvent += PanelOnRequestNotificationButtonTapEvent;
        checkNetworkReachability.NetworkReachabilityChanged += CheckNetworkReachabilityOnChanged;
        adsController.RewardAdsLoaded += UpdateSingleOffer;
        popupManager.FocusChangeEvent += PopupManagerOnFocusChangeEvent;
    }

    public void LateDispose()
    {
        checkNetworkReachability.NetworkReachabilityChanged -= CheckNetworkReachabilityOnChanged;
        adsController.RewardAdsLoaded -= UpdateSingleOffer;
        popupManager.FocusChangeEvent -= PopupManagerOnFocusChangeEvent;
    }

    public void Show()
    {
        if (!_isShown)
        {
            _isShown = true;
            _view.ShowOutOfProfiles(true);

            // Under a popup it comes when that closes.
            if (!popupManager.IsPopupOpened)
                ShowBalance();
        }

        progressManager.SetOutOfCardsState();
        _panel.InitTimer(progressManager.GetNextCardsRequestTimer());
        UpdateOutOfProfilesButtons();
        if (!PreferencesManager.IsNotificationsAllowed)
            notificationManager.Initialize(allow: true);
    }

    public void Hide()
    {
        if (!_isShown)
            return;

        _isShown = false;
        _view.ShowOutOfProfiles(false);
        if (!_isBalanceCounting)
            currencyHeaderManager.HideCurrencyPanel();
    }

    private void ShowBalance()
    {
        currencyHeaderManager.SetCurrencyCount(Currency.Coins, progressManager.CoinsCount);
        currencyHeaderManager.ShowCurrencyPanel(CurrencyPanelPositions.MatchTabWindow);
    }

    /// <summary>The shop has closed, or a reward: the player may have more to spend now.</summary>
    private void PopupManagerOnFocusChangeEvent(bool focused)
    {
        if (focused && _isShown)
            ShowBalance();
    }

    private void UpdateOutOfProfilesButtons()
    {
        _hasVideoFailed = false;
        _panel.ResetButtonPanel();
        UpdateSingleOffer();

        // Nobody pays for more people than there are.
        var count = Math.Min(Balance.ProfilePackCount, progressManager.UnmatchedProfilesCount());
        if (!progressManager.ProfilePackOfferPurchased && count > Balance.ProfileSingleCount)
            _panel.InitProfilePackPurchase(Balance.ProfilePackPurchaseCoinsPrice, progressManager.GetXpCount(ExperienceSource.PurchaseProfilesPack), count);

        var willRemind = PreferencesManager.AppSettingsNotifications && notificationCenter.IsNotificationsEnabled;
        if (notificationManager.CanRemind)
            _panel.SetNotificationButtonState(PreferencesManager.AppOutOfProfilesNotificationButtonState && !willRemind);
    }

    private void UpdateSingleOffer()
    {
        if (!_isShown || progressManager.ProfileSingleOfferPurchased)
            return;

        var hasVideo = !_hasVideoFailed && checkNetworkReachability.IsNetworkAvailable && adsController.IsRewardVideoAvailable;
        _panel.InitProfileSinglePurchase(Balance.ProfileSinglePurchaseCoinsPrice, progressManager.GetXpCount(ExperienceSource.PurchaseProfilesSingle), hasVideo);
    }

    private void CheckNetworkReachabilityOnChanged(NetworkReachability reachability) => UpdateSingleOffer();

    /// <summary>Asking for cards deals them, now that the time has come.</summary>
    private void PanelOnTimerFinishedEvent() => progressManager.GetProfileCards(raiseEvent: true);

    private void PanelOnProfile1ButtonTapEvent(bool forVideo)
    {
        if (!forVideo)
        {
            Sell(Balance.ProfileSinglePurchaseCoinsPrice, 1, SingleOfferPurchase);
            return;
        }

        adsController.ShowRewardedVideo(AdsControllerOnRewardedShowed, VideoPlacement, new AdRequestData
        {
            Advtype = AdvType.reward, Placement = AdPlacement.profiles_add_adv, Parameters = new Dictionary<string, object> { ["p1"] = 1 },
        });
    }

    private void AdsControllerOnRewardedShowed(ShowResult result)
    {
        if (result == ShowResult.Finished)
        {
            SingleOfferPurchase();
            return;
        }

        // There is no video after all: the player can pay instead.
        _hasVideoFailed = true;
        UpdateSingleOffer();
    }

    private void PanelOnProfile10ButtonTapEvent() => Sell(Balance.ProfilePackPurchaseCoinsPrice, ReportedPackCount, PackOfferPurchase);

    /// <summary>Or opens the shop, when the player is short of coins.</summary>
    private void Sell(int price, int count, Action deliver) => progressManager.UnlockCurrencyAction(new CurrencyPrice(Currency.Coins, price), () =>
    {
        _isBalanceCounting = true;
        deliver();
        frames.Run(ShowNewBalance);
    }, ResourceTargetPlacement.profiles_add, count);

    private void SingleOfferPurchase()
    {
        progressManager.ProfileSingleOfferPurchased = true;
        progressManager.RequestProfileCards(MatchProfilePackType.paid_pack, raiseEvent: true);
        progressManager.AddExperience(ExperienceSource.PurchaseProfilesSingle, delayed: false);
        ReportUnlocked(Balance.ProfileSingleCount);
    }

    private void PackOfferPurchase()
    {
        progressManager.ProfilePackOfferPurchased = true;
        progressManager.RequestProfileCards(MatchProfilePackType.paid_pack_multiple, raiseEvent: true);
        progressManager.AddExperience(ExperienceSource.PurchaseProfilesPack, delayed: false);
        ReportUnlocked(Balance.ProfilePackCount);
    }

    private void ReportUnlocked(int count) =>
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_unlock_matches, TrophyValue = count });

    private async Task ShowNewBalance()
    {
        await currencyHeaderManager.SetCurrencyCountAnimation(progressManager.CoinsCount);
        await frames.Delay(BalanceStaysSeconds);
        _isBalanceCounting = false;
        if (!_isShown)
            _ = currencyHeaderManager.HideCurrencyPanel();
    }

    private void PanelOnRequestNotificationButtonTapEvent()
    {
        PreferencesManager.AppSettingsNotifications = true;
        if (!notificationCenter.IsNotificationsEnabled)
            permissionManager.ShowSettings();
        PreferencesManager.AppOutOfProfilesNotificationButtonState = false;
        _panel.SetNotificationButtonState(false);
    }
}
