namespace Kestrune.Manager;

/// <summary>Tells the player when a damaged save was restored from its spare copy, or was lost. Usually that is on the boot screen.</summary>
public sealed class SaveDamageNotice(SaveFiles files, ProgressManager progress, PopupManager popupManager, SignalBus signalBus, IFrames frames)
    : IInitializable
{
    public void Initialize() => frames.Run(Watch);

    private async Task Watch()
    {
        while (await popupManager.WaitForTurn(() => files.UntoldDamage != SaveDamage.None && progress.IsProgressLoaded))
        {
            var message = files.UntoldDamage == SaveDamage.Lost ? InfoMessageType.SaveLost : InfoMessageType.SaveRestored;
            files.UntoldDamage = SaveDamage.None;
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = message });
        }
    }
}
