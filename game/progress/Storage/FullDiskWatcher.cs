namespace Kestrune.Manager;

/// <summary>Retries failed writes. If the disk is full or the progress keeps failing to be saved, the player is told once not to close the game yet.</summary>
public sealed class FullDiskWatcher(
    FileWriter writer,
    AutoSave autoSave,
    GameSceneManager sceneManager,
    PopupManager popupManager,
    SignalBus signalBus,
    GameEnvironment environment,
    IFrames frames) : IInitializable
{
    private const double SecondsBetweenTries = 5;

    /// <summary>As of the last look: during a retry, the writer forgets that it is behind.</summary>
    private bool _isInTrouble;

    public void Initialize() => frames.Run(Watch);

    private async Task Watch()
    {
        while (await frames.RealDelay(SecondsBetweenTries))
        {
            if (!writer.IsBehind && !autoSave.IsFailing)
            {
                _isInTrouble = false;
                continue;
            }

            if (!_isInTrouble && (writer.IsDiskFull || writer.KeepsFailing || autoSave.IsFailing))
            {
                _isInTrouble = true;
                var message = writer.IsDiskFull ? InfoMessageType.DiskFull : writer.IsForbidden ? InfoMessageType.ReadOnly : InfoMessageType.CannotSave;
                frames.Run(() => TellPlayer(message));
            }

            writer.Retry();
        }
    }

    private async Task TellPlayer(InfoMessageType message)
    {
        // The write may have succeeded by the time the popup gets its turn.
        if (await popupManager.WaitForTurn(() => sceneManager.GetCurrentScene() != GameScenes.Other) && _isInTrouble)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = message, Detail = environment.DataFolder });
    }
}
