using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Keeps the League page in step with the table, and starts the end of a week when the player looks at one that is over.</summary>
public sealed class TournamentTabController(
    TournamentTabView view,
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    SignalBus signalBus,
    GameDataManager gameDataManager,
    PlayerLeagueView.Pool pool,
    LeagueManager leagueManager,
    CheckNetworkReachability network) : BaseTabController(view)
{
    private int? _showPrize;

    public override void Initialize()
    {
        base.Initialize();
        signalBus.Subscribe<UpdateLeague>(OnTabRefresh);
        signalBus.Subscribe<UpdateStatusLeague>(UpdateStatusLeague);
        view.DescriptionLeagueTapEvent += signalBus.Fire<ShowDescriptionLeaguePopupSignal>;
        view.DescriptionPointsTapEvent += signalBus.Fire<ShowDescriptionPointsLeaguePopupSignal>;
        view.TimerEndEvent += OnTabRefresh;
        view.Table.PrizeTapEvent += PrizeTapEvent;
        view.Table.Scrolling += HidePrize;
        network.NetworkReachabilityChanged += NetworkReachabilityChanged;
    }

    public override void LateDispose()
    {
        base.LateDispose();
        network.NetworkReachabilityChanged -= NetworkReachabilityChanged;
    }

    protected override void OnTabActivate()
    {
        Fill();
        leagueManager.CheckFinishLeague();
    }

    protected override void OnTabDeactivate() => view.Table.ReleaseCards(pool);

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

    private void UpdateStatusLeague()
    {
        if (!IsTabOpen)
            return;

        // A week has begun, or the bots have just got their last days.
        if (progressManager.StatusLeague is StatusLeague.Play or StatusLeague.Finish)
            Fill();
        else
            view.InitTimerWindow(leagueManager.TimeToFinish);
    }

    private void PrizeTapEvent(int place)
    {
        HidePrize();
        _showPrize = place;
        view.Table.ShowPrize(place, leagueManager.GetReward(place));
    }

    private void HidePrize()
    {
        if (_showPrize is { } place)
            view.Table.HidePrize(place);
        _showPrize = null;
    }

    private void NetworkReachabilityChanged(NetworkReachability reachability)
    {
        if (reachability == NetworkReachability.NotReachable && IsTabOpen)
            mainScreenView.ShowTab(MenuTabs.Profile);
    }
}
