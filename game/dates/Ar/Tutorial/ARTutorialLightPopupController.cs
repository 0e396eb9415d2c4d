using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class ARTutorialLightPopupController(SignalBus signalBus, PopupManager popupManager, VipParams vipParams, IFrames frames)
    : PopupController<ShowARTutorialLightViewPopupSignal, ARTutorialLightViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ARTutorialLightViewPopup view, ShowARTutorialLightViewPopupSignal signal) => frames.Run(async () =>
    {
        // Also when another popup closes this one: the tutorial waits for the callback.
        view.ShowTime(vipParams.ARShowTutorialLightWarningSec);
        await frames.Delay(vipParams.ARShowTutorialLightWarningSec, view.Lifetime.Token);
        signal.Callback?.Invoke();
        view.Close();
    });
}
