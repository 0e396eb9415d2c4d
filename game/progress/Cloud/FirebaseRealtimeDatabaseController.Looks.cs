namespace Kestrune.Controllers;

/// <summary>Finds out what was played on other devices, and goes on with it.</summary>
public sealed partial class FirebaseRealtimeDatabaseController
{
    /// <summary>The longest that a slow cloud holds up the start.</summary>
    private const double StartPatienceSeconds = 3;

    private const double SecondsBetweenUploads = 60;

    private Task<bool> _firstLook = Task.FromResult(true);
    private bool _isLooking;
    private bool _isTakingOver;

    /// <summary>The state of a cloud save that could not be loaded. It is not tried again.</summary>
    private string? _unusableState;

    /// <summary>Awaited before the menu opens, so that it shows at once what was played on another device. A slow cloud is not waited for.</summary>
    public Task WaitForFirstLook() => _firstLook.Within(StartPatienceSeconds, frames, false);

    private async Task<bool> LookAtStart()
    {
        // If the player's record was lost, the account has to be looked up first.
        if (await frames.Until(() => progressManager.IsProgressLoaded && authenticationController.IsLogin == authenticationController.GetUserId().Length > 0, _lifetime.Token))
            await ActOn(await sync.Compare());
        return true;
    }

    /// <summary>The player may leave the game open and go on at another computer, or come back from there.</summary>
    private async Task UploadRegularly()
    {
        while (await frames.Delay(SecondsBetweenUploads, _lifetime.Token))
            SaveAllData(false);
    }

    /// <summary>When the player turns from one computer to another, the other one's last upload may still be on its way.</summary>
    private async Task LookSoon()
    {
        if (await frames.Delay(SettleSeconds, _lifetime.Token))
            Look();
    }

    /// <summary>Also sends what was played here, unless the last upload was just now.</summary>
    private void Look() => frames.Run(async () =>
    {
        // While the cloud hangs, a queue of looks would hold up a sign-out.
        if (_isLooking)
            return;

        _isLooking = true;
        var copy = await (sync.IsDue ? sync.Upload() : sync.Compare());
        _isLooking = false;
        await ActOn(copy);
    });

    private async Task ActOn(CloudCopy copy)
    {
        if (copy.Relation == SaveRelation.CloudIsNewer && copy.States[^1] != _unusableState)
            await TakeOver(copy);
        else if (copy.Relation == SaveRelation.BothWerePlayed && !IsChoosing && !_dismissed)
            frames.Run(AskWhenMenuIsQuiet);
    }

    /// <summary>Goes on with what was played on another device, wherever the player is.</summary>
    private async Task TakeOver(CloudCopy copy)
    {
        // It can take long, if the window is minimised meanwhile, and more may have been played elsewhere since.
        if (_isTakingOver && !await frames.Until(() => !_isTakingOver, _lifetime.Token))
            return;

        _isTakingOver = true;
        try
        {
            // At the start there is nothing to close yet.
            if (gameSceneManager.GetActiveSceneCount() == 0)
                await Install(copy);

            // An advert ends with its reward, which would then count as played.
            else if (await popupManager.WaitForTurnOnTop(() => progressManager.IsProgressLoaded, _lifetime.Token) && sync.IsNewer(copy))
                await gameSceneManager.RestartSession(async () => signalBus.Fire(new LoadDataServer { IsUpdate = await Install(copy) }));
        }
        finally
        {
            _isTakingOver = false;
        }
    }

    private async Task<bool> Install(CloudCopy copy)
    {
        // Compared once more in the frame in which the progress is replaced: until then the game went on.
        if (!sync.IsNewer(copy))
            return false;

        copy.Save?.m_savePrefs?.KeepSettingsOfDevice();
        var isInstalled = await sync.Install(copy);
        if (!isInstalled)
            _unusableState = copy.States[^1];
        return isInstalled;
    }
}
