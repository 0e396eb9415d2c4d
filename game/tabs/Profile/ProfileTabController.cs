/*
 * Connects the Profile tab's view with the player's progress, the trophies and the rest of the
 * menu. Initialize attaches the view's events and the signals once, while the progress and trophy
 * events are followed just between the tab's activation and deactivation. Activation first
 * refreshes the whole tab, then plays the experience that was held back. Opening an inner screen
 * hides the header buttons, and CloseSubScreens undoes this, whether the player goes back or
 * leaves the tab.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Fills the Profile tab, switches between its screens and opens what it leads to. The settings have a controller of their own.</summary>
public sealed class ProfileTabController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    TrophyManager trophyManager,
    CurrencyHeaderManager header,
    GiftsCountObject.Pool giftsPool,
    LinksData links,
    LinkOpener linkOpener,
    LogViewer logViewer,
    IAdsController adsController,
    CheckNetworkReachability network,
    SignalBus signalBus) : IInitializable, ILateDisposable
{
    private readonly ProfileTabView _view = mainScreenView.ProfileTab;

    /// <summary>
    /// Has to run before the tab is first activated, since the activation handler attached here
    /// does the first fill.
    /// </summary>
    public void Initialize()
    {
        signalBus.Subscribe<UpdateLeague>(_view.TabRefresh);
        signalBus.Subscribe<ShowTrophyNotificationUpdateSignal>(ShowTrophies);
        signalBus.Subscribe<ShowSettingsSignal>(OpenSettings);
        _view.TabActivateEvent += ProfileTabViewOnTabActivateEvent;
        _view.TabDeactivateEvent += ProfileTabViewOnTabDeactivateEvent;
        _view.RequestTabRefreshEvent += TabRefresh;
        _view.ShopButtonTapEvent += ProfileTabViewOnShopButtonTapEvent;
        _view.TrophyButtonTapEvent += ProfileTabViewOnTrophyButtonTapEvent;
        _view.GalleryButtonTapEvent += ProfileTabViewOnGalleryButtonTapEvent;
        _view.SocialButtonTapEvent += signalBus.Fire<ShowSelectSocialNetworksPopupSignal>;
        _view.TermsButtonTapEvent += () => linkOpener.Open(links.TermsLink);
        _view.PolicyButtonTapEvent += () => linkOpener.Open(links.PolicyLink);
        _view.EditProfileAvatarButtonTapEvent += signalBus.Fire<ShowSelectAvatarPopupSignal>;
        _view.EditProfileButtonTapEvent += ProfileTabViewOnEditProfileButtonTapEvent;
        _view.SetNameEvent += ProfileTabViewOnSetNameEvent;
        _view.ProfileEditBackButtonTapEvent += ProfileTabViewOnProfileEditBackButtonTapEvent;
        _view.SettingsButtonTapEvent += ProfileTabViewOnSettingsButtonTapEvent;
        _view.SettingsBackButtonTapEvent += ProfileTabViewOnSettingsBackButtonTapEvent;
    }

    /// <summary>
    /// Covers disposal while the tab is still active. If it was deactivated before, the handlers
    /// are already gone and removing them again has no effect.
    /// </summary>
    public void LateDispose() => StopFollowingProgress();

    /// <summary>Leads to the league, or says why it cannot. For a button of the league feature.</summary>
    public void ProfileTabViewOnTournamentsButtonTapEvent()
    {
        // The connection is checked first, so an offline player whose league is also locked gets
        // the no-internet popup. WaitStart and PlayOffline count as offline even when the network
        // is available.
        if (!network.IsNetworkAvailable || progressManager.StatusLeague is StatusLeague.WaitStart or StatusLeague.PlayOffline)
            signalBus.ShowNoInternetPopup();
        else if (!progressManager.isOpenLeague)
            signalBus.Fire<ShowDidNotReachLevelLeaguePopupSignal>();
        else if (progressManager.StatusLeague == StatusLeague.WaitStartNewLeague)
            signalBus.Fire<ShowWaitNextLeaguePopupSignal>();
        else
            mainScreenView.ShowTab(MenuTabs.League);
    }

    /// <summary>
    /// The events are attached last, so a gain raised while the delayed experience is collected
    /// does not also reach the handler here. Every activation needs its matching deactivation, or
    /// the handlers would be attached twice.
    /// </summary>
    private void ProfileTabViewOnTabActivateEvent()
    {
        TabRefresh();
        CollectDelayedExp();
        progressManager.UpdateAvatarEvent += _view.SetAvatar;
        progressManager.PlayerGainExpEvent += ProgressManagerOnPlayerGainExpEvent;
        progressManager.CurrencyValueChangedEvent += ShowBalances;
        trophyManager.UpdateTrophyRewardsEvent += ShowTrophies;
    }

    private void ProfileTabViewOnTabDeactivateEvent()
    {
        StopFollowingProgress();
        // May still report a typed name, because closing the edit screen takes the focus from its
        // field. The view's own events stay attached, so that name is saved.
        CloseSubScreens();

        // Ends a running gain animation, which the level-up popup waits for.
        ShowLevel(animated: false);
    }

    /// <summary>
    /// Mirrors the subscriptions made on activation; an event added there must be removed here too.
    /// </summary>
    private void StopFollowingProgress()
    {
        progressManager.UpdateAvatarEvent -= _view.SetAvatar;
        progressManager.PlayerGainExpEvent -= ProgressManagerOnPlayerGainExpEvent;
        progressManager.CurrencyValueChangedEvent -= ShowBalances;
        trophyManager.UpdateTrophyRewardsEvent -= ShowTrophies;
    }

    private void TabRefresh()
    {
        // The gallery button needs a Gallery page in the menu, and the two document buttons need a
        // non-empty link.
        _view.ShowLinks(
            gallery: mainScreenView.FindPage(MenuTabs.Gallery) is not null, socials: links.HasSocialLinks,
            terms: links.TermsLink.Length > 0, policy: links.PolicyLink.Length > 0);
        _view.InitName(progressManager.PlayerName);
        _view.SetAvatar(progressManager.PlayerAvatarSprite);
        ShowLevel(animated: false);
        ShowBalances();
        ShowTrophies();
    }

    /// <summary>The header plays this gain on the card's ring instead of its own panel, and then offers the level-up rewards.</summary>
    private void CollectDelayedExp()
    {
        // The header's target is borrowed for this one call and then put back, so later gains play
        // where they did before.
        var otherView = header.ScreenPlayerView;
        header.ScreenPlayerView = _view.PlayerAvatarView;
        progressManager.InitDelayedXp(new XpView());
        header.ScreenPlayerView = otherView;
        // Updates the texts and the bar but not the avatar's ring, which ShowLevel would set
        // directly while the header is playing the gain on it.
        ShowExperience(animated: true);
    }

    /// <summary>
    /// The gain itself is not used: the manager's current totals are read instead.
    /// </summary>
    private void ProgressManagerOnPlayerGainExpEvent(XpView gain) => ShowLevel(animated: true);

    /// <summary>
    /// Writes both displays of the progress: the ring around the avatar takes a ready share, the
    /// bar works its share out from two experience counts.
    /// </summary>
    private void ShowLevel(bool animated)
    {
        _view.InitLevel(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        ShowExperience(animated);
    }

    private void ShowExperience(bool animated) =>
        _view.SetExperience(progressManager.PlayerLevel, progressManager.PlayerLevelProgressExp, progressManager.PlayerNextLevelProgressExp, animated);

    /// <summary>
    /// The parameters exist to fit CurrencyValueChangedEvent and are ignored. Both balances are
    /// read afresh, which also allows the call without arguments in TabRefresh.
    /// </summary>
    private void ShowBalances(Currency currency = default, int balance = 0) => _view.InitView(progressManager.CoinsCount, progressManager.GiftsCount);

    private void ShowTrophies() => _view.InitTrophyCounter(trophyManager.UnlockedRewardsCount);

    private void ProfileTabViewOnShopButtonTapEvent(Currency currency) =>
        signalBus.Fire(new ShowShopPopupSignal { Currency = currency, ShopCallType = ShopCallTypes.ShowShop, Placement = ShopPlacements.profile_screen });

    private void ProfileTabViewOnTrophyButtonTapEvent()
    {
        signalBus.Fire<ShowTrophyPopupSignal>();
        AnalyticsManager.ProfileScreenClickButtonEvent(ProfileActions.trophies_button);
    }

    private void ProfileTabViewOnGalleryButtonTapEvent()
    {
        mainScreenView.ShowTab(MenuTabs.Gallery);
        AnalyticsManager.ProfileScreenClickButtonEvent(ProfileActions.list_characters_button);
    }

    private void ProfileTabViewOnEditProfileButtonTapEvent()
    {
        mainScreenView.ShowHeaderButtons(false);
        _view.ShowProfileEditScreen(true, progressManager.PlayerName);
        // Counters are borrowed at each opening and go back to the pool in CloseSubScreens.
        _view.EditView.InitGifts(giftsPool, progressManager.GetAllGiftDates());
        AnalyticsManager.ProfileScreenClickButtonEvent(ProfileActions.edit_nickname_button);
    }

    /// <summary>
    /// Runs when the field loses the focus, so it can be called from within CloseSubScreens, and
    /// the log console may open while the screen is closing.
    /// </summary>
    private void ProfileTabViewOnSetNameEvent(string name)
    {
        progressManager.SetPlayerName(name);
        _view.InitName(name);
        if (logViewer.IsAccessCode(name))
            logViewer.Open();
    }

    private void OpenSettings()
    {
        // The signal can come from another tab, so the Profile tab is brought up first. The rest
        // is the same path as a tap on the row, analytics included.
        mainScreenView.ShowTab(MenuTabs.Profile);
        ProfileTabViewOnSettingsButtonTapEvent();
    }

    private void ProfileTabViewOnSettingsButtonTapEvent()
    {
        mainScreenView.ShowHeaderButtons(false);
        _view.ShowSettingsScreen(true);
        signalBus.Fire<OpenSettingsTab>();
        AnalyticsManager.ProfileScreenClickButtonEvent(ProfileActions.setting_button);
    }

    private void ProfileTabViewOnSettingsBackButtonTapEvent()
    {
        // With the ad spot enabled, going back is handed over as a callback, and the settings stay
        // open until it is called.
        if (gameDataManager.InterstitialSettingsSpot)
            adsController.ShowInterstitial(BackButtonAction, "ad_inter_setting", new() { Advtype = AdvType.interstitial, Placement = AdPlacement.settings });
        else
            BackButtonAction();
    }

    private void ProfileTabViewOnProfileEditBackButtonTapEvent() => BackButtonAction();

    private void BackButtonAction()
    {
        // The screens close before OpenMainScreen raises its event, so its listeners find the tab
        // on the main screen.
        CloseSubScreens();

        // Signing in may have loaded another save, whose avatar arrives after the tab's refresh.
        _view.SetAvatar(progressManager.PlayerAvatarSprite);
        _view.OpenMainScreen();
    }

    private void CloseSubScreens()
    {
        // Without this check, leaving the tab from its main screen would also switch the header
        // buttons on.
        if (!_view.SettingsView.Active && !_view.EditView.Active)
            return;

        // Both are closed without asking which was open. If it was the edit screen, the first call
        // leaves the main screen hidden, and the second one shows it.
        _view.ShowSettingsScreen(false);
        _view.ShowProfileEditScreen(false);
        _view.EditView.ReleasePool(giftsPool);
        mainScreenView.ShowHeaderButtons(true);
    }
}
