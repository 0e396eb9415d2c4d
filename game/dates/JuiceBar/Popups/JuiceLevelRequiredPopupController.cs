/*
 * Fills the level notice from its signal and makes the button lead to the messages tab.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class JuiceLevelRequiredPopupController(SignalBus signalBus, PopupManager popupManager, MainScreenView mainScreenView)
    : PopupController<ShowJuiceLevelUpReqPopupSignal, LevelRequiredJuiceViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(LevelRequiredJuiceViewPopup view, ShowJuiceLevelUpReqPopupSignal signal)
    {
        // Both profiles must be present; otherwise the cards stay unfilled, while the level text
        // is still set.
        if (signal is { ProfileDataLeft: { } left, ProfileDataRight: { } right })
            view.InitCards(left, right);
        view.SetLevelReq(signal.LevelReq);
        view.ContinueButtonTapEvent += () =>
        {
            // CloseAll also takes away the bar under this notice, which leaves the chosen tab in
            // view.
            mainScreenView.ShowTab(MenuTabs.Messages);
            PopupManager.CloseAll();
        };
    }
}
