namespace Kestrune.Controllers;

/// <summary>
/// Keeps the signed-in player's progress the same on all devices. It uploads what was played here, and takes over what was played elsewhere. If both
/// were played, the player chooses which save to keep; until then neither is changed.
/// </summary>
public sealed class FirebaseRealtimeDatabaseController(
    AuthenticationController authenticationController,
    ProgressManager progressManager,
    SignalBus signalBus,
    GameSceneManager gameSceneManager,
    ApplicationPauseManager applicationPauseManager,
    PopupManager popupManager,
    CheckNetworkReachability network,
    CloudSaves saves,
    CloudSync sync,
    IFrames frames) : IInitializable, ILateDisposable
{
    private const double SettleSeconds = 0.5;

    /// <summary>The longest that a slow cloud holds up the start.</summary>
    private const double StartPatienceSeconds = 3;

    private const double SecondsBetweenLooks = 180;

    private readonly Lifetime _lifetime = new();

    private Task<bool> _firstLook = Task.FromResult(true);

    /// <summary>Lasts until the player has decided between two saves. An answer to an earlier, obsolete question is ignored.</summary>
    private Lifetime? _choice;

    /// <summary>The player does not want to be asked again before the next start.</summary>
    private bool _dismissed;

    /// <summary>Another device's progress, while it waits until it can take the place of this one's.</summary>
    private CloudCopy? _newer;

    private bool IsChoosing => _choice is { Ended: false };

    private bool IsMenuQuiet => popupManager.CanOpenPopup && gameSceneManager.GetCurrentScene() == GameScenes.Menu;

    public void Initialize()
    {
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        applicationPauseManager.ApplicationQuit += ApplicationQuit;
        gameSceneManager.SceneLoadedEvent += LoadSceneEvent;
        gameSceneManager.SessionRestartEvent += AskAgain;
        network.NetworkReachabilityChanged += NetworkReachabilityChanged;
        authenticationController.BeforeLogoutEvent += SaveBeforeLogout;
        signalBus.Subscribe<CompletedAuthentication>(SingIn);
        signalBus.Subscribe<LogOutAuthentication>(SingOut);
        signalBus.Subscribe<OpenSettingsTab>(OnSaveDateEvent);
        signalBus.Subscribe<UpdateLeague>(OnUpdateLeagueEvent);
        frames.Run(() => _firstLook = LookAtStart());
        frames.Run(LookRegularly);
    }

    public void LateDispose()
    {
        _lifetime.Dispose();
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
        applicationPauseManager.ApplicationQuit -= ApplicationQuit;
        gameSceneManager.SceneLoadedEvent -= LoadSceneEvent;
        gameSceneManager.SessionRestartEvent -= AskAgain;
        network.NetworkReachabilityChanged -= NetworkReachabilityChanged;
        authenticationController.BeforeLogoutEvent -= SaveBeforeLogout;
        signalBus.Unsubscribe<CompletedAuthentication>(SingIn);
        signalBus.Unsubscribe<LogOutAuthentication>(SingOut);
        signalBus.Unsubscribe<OpenSettingsTab>(OnSaveDateEvent);
        signalBus.Unsubscribe<UpdateLeague>(OnUpdateLeagueEvent);
    }

    /// <summary>Whether the signed-in account has a save in the cloud.</summary>
    public async Task<CloudSaveState> IsExistSave() => await saves.Read(authenticationController.GetUserId()) switch
    {
        { Succeeded: false } => CloudSaveState.Unknown,
        { Value: null } => CloudSaveState.Absent,
        _ => CloudSaveState.Exists,
    };

    /// <summary>Awaited before the menu opens, so that it shows at once what was played on another device. A slow cloud is not waited for.</summary>
    public Task WaitForFirstLook() => _firstLook.Within(StartPatienceSeconds, frames, false);

    /// <summary>Uploads the progress, and optionally the league's roster.</summary>
    public void SaveAllData(bool isSaveStorege) => frames.Run(async () => await Follow(await sync.Upload(isSaveStorege)));

    /// <summary>Finds out which save goes on after a sign-in. Ends with one <see cref="LoadDataServer"/>.</summary>
    public void LoadAllData() => frames.Run(FindSave);

    /// <summary>Loads the cloud save without asking if it has more play time than the local one.</summary>
    public async Task WaitLoadAllData()
    {
        await frames.Until(() => progressManager is { Initialized: true, IsProgressLoaded: true });
        await frames.Delay(SettleSeconds);
        var copy = await sync.Compare();
        if (!IsNeedUpdate(copy) || IsChoosing)
            return;

        var choice = StartChoice();
        await Load(choice, copy);
    }

    /// <summary>Deletes the cloud copy and the account. False: that failed; the local progress is untouched and is uploaded again.</summary>
    public async Task<bool> DeleteUserData()
    {
        if (!authenticationController.IsLogin)
            return true;

        // An upload meanwhile would bring back what is being deleted.
        await sync.Stop();
        if (authenticationController.GetUserId() is { Length: > 0 } userId && await saves.Delete(userId))
            return true;

        // Part of the copy may be gone already.
        sync.Resume();
        SaveAllData(true);
        return false;
    }

    private static bool IsNeedUpdate(CloudCopy copy) => copy.Save?.m_savePrefs?.MinutesGameNow >= PreferencesAnalytics.TimeInGameNow;

    private async Task<bool> LookAtStart()
    {
        // If the player's record was lost, the account has to be looked up first.
        if (await frames.Until(() => progressManager.IsProgressLoaded && authenticationController.IsLogin == authenticationController.GetUserId().Length > 0, _lifetime.Token))
            await Follow(await sync.Compare());
        return true;
    }

    private async Task LookRegularly()
    {
        while (await frames.Delay(SecondsBetweenLooks, _lifetime.Token))
            Look();
    }

    /// <summary>Finds what was played on another device. Sends what was played here, unless the last upload was just now.</summary>
    private void Look() => frames.Run(async () => await Follow(await (sync.IsDue ? sync.Upload() : sync.Compare())));

    private async Task Follow(CloudCopy copy)
    {
        if (copy.Relation == SaveRelation.CloudIsNewer)
            await TakeOver(copy);
        else if (copy.Relation == SaveRelation.BothWerePlayed && !IsChoosing && !_dismissed)
            frames.Run(AskWhenMenuIsQuiet);
    }

    /// <summary>Goes on with what was played on another device, wherever the player is.</summary>
    private async Task TakeOver(CloudCopy copy)
    {
        // A later look may bring a save that is newer still.
        var isWaiting = _newer is not null;
        _newer = copy;
        if (isWaiting)
            return;

        try
        {
            // At the start there is nothing to close yet.
            if (gameSceneManager.GetActiveSceneCount() == 0)
                await Install();

            // An advert ends with its reward, which would then count as played.
            else if (await popupManager.WaitForTurnOnTop(() => progressManager.IsProgressLoaded, _lifetime.Token) && sync.IsNewer(_newer))
                await gameSceneManager.RestartSession(Install);
        }
        finally
        {
            _newer = null;
        }

        // Compared once more in the frame in which the progress is replaced: until then the game went on.
        async Task Install()
        {
            if (sync.IsNewer(_newer))
                await sync.Install(_newer);
        }
    }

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
            await Load(choice, copy);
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
                await Follow(copy);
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
            await Load(choice, copy);
            return;
        }

        popupManager.ShowShopLoader();
        await sync.Upload(withLeague: true, replaces: true);
        if (!choice.Ended)
            SaveDataLoaded(false);
    }

    /// <summary>Replaces the progress while the menu stays open.</summary>
    private async Task Load(Lifetime choice, CloudCopy copy)
    {
        // The waiting overlay would let taps through, and what they earn would be lost.
        popupManager.LockEventSystem(true);
        var isLoaded = await sync.Install(copy);
        popupManager.LockEventSystem(false);
        if (!choice.Ended)
            SaveDataLoaded(isLoaded);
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

    private void OnSaveDateEvent(OpenSettingsTab signal) => SaveAllData(false);

    private void ApplicationPauseEvent(bool isPause)
    {
        if (!isPause)
            Look();
        else if (sync.IsDue)
            SaveAllData(false);
    }

    /// <summary>Not throttled, so that the last minute of play reaches the cloud too.</summary>
    private void ApplicationQuit() => sync.UploadAtQuit();

    private void LoadSceneEvent()
    {
        if (gameSceneManager.GetCurrentScene() == GameScenes.Menu && sync.IsDue)
            SaveAllData(false);
    }

    private void NetworkReachabilityChanged(NetworkReachability reachability)
    {
        if (reachability != NetworkReachability.NotReachable)
            Look();
    }

    private void OnUpdateLeagueEvent(UpdateLeague signal)
    {
        if (signal.SaveBotsOnServer && sync.IsDue)
            SaveAllData(true);
    }
}
