using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Covers the moment before an interstitial, and lets the sender of the signal go on when the cover closes.
/// Every sender goes on once, whatever becomes of the cover.
/// </summary>
public sealed class LoadingAdsController(SignalBus signalBus, PopupManager popupManager) : BasePopupController(signalBus, popupManager)
{
    private LoadingAdsViewPopup? _viewPopup;
    private Action? _closeAction;
    private bool _isLoading;
    private bool _hasToHide;

    public override void Initialize()
    {
        SignalBus.Subscribe<ShowLoadingAdsPopupSignal>(ShowPopup);
        SignalBus.Subscribe<HideLoadingAdsPopupSignal>(ClosePopup);
    }

    protected override void Subscribe() => _viewPopup!.RequestCloseEvent += ViewPopupOnRequestCloseEvent;

    protected override void Unsubscribe() => _viewPopup!.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;

    private async void ShowPopup(ShowLoadingAdsPopupSignal signal)
    {
        if (_isLoading || _viewPopup is not null)
        {
            signal.NextAction?.Invoke();
            return;
        }

        (_isLoading, _hasToHide) = (true, false);
        _viewPopup = await GetView<LoadingAdsViewPopup>();
        _isLoading = false;
        if (_viewPopup is null)
        {
            signal.NextAction?.Invoke();
            return;
        }

        _closeAction = signal.NextAction;
        Subscribe();
        _viewPopup.ShowPopup(instant: false);
        if (_hasToHide)
            _viewPopup.Close();
    }

    private void ClosePopup(HideLoadingAdsPopupSignal signal)
    {
        _hasToHide = true;
        _viewPopup?.Close();
    }

    private void ViewPopupOnRequestCloseEvent()
    {
        Unsubscribe();
        _viewPopup = null;
        var next = _closeAction;
        _closeAction = null;
        next?.Invoke();
    }
}
