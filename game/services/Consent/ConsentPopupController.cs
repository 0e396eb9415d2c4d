using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Keeps what the player decides to share. Whoever closes the question leaves everything as it was.</summary>
public sealed class ConsentPopupController(SignalBus signalBus, PopupManager popupManager, QuendraDidomi consent)
    : BasePopupController(signalBus, popupManager)
{
    private ConsentViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowConsentPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.SetChoice(consent.Choice);
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ChoiceEvent += ViewPopupOnChoiceEvent;
        _viewPopup.CloseEvent += ViewPopupOnCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ChoiceEvent -= ViewPopupOnChoiceEvent;
        _viewPopup.CloseEvent -= ViewPopupOnCloseEvent;
    }

    private async void ShowPopup(ShowConsentPopupSignal signal)
    {
        if (await GetView<ConsentViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnChoiceEvent(ConsentChoice choice)
    {
        consent.Choice = choice;
        _viewPopup!.Close();
    }

    private void ViewPopupOnCloseEvent()
    {
        Unsubscribe();
        consent.OnHideNotice();
    }
}
