using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Stores the player's consent choice. Closing the popup without an answer changes nothing.</summary>
public sealed class ConsentPopupController(SignalBus signalBus, PopupManager popupManager, QuendraDidomi consent)
    : PopupController<ShowConsentPopupSignal, ConsentViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ConsentViewPopup view, ShowConsentPopupSignal signal)
    {
        view.ChoiceEvent += choice =>
        {
            consent.Choice = choice;
            view.Close();
        };
        view.CloseEvent += consent.OnHide;
        view.SetChoice(consent.Choice);
    }
}
