/*
 * Records that the opening was announced, fills the notice with the pair and makes its button lead
 * to the bar.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class JuiceUnlockPopupController(SignalBus signalBus, PopupManager popupManager, JuiceBarOffer juiceBar)
    : PopupController<ShowJuiceUnlockedPopupSignal, UnlockJuiceViewPopup>(signalBus, popupManager)
{
    /// <summary>The preference that says the player knows the bar is open.</summary>
    public const string BarUnlockedKey = "bar_unlocked";

    protected override void Prepare(UnlockJuiceViewPopup view, ShowJuiceUnlockedPopupSignal signal)
    {
        // Written while the popup is prepared, so it holds even if the player leaves by the cross.
        PreferencesWrapper.SetInt(BarUnlockedKey, 1);
        // Without a pair the body text stays empty too, since InitCards writes it.
        if (juiceBar.FindPair() is var (left, right))
            view.InitCards(left, right);
        view.ContinueButtonTapEvent += () =>
        {
            SignalBus.Fire<ShowJuiceBarPopupSignal>();
            view.Close();
        };
    }
}
