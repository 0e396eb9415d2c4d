using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Shows the waiting overlay before an interstitial. The signal's action runs exactly once, when the overlay begins to close, or at once
/// if it cannot open; but not when the session restarts, because the scene that wanted to go on is gone.
/// </summary>
public sealed class LoadingAdsController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowLoadingAdsPopupSignal, LoadingAdsViewPopup>(signalBus, popupManager), ISubscribable, IUnsubscribable
{
    public void Subscribe() => SignalBus.Subscribe<HideLoadingAdsPopupSignal>(ClosePopup);

    public void Unsubscribe() => SignalBus.Unsubscribe<HideLoadingAdsPopupSignal>(ClosePopup);

    protected override async void OnSignal(ShowLoadingAdsPopupSignal signal)
    {
        if (!await Show(signal))
            signal.NextAction?.Invoke();
    }

    protected override void Prepare(LoadingAdsViewPopup view, ShowLoadingAdsPopupSignal signal)
    {
        SubscribePopup(view);
        view.DismissEvent += () => signal.NextAction?.Invoke();
    }

    private void ClosePopup() => OpenView?.Close();
}
