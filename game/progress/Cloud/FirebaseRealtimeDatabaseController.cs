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
    PlayerPresence player,
    Input input,
    CheckNetworkReachability network,
    CloudSaves saves,
    CloudSync sync,
    IFrames frames) : IInitializable, ILateDisposable
{
    private const double SettleSeconds = 0.5;

    private readonly Lifetime _lifetime = new();

    public void Initialize()
    {
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        applicationPauseManager.ApplicationFocusEvent += ApplicationFocusEvent;
        applicationPauseManager.ApplicationQuit += ApplicationQuit;
        gameSceneManager.SceneLoadedEvent += LoadSceneEvent;
        gameSceneManager.SceneUnloadedEvent += UnloadSceneEvent;
        gameSceneManager.BeforeNewMenu = GoOnFromOtherDevices;
        input.ReturnEvent += Look;
        input.OnlyWakes = () => _found is not null && !IsAsking && !player.IsHere && !popupManager.IsScreenBusy;
        network.NetworkReachabilityChanged += NetworkReachabilityChanged;
        authenticationController.BeforeLogoutEvent += SaveBeforeLogout;
        signalBus.Subscribe<CompletedAuthentication>(SingIn);
        signalBus.Subscribe<LogOutAuthentication>(SingOut);
        signalBus.Subscribe<OpenSettingsTab>(OnSaveDateEvent);
        signalBus.Subscribe<UpdateLeague>(OnUpdateLeagueEvent);
        frames.Run(() => _firstLook = LookAtStart());
        frames.Run(UploadRegularly);
        frames.Run(ActOnFound);
    }

    public void LateDispose()
    {
        _lifetime.Dispose();
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
        applicationPauseManager.ApplicationFocusEvent -= ApplicationFocusEvent;
        applicationPauseManager.ApplicationQuit -= ApplicationQuit;
        gameSceneManager.SceneLoadedEvent -= LoadSceneEvent;
        gameSceneManager.SceneUnloadedEvent -= UnloadSceneEvent;
        gameSceneManager.BeforeNewMenu = null;
        input.ReturnEvent -= Look;
        input.OnlyWakes = null;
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

    /// <summary>Uploads the progress, and optionally the league's roster.</summary>
    public void SaveAllData(bool isSaveStorege) => frames.Run(async () => await ActOn(await sync.Upload(isSaveStorege)));

    /// <summary>Finds out which save goes on after a sign-in. Ends with one <see cref="LoadDataServer"/>.</summary>
    public void LoadAllData() => frames.Run(FindSave);

    /// <summary>Loads the cloud save without asking if it has more play time than the local one.</summary>
    public async Task WaitLoadAllData()
    {
        await frames.Until(() => progressManager is { Initialized: true, IsProgressLoaded: true });
        await frames.Delay(SettleSeconds);
        var copy = await sync.Compare();
        if (IsNeedUpdate(copy) && !IsChoosing)
            await RequestForGetFirebaseRealtimeDatabase(copy);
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

    private static bool IsNeedUpdate(CloudCopy copy) => GetSaveTime(copy) >= PreferencesAnalytics.TimeInGameNow;

    /// <summary>The play time of the cloud save in minutes, or -1 if it holds nothing that this device lacks.</summary>
    private static float GetSaveTime(CloudCopy copy) => copy.Save?.m_savePrefs?.MinutesGameNow ?? -1;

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

    /// <summary>Not throttled, so that the last minute of play reaches the cloud too.</summary>
    private void ApplicationQuit() => sync.UploadAtQuit();

    private void LoadSceneEvent()
    {
        if (gameSceneManager.GetCurrentScene() == GameScenes.Menu && sync.IsDue)
            SaveAllData(false);
    }

    /// <summary>A chat or a date is over, and the player may leave the computer here.</summary>
    private void UnloadSceneEvent() => SaveAllData(false);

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
