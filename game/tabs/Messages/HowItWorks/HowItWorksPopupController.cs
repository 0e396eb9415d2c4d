using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Explains where chats come from to whoever looks for them and has none.</summary>
public sealed class HowItWorksPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowHowItWorksPopupSignal, HowItWorksViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(HowItWorksViewPopup view, ShowHowItWorksPopupSignal signal) => view.OkButtonTapEvent += () =>
    {
        AnalyticsManager.MatchTutorialClose();
        view.Close();
    };
}
