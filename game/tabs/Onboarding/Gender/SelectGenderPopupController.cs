using Kestrune.Controllers.Popups;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers;

/// <summary>Asks for the player's own gender alone. Whom the player meets stays as it was.</summary>
public sealed class SelectGenderPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : BasePopupController(signalBus, popupManager)
{
    private SelectGenderViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowSelectGenderPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
        _viewPopup.ShowAnimation();
    }

    protected override void Subscribe()
    {
        _viewPopup!.SelectMaleTapEvent += ViewPopupOnSelectMaleTapEvent;
        _viewPopup.SelectFemaleTapEvent += ViewPopupOnSelectFemaleTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.SelectMaleTapEvent -= ViewPopupOnSelectMaleTapEvent;
        _viewPopup.SelectFemaleTapEvent -= ViewPopupOnSelectFemaleTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void ShowPopup(ShowSelectGenderPopupSignal signal)
    {
        if (await GetView<SelectGenderViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnSelectMaleTapEvent() => Select(Genders.Male, option: 0);

    private void ViewPopupOnSelectFemaleTapEvent() => Select(Genders.Female, option: 1);

    private void Select(Genders gender, int option)
    {
        progressManager.SetGender(gender, option);
        _viewPopup!.Close();
    }

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
