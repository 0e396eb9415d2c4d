using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Keeps what the player decides to share. Whoever closes the question leaves everything as it was.</summary>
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
