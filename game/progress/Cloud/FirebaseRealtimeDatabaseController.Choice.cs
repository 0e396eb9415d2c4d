namespace Kestrune.Controllers;

/// <summary>The sign-in and the sign-out, and the question which save to keep.</summary>
public sealed partial class FirebaseRealtimeDatabaseController
{
    /// <summary>Lasts until it is clear which save goes on. An answer to an earlier, obsolete question is ignored.</summary>
    private Lifetime? _choice;

    /// <summary>The player does not want to be asked again before the next start.</summary>
    private bool _dismissed;

    private bool IsChoosing => _choice is { Ended: false };

    private bool IsMenuQuiet => popupManager.CanOpenPopup && gameSceneManager.GetCurrentScene() == GameScenes.Menu;

    private void SingIn(CompletedAuthentication signal) => LoadAllData();

    private void SingOut(LogOutAuthentication signal)
    {
        if (IsChoosing)
            SaveDataLoaded(false);
    }

    private async Task FindSave()
    {
        var choice = StartChoice();
        var copy = await sync.Upload(withLeague: true);
        if (choice.Ended)
            return;

        if (copy.Relation == SaveRelation.CloudIsNewer && sync.IsNewer(copy))
            await RequestForGetFirebaseRealtimeDatabase(choice, copy);
        else if (copy.Relation is SaveRelation.CloudIsNewer or SaveRelation.BothWerePlayed)
            AskWhichSave(choice, copy);
        else
            SaveDataLoaded(false);
    }

    private async Task AskWhenMenuIsQuiet()
    {
        var choice = StartChoice();
        while (await popupManager.WaitForTurn(() => IsMenuQuiet, choice.Token))
        {
            // Compared only now: the figures must be those of this moment, and there may be nothing left to choose between.
            var copy = await sync.Compare();
            if (choice.Ended)
                return;

            if (copy.Relation != SaveRelation.BothWerePlayed)
            {
                SaveDataLoaded(false);
                await ActOn(copy);
                return;
            }

            if (IsMenuQuiet)
            {
                AskWhichSave(choice, copy);
                return;
            }
        }
    }

    /// <summary>The question was open while the player was away: it comes again in the new menu, with new figures.</summary>
    private void AskAgain()
    {
        if (IsChoosing)
            frames.Run(AskWhenMenuIsQuiet);
    }

    private void AskWhichSave(Lifetime choice, CloudCopy copy)
    {
        popupManager.HideShopLoader();
        signalBus.Fire(new ShowIsNeedLoadDataPopupSignal
        {
            InTheCloud = copy.Save?.m_playerProgressData is { } record ? SaveSummary.Of(record, copy.Save.m_booksProgressDictionary ?? []) : null,
            OnTheDevice = SaveSummary.Of(progressManager.PlayerProgressData, progressManager.GetAllSavedBooks()),
            Callback = load =>
            {
                if (!choice.Ended)
                    frames.Run(() => IsloadPopupSignal(choice, copy, load));
            },
            CloseCallback = () =>
            {
                if (choice.Ended)
                    return;

                // Closed without an answer: both saves stay as they are.
                _dismissed = true;
                SaveDataLoaded(false);
            },
        });
    }

    private async Task IsloadPopupSignal(Lifetime choice, CloudCopy copy, bool load)
    {
        if (load)
        {
            await RequestForGetFirebaseRealtimeDatabase(choice, copy);
            return;
        }

        popupManager.ShowShopLoader();
        await sync.Upload(withLeague: true, replaces: true);
        if (!choice.Ended)
            SaveDataLoaded(false);
    }

    /// <summary>Replaces the progress while the menu stays open.</summary>
    private async Task RequestForGetFirebaseRealtimeDatabase(Lifetime choice, CloudCopy copy)
    {
        // Nothing may be earned now: it would be lost.
        var isLoaded = false;
        popupManager.LockEventSystem(true);
        try
        {
            isLoaded = await sync.Install(copy);
        }
        finally
        {
            popupManager.LockEventSystem(false);
            if (!choice.Ended)
                SaveDataLoaded(isLoaded);
        }
    }

    private Lifetime StartChoice()
    {
        _choice?.Dispose();
        _dismissed = false;
        return _choice = new();
    }

    private void SaveDataLoaded(bool isLoadDataServer)
    {
        _choice?.Dispose();
        signalBus.Fire(new LoadDataServer { IsUpdate = isLoadDataServer });
    }

    /// <summary>Uploads before a sign-out. False if the player dismissed the question which save to keep, which cancels the sign-out.</summary>
    private async Task<bool> SaveBeforeLogout()
    {
        var copy = await sync.Upload();
        if (copy.Relation == SaveRelation.BothWerePlayed)
        {
            popupManager.HideShopLoader();
            await AskWhenMenuIsQuiet();
            await frames.Until(() => !IsChoosing);
            if (_dismissed)
                return false;

            popupManager.ShowShopLoader();
            copy = await sync.Upload();
        }

        if (copy.Relation is SaveRelation.Unknown)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoCloudCopy });
        return true;
    }
}
