namespace Kestrune.Controllers;

/// <summary>The way from the love game back to the wheel. It lives for the whole run, because the scene's own objects end halfway through.</summary>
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
