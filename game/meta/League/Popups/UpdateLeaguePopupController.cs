using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Previews the player's next league. The change itself is made after the prize, which still belongs to the old one.</summary>
public sealed class UpdateLeaguePopupController(
    SignalBus signalBus, PopupManager popupManager, LeagueManager leagueManager, GameDataManager gameDataManager, ProgressManager progressManager)
    : PopupController<ShowUpdateLeaguePopupSignal, UpdateLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(UpdateLeagueViewPopup view, ShowUpdateLeaguePopupSignal signal)
    {
        var played = LeagueLook.Of(progressManager.CurrentLeague, gameDataManager);
        if (leagueManager.IsLeagueUpdate(out var next))
            view.InitPopup(played, LeagueLook.Of(next, gameDataManager));
        else
            view.InitPopup(played);

        view.CollectButtonTapEvent += () =>
        {
            SignalBus.Fire<ShowRewardsPopupSignal>();
            view.Close();
        };
    }
}
