/*
 * Runs the panel shown when the cards have run out, where more can be had for coins or a rewarded
 * video. Show fills the panel and HideBalance ends its shown state. Each offer ends in its
 * purchase method, which records the sale, requests the cards, adds experience and reports to a
 * trophy; coins get there through Sell, a finished video directly. Two flags govern the currency
 * header: _isShown means the panel wants it, _isBalanceCounting that a sale is still animating it,
 * and whichever ends last hides it.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Drives the out-of-profiles panel of the Match page: its countdown, its two offers and the reminder button.</summary>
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

    /// <summary>The count that analytics record for a pack, whatever it holds.</summary>
    private const int ReportedPackCount = 6;

    /// <summary>
    /// Looked up during construction, so the Match page must already exist in the main view by
    /// then.
    /// </summary>
    private readonly MatchPageView _view = mainScreenView.GetPage<MatchPageView>();
    private readonly OutOfProfilesView _panel = mainScreenView.GetPage<MatchPageView>().OutOfProfilesView;
    private bool _isShown;
    private bool _isBalanceCounting;
    /// <summary>
    /// Set when a video ends in any way but finished; it holds the single offer to coins until the
    /// next Show refreshes the buttons.
    /// </summary>
    private bool _hasVideoFailed;

    private OutOfProfilesBalanceData Balance => gameDataManager.ProfilesBalanceData;

    public void Initialize()
    {
        _panel.TimerFinishedEvent += OutOfProfilesViewOnTimerFinishedEvent;
        _panel.Profile1ButtonTapEvent += OutOfProfilesViewOnProfile1ButtonTapEvent;
        _panel.Profile10ButtonTapEvent += OutOfProfilesViewOnProfile10ButtonTapEvent;
        _panel.RequestNotificationButtonTapEvent += OutOfProfilesViewOnRequestNotificationButtonTapEvent;
        adsController.RewardAdsLoaded += UpdateSingleOffer;
        popupManager.FocusChangeEvent += PopupManagerOnFocusChangeEvent;
    }

    public void LateDispose()
    {
        adsController.RewardAdsLoaded -= UpdateSingleOffer;
        popupManager.FocusChangeEvent -= PopupManagerOnFocusChangeEvent;
    }

    public void Show()
    {
        _view.ShowOutOfProfiles();
        // Show can be called again while the panel is up: the balance is brought in only the first
        // time, but the timer and buttons are refreshed on each call.
        if (!_isShown)
        {
            _isShown = true;

            // Under a popup, the balance is shown when the popup closes.
            if (!popupManager.IsPopupOpened)
                ShowBalance();
        }

        progressManager.SetOutOfCardsState();
        _panel.InitTimer(progressManager.GetNextCardsRequestTimer());
        UpdateOutOfProfilesButtons();
        notificationManager.AllowReminders();
    }

    /// <summary>Call when the panel is no longer seen: the page has cards again, or has been left.</summary>
    public void HideBalance()
    {
        if (!_isShown)
            return;

        _isShown = false;
        // If a sale is still animating the balance, the header is left for ShowNewBalance to hide.
        if (!_isBalanceCounting)
            currencyHeaderManager.HideCurrencyPanel();
    }

    private void ShowBalance()
    {
        currencyHeaderManager.SetCurrencyCount(Currency.Coins, progressManager.CoinsCount);
        currencyHeaderManager.ShowCurrencyPanel(CurrencyPanelPositions.MatchTabWindow);
    }

    /// <summary>The last popup has closed. It may have changed the balance.</summary>
    private void PopupManagerOnFocusChangeEvent(bool focused)
    {
        if (focused && _isShown)
            ShowBalance();
    }

    private void UpdateOutOfProfilesButtons()
    {
        _hasVideoFailed = false;
        // The panel is cleared first, because each update below either fills in its offer or
        // returns early and leaves it out.
        _panel.ResetButtonPanel();
        progressManager.InitXpView(_panel.XpViewSingle);
        progressManager.InitXpView(_panel.XpViewPack);
        UpdateSingleOffer();
        UpdatePackOffer();

        if (notificationManager.CanRemind)
            _panel.InitNotificationsButton();
        // A reminder needs both the game's own setting and the notification centre's consent. With
        // the setting on but consent missing, willRemind is false and the button can still show.
        var willRemind = PreferencesManager.AppSettingsNotifications && notificationCenter.IsNotificationsEnabled;
        _panel.SetNotificationButtonState(PreferencesManager.AppOutOfProfilesNotificationButtonState && !willRemind);
    }

    private void UpdateSingleOffer()
    {
        // This also runs when a rewarded ad loads, which can happen while the panel is not shown,
        // and an offer already bought must not be put back.
        if (!_isShown || progressManager.ProfileSingleOfferPurchased)
            return;

        // Without a usable video the offer is for coins only. Otherwise the view may offer the
        // video, and tells which was tapped through forVideo.
        if (_hasVideoFailed || !adsController.IsRewardVideoAvailable)
            _panel.InitProfileSinglePurchase(Currency.Coins, Balance.ProfileSinglePurchaseCoinsPrice);
        else
            _panel.InitProfileSinglePurchase(Currency.Coins, Balance.ProfileSinglePurchaseCoinsPrice, checkNetworkReachability, canIgnoreAds: false);
    }

    private void UpdatePackOffer()
    {
        // The pack never promises more characters than are left.
        var count = Math.Min(Balance.ProfilePackCount, progressManager.UnmatchedProfilesCount());
        // The pack has to hold more than the single offer. For example, with a pack of 10 and a
        // single of 1, 4 characters left give a pack of 4, while 1 left gives no pack.
        if (progressManager.ProfilePackOfferPurchased || count <= Balance.ProfileSingleCount)
            return;

        if (progressManager.FirstTutorialFinished)
            _panel.InitProfilePackPurchase(Currency.Coins, Balance.ProfilePackPurchaseCoinsPrice, count);
        else
            _panel.InitTutorialProfilePackPurchase(Currency.Coins, Balance.ProfilePackPurchaseCoinsPrice, count);
    }

    /// <summary>Asking for cards deals the new deck, which is due now.</summary>
    private void OutOfProfilesViewOnTimerFinishedEvent() => progressManager.GetProfileCards(raiseEvent: true);

    private void OutOfProfilesViewOnProfile1ButtonTapEvent(bool forVideo)
    {
        if (!forVideo)
        {
            Sell(Balance.ProfileSinglePurchaseCoinsPrice, 1, SingleOfferPurchase);
            return;
        }

        adsController.ShowRewardedVideo(AdsController_OnRewardedShowed, VideoPlacement, new AdRequestData
        {
            Advtype = AdvType.reward, Placement = AdPlacement.profiles_add_adv, Parameters = new Dictionary<string, object> { ["p1"] = 1 },
        });
    }

    private void AdsController_OnRewardedShowed(ShowResult result)
    {
        if (result == ShowResult.Finished)
        {
            // Skips Sell, since a video costs no coins and leaves no new balance to animate.
            SingleOfferPurchase();
            return;
        }

        // Offers the card for coins instead.
        _hasVideoFailed = true;
        // Comes after the flag is set, because UpdateSingleOffer reads it to choose the coins-only
        // form.
        UpdateSingleOffer();
    }

    private void OutOfProfilesViewOnProfile10ButtonTapEvent() => Sell(Balance.ProfilePackPurchaseCoinsPrice, ReportedPackCount, PackOfferPurchase);

    /// <summary>Opens the shop instead if the player is short of coins.</summary>
    private void Sell(int price, int count, Action deliver) => progressManager.UnlockCurrencyAction(new CurrencyPrice(Currency.Coins, price), () =>
    {
        // Set before delivery, because the new cards may lead to HideBalance at once, and the
        // header must stay up for the count.
        _isBalanceCounting = true;
        deliver();
        frames.Run(ShowNewBalance);
    }, ResourceTargetPlacement.profiles_add, count);

    private void SingleOfferPurchase()
    {
        // Marked as bought before the cards are requested, so that a refresh set off by the
        // request already leaves this offer out.
        progressManager.ProfileSingleOfferPurchased = true;
        progressManager.RequestProfileCards(MatchProfilePackType.paid_pack, raiseEvent: true);
        progressManager.AddExperience(_panel.XpViewSingle, delayed: false);
        ReportUnlocked(Balance.ProfileSingleCount);
    }

    private void PackOfferPurchase()
    {
        progressManager.ProfilePackOfferPurchased = true;
        progressManager.RequestProfileCards(MatchProfilePackType.paid_pack_multiple, raiseEvent: true);
        progressManager.AddExperience(_panel.XpViewPack, delayed: false);
        ReportUnlocked(Balance.ProfilePackCount);
    }

    private void ReportUnlocked(int count) =>
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_unlock_matches, TrophyValue = count });

    private async Task ShowNewBalance()
    {
        await currencyHeaderManager.SetCurrencyCountAnimation(progressManager.CoinsCount);
        await frames.Delay(BalanceStaysSeconds);
        _isBalanceCounting = false;
        // The counting flag stays set through the delay, so leaving the panel during it does not
        // cut the new balance short. After that, the header is hidden here only if the panel has
        // gone meanwhile.
        if (!_isShown)
            _ = currencyHeaderManager.HideCurrencyPanel();
    }

    private void OutOfProfilesViewOnRequestNotificationButtonTapEvent()
    {
        PreferencesManager.AppSettingsNotifications = true;
        // The game's setting alone is not enough when the notification centre is off, so the
        // settings are opened too. The button's saved flag is cleared whatever the player does
        // there.
        if (!notificationCenter.IsNotificationsEnabled)
            permissionManager.ShowSettings();
        PreferencesManager.AppOutOfProfilesNotificationButtonState = false;
        _panel.SetNotificationButtonState(false);
    }
}
