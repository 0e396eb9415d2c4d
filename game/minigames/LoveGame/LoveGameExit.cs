namespace Kestrune.Controllers;

/// <summary>Returns from the love game to the wheel. It is in the project scope, because the scene's scope is disposed halfway through.</summary>
public sealed class LoveGameExit(SignalBus signalBus, PopupManager popupManager, GameSceneManager gameSceneManager)
{
    public async Task ReturnToWheel()
    {
        popupManager.ShowSceneLoader();
        try
        {
            await gameSceneManager.LoadScene("MainScene");
            signalBus.Fire(new ShowWheelPopupSignal());
        }
        finally
        {
            await popupManager.HideSceneLoader();
        }
    }
}
