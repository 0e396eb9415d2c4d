/*
 * Drives the League page from league signals, view events and network changes. Activation fills
 * the page, refreshes the tab bar button and checks whether the week is over; OnTabRefresh repeats
 * this only while the tab is open, so a closed page takes no rows from the pool. Deactivation
 * gives the rows back.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Keeps the League page in step with the table, and starts the end of a week when the player looks at one that is over.</summary>
public sealed partial class TournamentTabController(
    TournamentTabView view,
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    SignalBus signalBus,
    GameDataManager gameDataManager,
    PlayerLeagueView.Pool pool,
    LeagueManager leagueManager,
    CheckNetworkReachability network) : BaseTabController(view)
{
    /// <summary>
    /// The place whose prize was shown last; null before the first tap and after scrolling.
    /// </summary>
    private int? _showPrize;

    public override void Initialize()
    {
        base.Initialize();
        // Comes before the subscriptions below, because their handlers call RefreshButton, which
        // needs the button attached here.
        SubscribeButton();
        signalBus.Subscribe<UpdateLeague>(UpdateBots);
        signalBus.Subscribe<UpdateStatusLeague>(UpdateStatusLeague);
        view.DescriptionLeagueTapEvent += DescriptionLeagueTapEvent;
        view.DescriptionPointsTapEvent += DescriptionPointsTapEvent;
        // When the banner's countdown ends, the open page is activated again, and that includes
        // the check for a finished week.
        view.TimerEndEvent += OnTabRefresh;
        view.PrizeTapEvent += PrizeTapEvent;
        view.Scrolling += Scrolling;
        network.NetworkReachabilityChanged += NetworkReachabilityChanged;
        progressManager.PlayerLevelUpEvent += PlayerLevelUpEvent;
    }

    public override void LateDispose()
    {
        base.LateDispose();
        network.NetworkReachabilityChanged -= NetworkReachabilityChanged;
        progressManager.PlayerLevelUpEvent -= PlayerLevelUpEvent;
    }

    protected override void OnTabActivate()
    {
        Fill();
        RefreshButton();
        // Comes last, so that whatever the check sets off meets a page that is already filled.
        leagueManager.CheckFinishLeague();
    }

    protected override void OnTabDeactivate() => view.ReleaseCards(pool);

    protected override void OnTabRefresh()
    {
        if (IsTabOpen)
            OnTabActivate();
    }

    private void Fill()
    {
        view.InitTab(LeagueLook.Of(progressManager.CurrentLeague, gameDataManager), gameDataManager.LeagueData.PlaceLeagueUpdate);
        view.InitPlayers(pool, leagueManager.GetActivePlayers, leagueManager.IsUser);
        view.InitTimerWindow(leagueManager.TimeToFinish);
    }

    private void UpdateBots()
    {
        // Needed for a closed tab, where OnTabRefresh does nothing but the button must still
        // follow the league.
        RefreshButton();
        OnTabRefresh();
    }

    private void UpdateStatusLeague()
    {
        RefreshButton();
        if (!IsTabOpen)
            return;

        // A week has begun, or the bots have just got their last days.
        if (progressManager.StatusLeague is StatusLeague.Play or StatusLeague.Finish)
            Fill();
        else
            view.InitTimerWindow(leagueManager.TimeToFinish);
    }

    private void DescriptionLeagueTapEvent() => signalBus.Fire<ShowDescriptionLeaguePopupSignal>();

    private void DescriptionPointsTapEvent() => signalBus.Fire<ShowDescriptionPointsLeaguePopupSignal>();

    private void PrizeTapEvent(int place)
    {
        // One prize is shown at a time: with 3 open, a tap on 5 hides 3, stores 5 and shows the
        // reward for 5.
        if (_showPrize is { } previous)
            view.HidePrize(previous);
        _showPrize = place;
        view.ShowPrize(place, leagueManager.GetReward(place));
    }

    private void Scrolling()
    {
        if (_showPrize is { } place)
            view.HidePrize(place);
        // Cleared so that further scroll events have nothing to hide.
        _showPrize = null;
    }

    private void NetworkReachabilityChanged(NetworkReachability reachability)
    {
        // The page is left when the network goes; a closed tab needs no switch.
        if (reachability == NetworkReachability.NotReachable && IsTabOpen)
            mainScreenView.ShowTab(MenuTabs.Profile);
    }
}
