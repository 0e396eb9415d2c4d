namespace Kestrune.Manager;

/// <summary>Retries failed writes. If the disk is full or a write keeps failing, the player is told once not to close the game yet.</summary>
public sealed class FullDiskWatcher(
    FileWriter writer,
    GameSceneManager sceneManager,
    PopupManager popupManager,
    SignalBus signalBus,
    IFrames frames) : IInitializable
{
    private const double SecondsBetweenTries = 5;

    public void Initialize() => frames.Run(Watch);

    private async Task Watch()
    {
        var isTold = false;
        while (await frames.RealDelay(SecondsBetweenTries))
        {
            if (!writer.IsBehind)
            {
                isTold = false;
                continue;
            }

            if (!isTold && (writer.IsDiskFull || writer.KeepsFailing))
            {
                isTold = true;
                frames.Run(TellPlayer);
            }

            writer.Retry();
        }
    }

    private async Task TellPlayer()
    {
        // The write may have succeeded by the time the popup gets its turn.
        if (await popupManager.WaitForTurn(() => sceneManager.GetCurrentScene() != GameScenes.Other) && writer.IsBehind)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = writer.IsDiskFull ? InfoMessageType.DiskFull : InfoMessageType.CannotSave });
    }
}
