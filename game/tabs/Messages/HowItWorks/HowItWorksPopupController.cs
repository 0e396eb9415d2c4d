using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Explains where chats come from to whoever looks for them and has none.</summary>
public sealed class HowItWorksPopupController(SignalBus signalBus, PopupManager popupManager) : BasePopupController(signalBus, popupManager)
{
    private HowItWorksViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowHowItWorksPopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.OkButtonTapEvent += ViewPopupOnOkButtonTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.OkButtonTapEvent -= ViewPopupOnOkButtonTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void GetPopup(ShowHowItWorksPopupSignal signal)
    {
        if (await GetView<HowItWorksViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnOkButtonTapEvent()
    {
        AnalyticsManager.MatchTutorialClose();
        _viewPopup!.Close();
    }

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
