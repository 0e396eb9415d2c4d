using Kestrune.Views.Popups;

namespace Kestrune.Controllers;

/// <summary>The sign-in and the sign-out, and the question which save to keep.</summary>
public sealed partial class FirebaseRealtimeDatabaseController
{
    /// <summary>Lasts until it is clear which save goes on. An answer to an earlier, obsolete question is ignored.</summary>
    private Lifetime? _choice;

    /// <summary>The player does not want to be asked again before the next start.</summary>
    private bool _dismissed;

    private bool IsChoosing => _choice is { Ended: false };

    /// <summary>Also true while an answered question is leaving the screen.</summary>
    private bool IsAsking => popupManager.Contains<ShowIsNeedLoadDataViewPopup>();

    private void SingIn(CompletedAuthentication signal) => LoadAllData();

    private void SingOut(LogOutAuthentication signal)
    {
        _found = null;
        if (IsChoosing)
            SaveDataLoaded(false);
    }

    private async Task FindSave()
    {
        var choice = StartChoice();
        var copy = await sync.Upload(withLeague: true);
        if (!choice.Ended)
            await Choose(copy);
    }

    /// <summary>Lets the player choose if there is anything to choose.</summary>
    private async Task Choose(CloudCopy copy)
    {
        popupManager.HideShopLoader();
        if (copy.Relation == SaveRelation.Unknown)
            SaveDataLoaded(false);
        else
            await ActOn(copy);
    }

    private void AskWhichSave(CloudCopy copy)
    {
        var choice = IsChoosing ? _choice! : StartChoice();

        // Otherwise the player would go on typing behind the question.
        input.Focus = null;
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

    /// <param name="copy">The cloud save that the player was asked about.</param>
    private async Task IsloadPopupSignal(Lifetime choice, CloudCopy copy, bool load)
    {
        popupManager.ShowShopLoader();
        var present = load
            ? await sync.Compare().Within(PatienceSeconds, frames, new(SaveRelation.Unknown))
            : await sync.Upload(withLeague: true, givenUp: copy);
        if (choice.Ended)
            return;

        // More was played elsewhere while the question was open. The answer did not give that up.
        var isObsolete = present.Relation is SaveRelation.CloudIsNewer or SaveRelation.BothWerePlayed && present.State != copy.State;
        if (isObsolete)
            await Choose(present);
        else if (load)
            await RequestForGetFirebaseRealtimeDatabase(copy);
        else
            SaveDataLoaded(false);
    }

    /// <summary>Puts the account's save in the place of this device's. On the title screen there is nothing to close yet.</summary>
    private async Task RequestForGetFirebaseRealtimeDatabase(CloudCopy copy)
    {
        var isLoaded = false;
        if (gameSceneManager.GetActiveSceneCount() == 0)
            await Load();
        else
            await gameSceneManager.RestartSession(Load);
        SaveDataLoaded(isLoaded);

        async Task Load()
        {
            isLoaded = await sync.Install(copy);

            // Otherwise the new menu's first upload would pass for the end of the choice.
            _choice?.Dispose();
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
        _found = null;
        signalBus.Fire(new LoadDataServer { IsUpdate = isLoadDataServer });
    }

    /// <summary>Uploads before a sign-out. False if the player dismissed the question which save to keep, which cancels the sign-out.</summary>
    private async Task<bool> SaveBeforeLogout()
    {
        var copy = await sync.Upload();
        if (copy.Relation == SaveRelation.BothWerePlayed)
        {
            StartChoice();
            await Choose(copy);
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
