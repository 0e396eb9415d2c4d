namespace Kestrune.Extensions;

public static class PopupHelper
{
    /// <summary>Says why nothing happens.</summary>
    public static void ShowNoInternetPopup(this SignalBus signalBus) =>
        signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoInternet });
}
