using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Puts the banner of the player's tier on the profile card. A tap on it leads to the league.</summary>
public sealed class ProfileLeagueController(
    MainScreenView mainScreenView,
    ProfileTabController profileTabController,
    ProgressManager progressManager,
    GameDataManager gameDataManager) : BaseTabController(mainScreenView.ProfileTab)
{
    private readonly ProfileLeagueView _view = new();

    public override void Initialize()
    {
        base.Initialize();
        mainScreenView.ProfileTab.InitLeague(_view);
        _view.ClickEvent += profileTabController.ProfileTabViewOnTournamentsButtonTapEvent;
    }

    protected override void OnTabActivate() => _view.Show(LeagueLook.Of(progressManager.CurrentLeague, gameDataManager));

    protected override void OnTabRefresh() => OnTabActivate();
}
