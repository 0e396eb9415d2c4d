namespace Kestrune.Controllers;

/// <summary>Finds out what was played on other devices, and goes on with it.</summary>
public sealed partial class FirebaseRealtimeDatabaseController
{
    /// <summary>The longest that a slow cloud holds up the start.</summary>
    private const double StartPatienceSeconds = 3;

    private static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromMinutes(3);

    /// <summary>After a rest this long, the player may have gone to another computer.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(10);

    private Task<bool> _firstLook = Task.FromResult(true);
    private TimeSpan _lastLook;

    /// <summary>The last look that has also sent what was played here.</summary>
    private TimeSpan _lastUpload;

    private int _unansweredLooks;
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

    private async Task LookRegularly()
    {
        while (await frames.Delay(Rest.TotalSeconds, _lifetime.Token))
        {
            var hasStoppedPlaying = sync.IsDue && autoSave.LastChange > _lastUpload && clock.GameTime - autoSave.LastChange > Rest;
            if (hasStoppedPlaying || clock.GameTime - _lastLook > TimeBetweenLooks)
                Look();
        }
    }

    /// <summary>When the player turns from one computer to another, the other one's last upload may still be on its way.</summary>
    private async Task LookSoon()
    {
        if (await frames.Delay(SettleSeconds, _lifetime.Token))
            Look();
    }

    /// <summary>Also sends what was played here, unless the last upload was just now.</summary>
    private void Look()
    {
        // While the cloud hangs, one waiting look is enough. A long queue of them would hold up a sign-out.
        if (_unansweredLooks > 1)
            return;

        _lastLook = clock.GameTime;
        if (sync.IsDue)
            _lastUpload = _lastLook;
        frames.Run(async () =>
        {
            _unansweredLooks++;
            var copy = await (sync.IsDue ? sync.Upload() : sync.Compare());
            _unansweredLooks--;
            await ActOn(copy);
        });
    }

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
