using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Answers whoever asks where the videos have gone.</summary>
public sealed class NoAdsPopupController(SignalBus signalBus, PopupManager popupManager) : BasePopupController(signalBus, popupManager)
{
    private NoAdsViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowNoAdsPopupSignal>(ShopPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ButtonTapEvent += _viewPopup.Close;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ButtonTapEvent -= _viewPopup.Close;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
    }

    private async void ShopPopup(ShowNoAdsPopupSignal signal)
    {
        if (await GetView<NoAdsViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }
}
