namespace Kestrune.Controllers;

/// <summary>Finds out what was played on other devices, and goes on with it.</summary>
public sealed partial class FirebaseRealtimeDatabaseController
{
    /// <summary>The longest that a slow cloud holds up the menu.</summary>
    private const double PatienceSeconds = 3;

    private const double SecondsBetweenUploads = 60;

    private Task<bool> _firstLook = Task.FromResult(true);
    private bool _isLooking;

    /// <summary>What the last look has found, until <see cref="ActOnFound"/> has taken it over or the player has chosen.</summary>
    private CloudCopy? _found;

    /// <summary>The state of a cloud save that could not be loaded. It is not tried again.</summary>
    private string? _unusableState;

    /// <summary>Awaited before the menu opens, so that it shows at once what was played on another device. A slow cloud is not waited for.</summary>
    public Task WaitForFirstLook() => _firstLook.Within(PatienceSeconds, frames, false);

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

    /// <summary>Keeps what a look has found for <see cref="ActOnFound"/>. At the start and behind the curtain there is nothing to interrupt.</summary>
    private async Task ActOn(CloudCopy copy)
    {
        if (copy.Relation == SaveRelation.Unknown)
            return;

        _found = null;
        var isNewer = copy.Relation == SaveRelation.CloudIsNewer && copy.State != _unusableState;
        if (isNewer && gameSceneManager.GetActiveSceneCount() == 0 && !IsChoosing)
            await Install(copy);
        else if (isNewer || (copy.Relation == SaveRelation.BothWerePlayed && !_dismissed))
            _found = copy;
        else if (IsChoosing && !IsAsking)
            SaveDataLoaded(false);
    }

    /// <summary>Interrupts the game for what was found, wherever the player is. Then waits for the next find.</summary>
    private async Task ActOnFound()
    {
        // An advert ends with its reward, which would then count as played.
        if (!await popupManager.WaitForTurnOnTop(() => _found is { } copy && IsTimeFor(copy), _lifetime.Token))
            return;

        try
        {
            var copy = _found!;
            if (copy.Relation == SaveRelation.BothWerePlayed)
            {
                // Not forgotten yet: if another screen closes the question, it comes again.
                AskWhichSave(copy);
            }
            else if (!sync.IsNewer(copy))
            {
                _found = null;
                Look();
            }
            else if (IsChoosing)
            {
                await RequestForGetFirebaseRealtimeDatabase(copy);
            }
            else
            {
                await gameSceneManager.RestartSession();
            }
        }
        catch
        {
            // The next look finds it again.
            _found = null;
            throw;
        }
        finally
        {
            frames.Run(ActOnFound);
        }
    }

    /// <summary>
    /// After a sign-in or an answer, somebody is waiting. Otherwise the question comes only when the player has just given a sign, because its figures grow old.
    /// Another save is also taken over when nobody is there. While that is unknown, the game waits for the next sign.
    /// </summary>
    private bool IsTimeFor(CloudCopy copy) => progressManager.IsProgressLoaded && !IsAsking
        && (IsChoosing || (gameSceneManager.GetActiveSceneCount() > 0 && (player.IsHere || (player.IsAway && copy.Relation == SaveRelation.CloudIsNewer))));

    /// <summary>
    /// Runs when the session restarts, with no scene open. If nobody is there, the curtain then stays down: a menu collects and counts by itself, and the player may
    /// be doing the same on the other device. Meanwhile, each new save is installed as it comes.
    /// </summary>
    private async Task GoOnFromOtherDevices()
    {
        var (record, isWatched, lastSign) = (progressManager.PlayerProgressData, player.IsHere, player.LastSign);
        if (_found is { } copy)
            await ActOn(copy);
        await LookBeforeMenu();
        if (record == progressManager.PlayerProgressData)
            return;

        // The player may have come back while the cloud was asked.
        if (!isWatched && player.LastSign == lastSign)
        {
            popupManager.ShowCurtain(Localization.Get("loc_played_elsewhere"));
            await frames.Until(() => player.LastSign > lastSign);
            popupManager.ShowSceneLoader();

            // The last save may be a minute old.
            await LookBeforeMenu();
        }

        signalBus.Fire(new LoadDataServer { IsUpdate = true });
    }

    private async Task LookBeforeMenu()
    {
        await LookAtStart().Within(PatienceSeconds, frames, false);
        await frames.Until(() => progressManager.IsProgressLoaded);
    }

    private async Task<bool> Install(CloudCopy copy)
    {
        // Compared once more in the frame in which the progress is replaced: until then the game went on.
        if (!sync.IsNewer(copy))
            return false;

        copy.Save?.m_savePrefs?.KeepSettingsOfDevice();
        var isInstalled = await sync.Install(copy);
        if (!isInstalled)
            _unusableState = copy.State;
        return isInstalled;
    }
}
