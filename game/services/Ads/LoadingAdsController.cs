using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Shows the waiting overlay before an interstitial. The signal's action runs exactly once: when the overlay begins to close, or at once
/// if it cannot open.
/// </summary>
public sealed class LoadingAdsController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowLoadingAdsPopupSignal, LoadingAdsViewPopup>(signalBus, popupManager), ISubscribable, IUnsubscribable
{
    private LoadingAdsViewPopup? _viewPopup;
    private Action? _closeAction;

    public void Subscribe() => SignalBus.Subscribe<HideLoadingAdsPopupSignal>(ClosePopup);

    public void Unsubscribe() => SignalBus.Unsubscribe<HideLoadingAdsPopupSignal>(ClosePopup);

    protected override async void OnSignal(ShowLoadingAdsPopupSignal signal)
    {
        if (!await Show(signal))
            signal.NextAction?.Invoke();
    }

    protected override void Prepare(LoadingAdsViewPopup view, ShowLoadingAdsPopupSignal signal)
    {
        (_viewPopup, _closeAction) = (view, signal.NextAction);
        SubscribePopup(view);
        view.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    private void ClosePopup() => _viewPopup?.Close();

    private void ViewPopupOnRequestCloseEvent()
    {
        var action = _closeAction;
        (_viewPopup, _closeAction) = (null, null);
        action?.Invoke();
    }
}
