/*
 * Fires the no-internet signal without setting a callback, so the caller gets no answer.
 */
namespace Kestrune.Extensions;

public static class PopupHelper
{
    /// <summary>Shows the "no internet" message.</summary>
    public static void ShowNoInternetPopup(this SignalBus signalBus) =>
        signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoInternet });
}
