using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Covers the moment before an interstitial, and lets the sender of the signal go on when the cover closes.
/// Every sender goes on once, whatever becomes of the cover.
/// </summary>
public sealed class LoadingAdsController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowLoadingAdsPopupSignal, LoadingAdsViewPopup>(signalBus, popupManager)
{
    private LoadingAdsViewPopup? _viewPopup;

    public override void Initialize()
    {
        base.Initialize();
        SignalBus.Subscribe<HideLoadingAdsPopupSignal>(_ => ClosePopup());
    }

    public void ClosePopup() => _viewPopup?.Close();

    protected override async void OnSignal(ShowLoadingAdsPopupSignal signal)
    {
        if (!await Show(signal))
            signal.NextAction?.Invoke();
    }

    protected override void Prepare(LoadingAdsViewPopup view, ShowLoadingAdsPopupSignal signal)
    {
        _viewPopup = view;
        view.RequestCloseEvent += () =>
        {
            _viewPopup = null;
            signal.NextAction?.Invoke();
        };
    }
}
