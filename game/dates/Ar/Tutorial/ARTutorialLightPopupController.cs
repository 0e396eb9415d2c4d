/*
 * Shows the light hint for a configured time and then completes its step. Prepare starts the bar
 * and a wait tied to the popup's lifetime, and the end of that wait runs the callback and closes
 * the popup.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class ARTutorialLightPopupController(SignalBus signalBus, PopupManager popupManager, VipParams vipParams, IFrames frames)
    : PopupController<ShowARTutorialLightViewPopupSignal, ARTutorialLightViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ARTutorialLightViewPopup view, ShowARTutorialLightViewPopupSignal signal)
    {
        // The same setting times the wait, so the bar fills as the popup ends.
        view.ShowTime(vipParams.ARShowTutorialLightWarningSec);
        frames.Run(() => WaitTimerEnd(view, signal));
    }

    private async Task WaitTimerEnd(ARTutorialLightViewPopup view, ShowARTutorialLightViewPopupSignal signal)
    {
        // The callback also runs when another popup closes this one, because the tutorial waits for it.
        await frames.Delay(vipParams.ARShowTutorialLightWarningSec, view.Lifetime.Token);
        signal.Callback?.Invoke();
        view.Close();
    }
}
