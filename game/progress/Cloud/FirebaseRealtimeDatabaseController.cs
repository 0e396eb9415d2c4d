namespace Kestrune.Controllers;

/// <summary>
/// Syncs the signed-in player's progress with the cloud. If the cloud holds a conflicting save, the player chooses which to keep; until then neither
/// is changed.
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
    CloudUploader uploader,
    CloudLoader loader,
    IClock clock,
    IFrames frames) : IInitializable, ILateDisposable
{
    private const double SettleSeconds = 0.5;

    /// <summary>Lasts until the player has decided between two saves. An answer to an earlier, obsolete question is ignored.</summary>
    private Lifetime? _choice;

    /// <summary>The player does not want to be asked again before the next start.</summary>
    private bool _dismissed;

    private bool IsChoosing => _choice is { Ended: false };

    public void Initialize()
    {
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        applicationPauseManager.ApplicationQuit += ApplicationQuit;
        gameSceneManager.SceneLoadedEvent += LoadSceneEvent;
        network.NetworkReachabilityChanged += NetworkReachabilityChanged;
        authenticationController.BeforeLogoutEvent += SaveBeforeLogout;
        signalBus.Subscribe<CompletedAuthentication>(SingIn);
        signalBus.Subscribe<LogOutAuthentication>(SingOut);
        signalBus.Subscribe<OpenSettingsTab>(OnSaveDateEvent);
        signalBus.Subscribe<UpdateLeague>(OnUpdateLeagueEvent);
    }

    public void LateDispose()
    {
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
        applicationPauseManager.ApplicationQuit -= ApplicationQuit;
        gameSceneManager.SceneLoadedEvent -= LoadSceneEvent;
        network.NetworkReachabilityChanged -= NetworkReachabilityChanged;
        authenticationController.BeforeLogoutEvent -= SaveBeforeLogout;
        signalBus.Unsubscribe<CompletedAuthentication>(SingIn);
        signalBus.Unsubscribe<LogOutAuthentication>(SingOut);
        signalBus.Unsubscribe<OpenSettingsTab>(OnSaveDateEvent);
        signalBus.Unsubscribe<UpdateLeague>(OnUpdateLeagueEvent);
    }

    /// <summary>Whether the signed-in account has a save in the cloud.</summary>
    public async Task<CloudSaveState> IsExistSave() => await loader.GetSaveTime() switch
    {
        null => CloudSaveState.Unknown,
        CloudLoader.NoSave => CloudSaveState.Absent,
        _ => CloudSaveState.Exists,
    };

    /// <summary>Uploads the progress, and optionally the league's roster.</summary>
    public void SaveAllData(bool isSaveStorege) => frames.Run(async () =>
    {
        if (await uploader.Upload(isSaveStorege) == UploadResult.Refused)
            await CheckForOtherSave();
    });

    /// <summary>Lets the player decide about the save in the cloud, if there is one. Ends with one <see cref="LoadDataServer"/>.</summary>
    public void LoadAllData() => frames.Run(FindSave);

    /// <summary>Loads the cloud save without asking if it has more play time than the local one.</summary>
    public async Task WaitLoadAllData()
    {
        await frames.Until(() => progressManager is { Initialized: true, IsProgressLoaded: true });
        await frames.Delay(SettleSeconds);
        if (!await IsNeedUpdate() || IsChoosing)
            return;

        var choice = StartChoice();
        var isLoaded = await loader.RequestForGetFirebaseRealtimeDatabase();
        if (!choice.Ended)
            SaveDataLoaded(isLoaded);
    }

    /// <summary>Deletes the cloud copy and the account. False: that failed; the local progress is untouched and is uploaded again.</summary>
    public async Task<bool> DeleteUserData()
    {
        if (!authenticationController.IsLogin)
            return true;

        // An upload meanwhile would bring back what is being deleted.
        await uploader.Stop();
        if (authenticationController.GetUserId() is { Length: > 0 } userId && await saves.Delete(userId))
            return true;

        // Part of the copy may be gone already.
        uploader.Resume();
        SaveAllData(true);
        return false;
    }

    private async Task<bool> IsNeedUpdate() => await loader.GetSaveTime() >= PreferencesAnalytics.TimeInGameNow;

    private void SingIn(CompletedAuthentication signal) => LoadAllData();

    private void SingOut(LogOutAuthentication signal)
    {
        if (IsChoosing)
            SaveDataLoaded(false);
    }

    private async Task FindSave()
    {
        var choice = StartChoice();
        if (await uploader.Upload(withLeague: true) == UploadResult.Refused)
            AskWhichSave(choice, await loader.Peek());
        else if (!choice.Ended)
            SaveDataLoaded(false);
    }

    /// <summary>Looks for an unresolved conflict or a save from another device, and prompts the player when the menu is idle.</summary>
    private async Task CheckForOtherSave()
    {
        if (IsChoosing || _dismissed || authenticationController.GetUserId().Length == 0)
            return;

        // Another check may have opened the prompt during the read.
        if (await uploader.IsRefused() && !IsChoosing)
            await AskWhenMenuIsQuiet();
    }

    private async Task AskWhenMenuIsQuiet()
    {
        var choice = StartChoice();
        var cloud = await loader.Peek();
        if (await HasRewardMadeThemEqual(cloud, choice.Token))
        {
            choice.Dispose();
            return;
        }

        if (await WaitForMenu(choice.Token))
            AskWhichSave(choice, cloud);
    }

    /// <summary>
    /// If the other device has collected today's reward, this one's comes before the question: then there may be nothing left to choose between.
    /// </summary>
    private async Task<bool> HasRewardMadeThemEqual(SaveDataServer? cloud, CancellationToken stop)
    {
        if (!progressManager.FirstTutorialFinished || !(cloud?.m_playerProgressData?.LastDailyDateTime > clock.Utc()))
            return false;

        // The menu offers the reward within its first frames. With a slow cloud, it may have been collected already.
        return await WaitForMenu(stop) && await frames.Delay(SettleSeconds, stop) && await WaitForMenu(stop) && !await uploader.IsRefused();
    }

    private Task<bool> WaitForMenu(CancellationToken stop) => popupManager.WaitForTurn(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu, stop);

    private void AskWhichSave(Lifetime choice, SaveDataServer? cloud)
    {
        if (choice.Ended)
            return;

        popupManager.HideShopLoader();
        signalBus.Fire(new ShowIsNeedLoadDataPopupSignal
        {
            InTheCloud = cloud?.m_playerProgressData is { } record ? SaveSummary.Of(record, cloud.m_booksProgressDictionary ?? []) : null,
            OnTheDevice = SaveSummary.Of(progressManager.PlayerProgressData, progressManager.GetAllSavedBooks()),
            Callback = load =>
            {
                if (!choice.Ended)
                    frames.Run(() => IsloadPopupSignal(choice, load));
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

    private async Task IsloadPopupSignal(Lifetime choice, bool load)
    {
        popupManager.ShowShopLoader();
        var isLoaded = false;
        if (load)
            isLoaded = await loader.RequestForGetFirebaseRealtimeDatabase();
        else
            await uploader.Upload(withLeague: true, overwrite: true);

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

    /// <summary>Uploads before a sign-out. False if the player dismissed the conflict prompt, which cancels the sign-out.</summary>
    private async Task<bool> SaveBeforeLogout()
    {
        var result = await uploader.Upload(withLeague: false);
        var hasCopy = result == UploadResult.Sent;
        if (result == UploadResult.Refused)
        {
            popupManager.HideShopLoader();
            await AskWhenMenuIsQuiet();
            await frames.Until(() => !IsChoosing);
            if (_dismissed)
                return false;

            popupManager.ShowShopLoader();
            hasCopy = await saves.Read(authenticationController.GetUserId()) is { Value: { } json } && await saves.IsAgreed(json);
        }

        if (!hasCopy)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoCloudCopy });
        return true;
    }

    private void OnSaveDateEvent(OpenSettingsTab signal) => SaveAllData(false);

    private void ApplicationPauseEvent(bool isPause)
    {
        if (isPause && uploader.IsDue)
            SaveAllData(false);
    }

    /// <summary>Not throttled, so that the last minute of play reaches the cloud too.</summary>
    private void ApplicationQuit() => uploader.UploadAtQuit();

    private void LoadSceneEvent()
    {
        if (gameSceneManager.GetCurrentScene() != GameScenes.Menu)
            return;

        frames.Run(CheckForOtherSave);
        if (uploader.IsDue)
            SaveAllData(false);
    }

    private void NetworkReachabilityChanged(NetworkReachability reachability)
    {
        if (reachability != NetworkReachability.NotReachable)
            frames.Run(CheckForOtherSave);
    }

    private void OnUpdateLeagueEvent(UpdateLeague signal)
    {
        if (signal.SaveBotsOnServer && uploader.IsDue)
            SaveAllData(true);
    }
}
