using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Explains matches and chats when the Messages tab is opened without any.</summary>
public sealed class HowItWorksPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowHowItWorksPopupSignal, HowItWorksViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(HowItWorksViewPopup view, ShowHowItWorksPopupSignal signal) => view.OkButtonTapEvent += () => ViewPopupOnOkButtonTapEvent(view);

    private static void ViewPopupOnOkButtonTapEvent(HowItWorksViewPopup view)
    {
        AnalyticsManager.MatchTutorialClose();
        view.Close();
    }
}
