using Kestrune.Views.Popups;

namespace Kestrune.Manager;

/// <summary>
/// Runs the weekly league. This file holds its clock and its status, and follows the game's events;
/// the table, the bots' scores, the overtakes and a week's start and end have a file each.
/// </summary>
public sealed partial class LeagueManager(
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    CheckNetworkReachability network,
    PopupManager popupManager,
    SignalBus signalBus,
    GameSceneManager gameSceneManager,
    ApplicationPauseManager applicationPauseManager,
    QuendraService quendraService,
    IClock clock,
    IFrames frames,
    Random random) : IInitializable, ILateDisposable
{
    private const double StartDelaySeconds = 0.5;

    private readonly Lifetime _lifetime = new();

    public DateTime FinishLeagueTime => progressManager.StartLeagueTime.AddHours(Settings.LongTime);

    /// <summary>Negative if the week has ended but the status has not been updated yet.</summary>
    public TimeSpan TimeToFinish => Status is StatusLeague.Finish or StatusLeague.WaitRewards ? TimeSpan.Zero : FinishLeagueTime - GetServerTime();

    private LeagueData Settings => gameDataManager.LeagueData;

    private StatusLeague Status => progressManager.StatusLeague;

    private bool IsWeekRunning => Status is StatusLeague.Play or StatusLeague.PlayOffline;

    private bool IsWaitingForWeek => Status is StatusLeague.WaitStart or StatusLeague.WaitStartNewLeague;

    private bool IsOnline => network.IsNetworkAvailable && IsPresentTime();

    public void Initialize() => frames.Run(async () =>
    {
        if (!await frames.Until(() => progressManager.Initialized, _lifetime.Token))
            return;

        Subsribe();
        await Init();
        if (await WaitForClock())
            _sessionStart = GetServerTime();
    });

    public void LateDispose()
    {
        StopLoops();
        _lifetime.Dispose();
    }

    /// <summary>In UTC; <see cref="DateTime.MinValue"/> while the server's time is unknown.</summary>
    public DateTime GetServerTime() => quendraService.ServerTime is var seconds and not 0 ? DateTime.UnixEpoch.AddSeconds(seconds) : DateTime.MinValue;

    public bool IsPresentTime() => GetServerTime() != DateTime.MinValue;

    public void SetStatus(StatusLeague status)
    {
        if (status == Status)
            return;

        progressManager.StatusLeague = status;
        signalBus.Fire<UpdateStatusLeague>();
    }

    /// <summary>Brings the status in line with the player's level, the network and the clock.</summary>
    public void CheckStatusLeague()
    {
        // A cloud save is being installed and may be incomplete.
        if (!progressManager.IsProgressLoaded)
            return;

        if (!progressManager.isOpenLeague)
        {
            SetStatus(StatusLeague.NotAvailable);
            return;
        }

        if (Status == StatusLeague.NotAvailable)
            WaitForWeek();

        if (IsWeekRunning)
        {
            GetCurrentPlayers();
            if (!IsOnline)
                SetStatus(StatusLeague.PlayOffline);
            else if (!IsFinishLeague())
                SetStatus(StatusLeague.Play);
        }
        else if (IsOnline && IsWaitingForWeek)
        {
            StartNewLeague();
        }
        else if (IsOnline && Status == StatusLeague.WaitRewards)
        {
            GetCurrentPlayers();
        }
    }

    /// <summary>If the week is over, also applies the bots' missing daily gains.</summary>
    public bool IsFinishLeague()
    {
        var now = GetServerTime();
        var isOver = Status == StatusLeague.WaitRewards
            || (Status is StatusLeague.Play or StatusLeague.Finish && IsPresentTime()
                && (now >= FinishLeagueTime || now.StartOfWeek(Settings.DayStart) != progressManager.StartLeagueTime));
        if (!isOver || !network.IsNetworkAvailable || !IsInitPlayers())
            return false;

        // An announced result stands, however late the player collects the prize.
        if (Status == StatusLeague.Play)
            CalculateUpdateDays();
        return true;
    }

    /// <summary>Asks for the result popup if the week is over.</summary>
    public void CheckFinishLeague()
    {
        if (progressManager.IsLeagueWeekPaid || !IsFinishLeague())
            return;

        _cancellationToken?.Cancel();
        SetStatus(StatusLeague.Finish);
        signalBus.Fire<ShowFinishLeaguePopupSignal>();
    }

    private void Subsribe()
    {
        popupManager.PopupOpenEvent += PopupOpenEvent;
        progressManager.PlayerGainExpEvent += UpdateCountLightsUser;
        progressManager.SelectPlayerNameEvent += SelectPlayerNameEvent;
        progressManager.PlayerLevelUpEvent += PlayerLevelUpEvent;
        progressManager.ProgressLoadedEvent += DropTable;
        network.NetworkReachabilityChanged += NetworkReachabilityChanged;
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        signalBus.Subscribe<LoadDataServer>(LoadData);
        signalBus.Subscribe<CompletedAuthentication>(SingIn);
        _lifetime.OnEnd(() =>
        {
            popupManager.PopupOpenEvent -= PopupOpenEvent;
            progressManager.PlayerGainExpEvent -= UpdateCountLightsUser;
            progressManager.SelectPlayerNameEvent -= SelectPlayerNameEvent;
            progressManager.PlayerLevelUpEvent -= PlayerLevelUpEvent;
            progressManager.ProgressLoadedEvent -= DropTable;
            network.NetworkReachabilityChanged -= NetworkReachabilityChanged;
            applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
            gameSceneManager.SceneLoadedEvent -= LoadSceneEvent;
            signalBus.Unsubscribe<LoadDataServer>(LoadData);
            signalBus.Unsubscribe<CompletedAuthentication>(SingIn);
        });
    }

    private async Task Init()
    {
        if (!await frames.Until(() => progressManager.LoadLeagueData, _lifetime.Token) || !await frames.Delay(StartDelaySeconds, _lifetime.Token))
            return;

        // The game was closed between the payment and the end of its animation.
        FinishPaidWeek();
        CheckStatusLeague();
        if (Status == StatusLeague.NotAvailable)
            return;

        if (IsWaitingForWeek)
        {
            StartNewLeague();
            return;
        }

        GetCurrentPlayers();
        RestartScoreLoop();
        if (gameSceneManager.GetCurrentScene() == GameScenes.Menu)
            ResumeOvertake();
        else
            gameSceneManager.SceneLoadedEvent += LoadSceneEvent;
    }

    private void LoadSceneEvent()
    {
        gameSceneManager.SceneLoadedEvent -= LoadSceneEvent;
        ResumeOvertake();
    }

    private void PopupOpenEvent(Type viewType)
    {
        switch (popupManager.GetCurrentPopupView())
        {
            case FinishLeagueViewPopup:
                _cancellationToken?.Cancel();
                SetStatus(StatusLeague.WaitRewards);
                break;
            case RewardViewPopup rewardView:
                rewardView.CloseEvent += PopupCloseRewardEvent;
                break;
        }
    }

    /// <summary>Only the reward view's own close counts. If it is closed unpaid, the tab offers the result again.</summary>
    private void PopupCloseRewardEvent() => FinishPaidWeek();

    private void SelectPlayerNameEvent(string name) => UpdateUser();

    private void PlayerLevelUpEvent()
    {
        if (!progressManager.isOpenLeague || Status != StatusLeague.NotAvailable)
            return;

        SetStatus(StatusLeague.WaitStart);
        StartNewLeague();
    }

    private void NetworkReachabilityChanged(NetworkReachability reachability) => frames.Run(async () =>
    {
        if (!progressManager.Initialized)
            return;

        if (reachability == NetworkReachability.NotReachable)
            CheckStatusLeague();
        if (!await WaitForClock())
            return;

        if (Status != StatusLeague.NotAvailable)
            RestartScoreLoop();
        CheckStatusLeague();
    });

    private void ApplicationPauseEvent(bool isPause)
    {
        if (isPause)
            return;

        if (Status == StatusLeague.Play)
            ResumeOvertake();
        else if (IsWaitingForWeek)
            CheckStatusLeague();
    }

    /// <summary>The save may be replaced now. <see cref="LoadData"/> starts the loops again.</summary>
    private void SingIn() => StopLoops();

    private void LoadData(LoadDataServer signal)
    {
        if (signal.IsUpdate)
        {
            FinishPaidWeek();
            CheckStatusLeague();
            if (Status == StatusLeague.NotAvailable)
                progressManager.ResetLeagueBots();
        }

        // Restart the loops even if the local save was kept, because signing in has stopped them.
        if (IsWeekRunning || Status == StatusLeague.WaitRewards)
        {
            GetCurrentPlayers();
            UpdateCountLightsUser(null);
            RestartScoreLoop();
        }
        else if (IsWaitingForWeek)
        {
            StartNewLeague();
        }
    }

    private void WaitForWeek() => SetStatus(progressManager.CountLeagueBegun > 0 ? StatusLeague.WaitStartNewLeague : StatusLeague.WaitStart);

    private Task<bool> WaitForClock() => frames.Until(IsPresentTime, _lifetime.Token);

    private void StopLoops()
    {
        _cancellationToken?.Cancel();
        _cancellationTokenOvertake?.Cancel();
    }

    private int Draw(MinMaxNumber range) => random.Next(range.Min, range.Max + 1);
}
