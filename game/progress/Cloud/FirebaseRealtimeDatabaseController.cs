namespace Kestrune.Controllers;

/// <summary>
/// Keeps the signed-in player's progress the same on all devices. It uploads what was played here, and takes over what was played elsewhere. If both
/// were played, the player chooses which save to keep; until then neither is changed.
/// </summary>
public sealed partial class FirebaseRealtimeDatabaseController(
    AuthenticationController authenticationController,
    ProgressManager progressManager,
    SignalBus signalBus,
    GameSceneManager gameSceneManager,
    ApplicationPauseManager applicationPauseManager,
    PopupManager popupManager,
    CheckNetworkReachability network,
    CloudSaves saves,
    CloudSync sync,
    AutoSave autoSave,
    IClock clock,
    IFrames frames) : IInitializable, ILateDisposable
{
    private const double SettleSeconds = 0.5;

    /// <summary>The longest that a slow cloud holds up the start.</summary>
    private const double StartPatienceSeconds = 3;

    private static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromMinutes(3);

    /// <summary>After a rest this long, the player may have gone to another computer.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(10);

    private readonly Lifetime _lifetime = new();

    private Task<bool> _firstLook = Task.FromResult(true);

    private TimeSpan _lastLook;
    private bool _isTakingOver;

    public void Initialize()
    {
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        applicationPauseManager.ApplicationFocusEvent += ApplicationFocusEvent;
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
        applicationPauseManager.ApplicationFocusEvent -= ApplicationFocusEvent;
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
        while (await frames.Delay(Rest.TotalSeconds, _lifetime.Token))
        {
            var hasStoppedPlaying = sync.IsDue && autoSave.LastChange > _lastLook && clock.GameTime - autoSave.LastChange > Rest;
            if (hasStoppedPlaying || clock.GameTime - _lastLook > TimeBetweenLooks)
                Look();
        }
    }

    /// <summary>Finds what was played on another device. Sends what was played here, unless the last upload was just now.</summary>
    private void Look()
    {
        _lastLook = clock.GameTime;
        frames.Run(async () => await Follow(await (sync.IsDue ? sync.Upload() : sync.Compare())));
    }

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
        // It can take long, if the window is minimised meanwhile, and more may have been played elsewhere since.
        if (_isTakingOver && !await frames.Until(() => !_isTakingOver, _lifetime.Token))
            return;

        _isTakingOver = true;
        try
        {
            // At the start there is nothing to close yet.
            if (gameSceneManager.GetActiveSceneCount() == 0)
                await Install();

            // An advert ends with its reward, which would then count as played.
            else if (await popupManager.WaitForTurnOnTop(() => progressManager.IsProgressLoaded, _lifetime.Token) && sync.IsNewer(copy))
                await gameSceneManager.RestartSession(Install);
        }
        finally
        {
            _isTakingOver = false;
        }

        // Compared once more in the frame in which the progress is replaced: until then the game went on.
        async Task Install()
        {
            if (!sync.IsNewer(copy))
                return;

            copy.Save?.m_savePrefs?.KeepSettingsOfDevice();
            await sync.Install(copy);
        }
    }

    private void OnSaveDateEvent(OpenSettingsTab signal) => SaveAllData(false);

    private void ApplicationPauseEvent(bool isPause)
    {
        if (!isPause)
            Look();
        else if (sync.IsDue)
            frames.Run(() => sync.Upload());
    }

    /// <summary>The player may have another computer beside this one.</summary>
    private void ApplicationFocusEvent(bool hasFocus) => frames.Run(hasFocus ? LookSoon : () => sync.Upload());

    /// <summary>The other computer's last upload may be on its way.</summary>
    private async Task LookSoon()
    {
        if (await frames.Delay(SettleSeconds, _lifetime.Token))
            Look();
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
