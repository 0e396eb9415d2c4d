using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows the rating prompt on certain launches, at most once a run, and never in the first session.</summary>
public sealed class RateUsPopupController(
    SignalBus signalBus, PopupManager popupManager, LinksData linksData, ProgressManager progressManager, IDevice device)
    : PopupController<ShowRateUsPopupSignal, RateUsViewPopup>(signalBus, popupManager)
{
    private bool _popupShown;

    private static bool IsGoodMoment =>
        PreferencesManager.MatchScreenOpenCount == 2 || PreferencesManager.AppLaunchCount is 2 or 5 or 7 || PreferencesManager.AppLaunchCount is > 9 and var launches && launches % 10 == 0;

    /// <summary>Does nothing unless the prompt is due and a store page is configured.</summary>
    public void ShowPopup()
    {
        if (!_popupShown && linksData.GooglePlayLink.Length > 0 && progressManager.FirstTutorialFinished && IsGoodMoment)
            base.OnSignal(new());
    }

    protected override void OnSignal(ShowRateUsPopupSignal signal) => ShowPopup();

    protected override void Prepare(RateUsViewPopup view, ShowRateUsPopupSignal signal)
    {
        _popupShown = true;
        view.CloseButtonTapEvent += view.Close;
        view.LikeButtonTapEvent += () =>
        {
            device.OpenLink(linksData.GooglePlayLink);
            PreferencesManager.RateUsShown = true;
            view.Close();
        };
    }
}
