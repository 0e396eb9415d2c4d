using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks now and then, at most once a run, and never in the first session.</summary>
public sealed class RateUsPopupController(
    SignalBus signalBus, PopupManager popupManager, LinksData linksData, ProgressManager progressManager, IDevice device, IFrames frames)
    : BasePopupController(signalBus, popupManager)
{
    private RateUsViewPopup? _viewPopup;
    private bool _popupShown;

    private static bool IsGoodMoment =>
        PreferencesManager.MatchScreenOpenCount == 2 || PreferencesManager.AppLaunchCount is 2 or 5 or 7 || PreferencesManager.AppLaunchCount is > 9 and var launches && launches % 10 == 0;

    public override void Initialize() => SignalBus.Subscribe<ShowRateUsPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        _popupShown = true;
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.CloseButtonTapEvent += _viewPopup.Close;
        _viewPopup.LikeButtonTapEvent += ViewPopupOnLikeButtonTapEvent;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.CloseButtonTapEvent -= _viewPopup.Close;
        _viewPopup.LikeButtonTapEvent -= ViewPopupOnLikeButtonTapEvent;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
    }

    private void ShowPopup(ShowRateUsPopupSignal signal)
    {
        if (_popupShown || !progressManager.FirstTutorialFinished || !IsGoodMoment)
            return;

        frames.Run(async () =>
        {
            if (await GetView<RateUsViewPopup>() is not null)
                ShowPopup(out _viewPopup);
        });
    }

    private void ViewPopupOnLikeButtonTapEvent()
    {
        device.OpenLink(linksData.GooglePlayLink);
        PreferencesManager.RateUsShown = true;
        _viewPopup!.Close();
    }
}
