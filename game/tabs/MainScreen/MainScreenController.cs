/*
 * Connects the menu's view to the managers and the signal bus: header buttons fire popup signals,
 * changes in progress refresh badges, and scene changes close or reopen the current page.
 * Initialize subscribes the handlers; the view's StartEvent then sets the header buttons and runs
 * StartGame, which leads to the first page. Each opened page raises TabActivateEvent, which
 * refreshes the badges and queues announcements. LateDispose ends _lifetime, whose token stops
 * pending waits, and detaches from the managers.
 */
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Wires the menu: its buttons open popups, its badges follow the progress, the back key opens the exit dialog.</summary>
public sealed partial class MainScreenController(
    MainScreenView view,
    MainScreenAlerts alerts,
    IEnumerable<IMenuStartStep> startSteps,
    GameSceneManager gameSceneManager,
    ProgressManager progressManager,
    GameTaskManager gameTaskManager,
    SignalBus signalBus,
    PopupManager popupManager,
    TutorialController tutorialController,
    GameDataManager gameDataManager,
    NotificationManager notificationManager,
    AssetsDownloadPopupController assetsDownloadPopupController,
    IDailyRewardPopup dailyRewardPopup,
    TrophyManager trophyManager,
    JuiceBarOffer juiceBar,
    ApplicationPauseManager applicationPauseManager,
    IAdsController adsController,
    Translations translations,
    IClock clock,
    IFrames frames) : BaseSceneController
{
    /// <summary>
    /// Only the key's existence counts: CheckBarUnlocked announces the bar as long as the key is
    /// absent.
    /// </summary>
    private const string BarUnlockedKey = Popups.JuiceUnlockPopupController.BarUnlockedKey;

    /// <summary>
    /// Its token goes to the waits and the start steps. After awaits that take no token, StartGame
    /// checks Ended instead, so that it does not go on with a menu that is gone.
    /// </summary>
    private readonly Lifetime _lifetime = new();

    public override GameScenes SceneType => GameScenes.Menu;

    /// <summary>
    /// Read anew at each use, because a chat or another scene can cover the menu while a popup
    /// waits for its turn.
    /// </summary>
    private bool IsMenuCurrent => gameSceneManager.GetCurrentScene() == GameScenes.Menu;

    public override void Initialize()
    {
        gameSceneManager.AddSceneController(this);
        signalBus.Subscribe<SwitchTabSignal>(SwitchTabRequest);
        signalBus.Subscribe<LoadDataServer>(LoadData);
        signalBus.Subscribe<GetRewardTotemSignal>(GetRewardTotem);
        signalBus.Subscribe<MatchFinishedSignal>(OnMatchFinished);
        signalBus.Subscribe<ShowTrophyNotificationUpdateSignal>(alerts.UpdateAlertProfile);

        view.StartEvent += ViewOnStartEvent;
        view.ClickShopEvent += ViewOnClickShopEvent;
        view.ClickWheelEvent += ViewOnClickWheelEvent;
        view.ClickRandevuEvent += ViewOnClickRandevuEvent;
        view.TabActivateEvent += ViewOnTabActivateEvent;

        gameSceneManager.SceneLoadedEvent += GameSceneManagerOnSceneLoadedEvent;
        gameSceneManager.SceneUnloadedEvent += GameSceneManagerOnSceneUnloadedEvent;
        trophyManager.UpdateTrophyRewardsEvent += alerts.UpdateAlertProfile;
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseManagerOnApplicationPauseEvent;
        progressManager.ShopAlertUpdateEvent += alerts.UpdateShopAlert;
        progressManager.MatchProfilesUpdateEvent += alerts.UpdateMatchesAlert;
        progressManager.DailyRewardReceived += ProgressManagerOnDailyRewardReceived;

        notificationManager.Initialize(allow: false);
    }

    public override void LateDispose()
    {
        // Ended before the tasks and handlers are removed, so that pending waits do not carry on
        // into a half-detached menu.
        _lifetime.Dispose();
        gameTaskManager.CancelSceneTasks(GameScenes.Menu);
        gameTaskManager.CancelTask("FinishLeague");

        gameSceneManager.SceneLoadedEvent -= GameSceneManagerOnSceneLoadedEvent;
        gameSceneManager.SceneUnloadedEvent -= GameSceneManagerOnSceneUnloadedEvent;
        trophyManager.UpdateTrophyRewardsEvent -= alerts.UpdateAlertProfile;
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseManagerOnApplicationPauseEvent;
        progressManager.ShopAlertUpdateEvent -= alerts.UpdateShopAlert;
        progressManager.MatchProfilesUpdateEvent -= alerts.UpdateMatchesAlert;
        progressManager.DailyRewardReceived -= ProgressManagerOnDailyRewardReceived;
    }

    public override object? InnerPage => view.InnerPage;

    /// <summary>
    /// The key is swallowed while the controls are locked. Otherwise the open page gets it first,
    /// and the exit dialog appears only if the page has no use for it.
    /// </summary>
    public override void OnBackPressed()
    {
        // The controls are locked during a spin.
        if (!popupManager.LockControls && !view.HandleBack())
            signalBus.Fire<ShowExitPopupSignal>();
    }

    private void ViewOnStartEvent()
    {
        // A button is shown only if a controller answers its signal.
        view.SetHeaderButtons(
            shop: signalBus.IsAnswered<ShowShopPopupSignal>(),
            juiceBar: signalBus.IsAnswered<ShowJuiceBarPopupSignal>(),
            wheel: signalBus.IsAnswered<ShowWheelPopupSignal>());
        // Started without being awaited, so the view's event returns while the sequence waits for
        // the progress to load.
        frames.Run(StartGame);
    }

    private void ViewOnClickShopEvent()
    {
        signalBus.Fire(new ShowShopPopupSignal
        {
            Currency = Currency.Coins, ShopCallType = ShopCallTypes.ShowShop, Placement = ShopPlacements.main_screen_bank,
        });
        AnalyticsManager.MainScrrenClickButtonEvent(MenuTabs.Bank);
    }

    private void ViewOnClickWheelEvent()
    {
        signalBus.Fire<ShowWheelPopupSignal>();
        AnalyticsManager.MainScrrenClickButtonEvent(MenuTabs.Wheel);
    }

    private void ViewOnClickRandevuEvent()
    {
        // A locked bar only shows its information. The key is not written on this path, so the
        // announcement still comes once the bar unlocks.
        if (!juiceBar.IsUnlocked)
        {
            signalBus.Fire<ShowJuiceInfoPopupSignal>();
            return;
        }

        // A player who has opened the bar needs no announcement.
        PreferencesWrapper.SetInt(BarUnlockedKey, 1);
        signalBus.Fire<ShowJuiceBarPopupSignal>();
    }

    private void ViewOnTabActivateEvent()
    {
        // This also runs when a page is reopened after another scene, since UpdateCurrentTab goes
        // through ShowTab.
        alerts.Update();
        CheckBarUnlocked();
        CheckEventsStart();
    }

    private void GameSceneManagerOnSceneLoadedEvent()
    {
        // The view forgets the open page but keeps the last one, which lets UpdateCurrentTab bring
        // it back later.
        if (!IsMenuCurrent)
            view.DeactivateCurrentTab();
    }

    private void GameSceneManagerOnSceneUnloadedEvent()
    {
        // Needed besides the refresh in ViewOnTabActivateEvent, which comes only if
        // UpdateCurrentTab really reopens a page.
        alerts.Update();
        CheckEventsStart();
        // Does nothing when the page is still open or none has been shown yet.
        view.UpdateCurrentTab();
    }

    private void ApplicationPauseManagerOnApplicationPauseEvent(bool paused)
    {
        // Only a return to the visible menu matters. If another scene is in front, the badges are
        // refreshed when it unloads.
        if (paused || !IsMenuCurrent)
            return;

        alerts.Update();
        CheckEventsStart();
    }

    /// <summary>
    /// A request for the page already open, or for a tab without a page, changes nothing.
    /// </summary>
    private void SwitchTabRequest(SwitchTabSignal signal) => view.ShowTab(signal.MenuTab);

    private void GetRewardTotem(GetRewardTotemSignal signal) => alerts.UpdateAlertProfile();

    /// <summary>The new match counts as a waiting chat.</summary>
    private void OnMatchFinished(MatchFinishedSignal signal) => alerts.UpdateActiveChatsCount();

    private void LoadData(LoadDataServer signal)
    {
        Log.Info($"LoadData {signal.IsUpdate}");
        // Only updates are handled here; StartGame does its own waiting for the progress to be
        // loaded.
        if (!signal.IsUpdate)
            return;

        // The open page and the badges are refreshed at once, while the check of the assets below
        // has to wait.
        view.RefreshTab();
        alerts.Update();
        frames.Run(async () =>
        {
            // Waits for the menu to be in front and for its turn among the popups. When the menu
            // is disposed first, the token ends the wait and the check is skipped.
            if (await popupManager.WaitForTurn(() => IsMenuCurrent, _lifetime.Token))
                await assetsDownloadPopupController.CheckAssets(skipVersion: true);
        });
    }
}
