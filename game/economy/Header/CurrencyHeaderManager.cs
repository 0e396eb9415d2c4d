using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>
/// The one header above all scenes and popups: a balance that counts up, the player's level after a gain of experience,
/// notices of trophies and of the league. It changes no balance: grant first, then tell it what to show.
/// </summary>
public sealed class CurrencyHeaderManager : IInitializable, ITickable, ILateDisposable
{
    private const double PanelSeconds = 0.5;

    /// <summary>On a date the level panel stands below the faces and above the speech.</summary>
    private const float DatePanelTop = 400;

    private const double TrophySeconds = 2.5;
    private const double LeagueSeconds = 2.25;

    /// <summary>Looking for controls in the place of a notice takes milliseconds, so it is not done in every frame.</summary>
    private const double PlaceSeconds = 0.25;

    /// <summary>How long a chat's news keeps the trophy notice waiting, which would cover the header.</summary>
    private const double NewsSeconds = 2;

    private readonly ProgressManager _progressManager;
    private readonly SignalBus _signalBus;
    private readonly PopupManager _popupManager;
    private readonly SwipeChecker _swipeChecker;
    private readonly ISceneLoader _sceneLoader;
    private readonly Stage _stage;
    private readonly IFrames _frames;
    private readonly CurrencyHeaderView _view = new();
    private readonly EdgePanel _currencyPanel;
    private readonly EdgePanel _trophyNotification;
    private readonly EdgePanel _leagueNotification;
    private readonly ExperienceFlight _flight = new();
    private Tween? _counting;
    private int _news;
    private TimeSpan _nextLook;

    /// <summary>The notice that is on the screen; the next one waits for its end.</summary>
    private Tween? _notice;

    /// <summary>The gain being presented. A newer one replaces it.</summary>
    private XpView? _shownGain;

    /// <summary>The view that presents that gain.</summary>
    private PlayerAvatarView? _gainView;

    public CurrencyHeaderManager(
        ProgressManager progressManager,
        SignalBus signalBus,
        PopupManager popupManager,
        SwipeChecker swipeChecker,
        ISceneLoader sceneLoader,
        Stage stage,
        IFrames frames)
    {
        (_swipeChecker, _sceneLoader) = (swipeChecker, sceneLoader);
        (_progressManager, _signalBus, _popupManager, _stage, _frames) = (progressManager, signalBus, popupManager, stage, frames);
        _currencyPanel = new(_view.CurrencyPanel, Vector2.UnitX, PanelSeconds, Easing.Default);
        _trophyNotification = new(_view.TrophyNotification, -Vector2.UnitY, PanelSeconds, Easing.OutQuint);
        _leagueNotification = new(_view.LeagueNotification, -Vector2.UnitY, PanelSeconds, Easing.OutQuint);
    }

    /// <summary>The trophy notice starts to slide in or out.</summary>
    public event Action? TrophyNoticeMovedEvent;

    public static CurrencyHeaderManager Instance => RunningGame.Get<CurrencyHeaderManager>();

    /// <summary>The target of flights to the balance.</summary>
    public Node Target => _view.CurrencyPanel.Target;

    public Node TargetIcon => _view.CurrencyPanel.Target;

    /// <summary>The parent for flights that end in the header. It is drawn above popups.</summary>
    public Container Flights => _view.Flights;

    /// <summary>Set by a screen with its own level view. Gains are then presented there, once no popup is open.</summary>
    public PlayerAvatarView? ScreenPlayerView { get; set; }

    public bool IsShowNotification => _notice is not null;

    /// <summary>Set while something other than a popup asks the player a question. The notices wait until it is gone.</summary>
    public bool HoldsNotices { get; set; }

    /// <summary>How far down the screen the trophy notice reaches once it has slid in; 0 while it is away or leaving.</summary>
    public float TrophyNoticeBottom { get; private set; }

    private bool IsRewardShown => _popupManager.Windows.Any(static popup => popup.HoldsNotices || popup.InnerPage is PrizeScreen);

    /// <summary>The love game has its lives and its time where the notices appear.</summary>
    private bool IsPlaceTaken => HoldsNotices || _sceneLoader.Top == GameScenes.LoveGame;

    public void Initialize()
    {
        _stage.Header.Add(_view);
        LayAbovePopups(true);
        _progressManager.PlayerGainExpEvent += ProgressManagerOnPlayerGainExpEvent;
        _view.TrophyNotification.CloseNotificationTapEvent += TrophyNotificationOnCloseNotificationTapEvent;
        _view.TrophyNotification.CollectNotificationTapEvent += id => _signalBus.Fire(new ShowTrophyPopupSignal { Id = id });
        _swipeChecker.SwipeUpEvent += _view.TrophyNotification.OnSwipeUp;
        _signalBus.Subscribe<ShowTrophyNotificationUpdateSignal>(ShowTrophyNotification);
        _signalBus.Subscribe<OverTakeLeagueSingal>(ShowLeagueNotification);
    }

    /// <summary>A trophy notice leaves when a reward or a screen with a control in its place has opened, and comes again afterwards.</summary>
    public void Tick()
    {
        if (TrophyNoticeBottom == 0 || (!HoldsNotices && !IsRewardShown && (!IsLookDue() || _view.IsTrophyNoticePlaceFree())))
            return;

        _notice?.Stop();
        HideNotificationPanel();
    }

    public void LateDispose()
    {
        _progressManager.PlayerGainExpEvent -= ProgressManagerOnPlayerGainExpEvent;
        _swipeChecker.SwipeUpEvent -= _view.TrophyNotification.OnSwipeUp;
        _view.Dispose();
    }

    public Tween ShowCurrencyPanel(CurrencyPanelPositions currencyPanelPosition)
    {
        var (top, isAbovePopups) = currencyPanelPosition switch
        {
            CurrencyPanelPositions.DailyWindow => (Sizes.HeaderTop, true),
            CurrencyPanelPositions.MatchTabWindow => (68, false),

            // Below the trophy notice, because a photo can bring both at once.
            CurrencyPanelPositions.TotemWindow => (92, true),
            _ => throw new ArgumentOutOfRangeException(nameof(currencyPanelPosition), currencyPanelPosition, "The header knows no such place."),
        };
        LayAbovePopups(isAbovePopups);
        _view.CurrencyPanel.Margin = _view.CurrencyPanel.Margin with { Top = top };
        _currencyPanel.Reset();
        return _currencyPanel.Show();
    }

    public Tween HideCurrencyPanel() => _currencyPanel.Hide().Then(() => LayAbovePopups(true));

    /// <summary>Hides the panel without its slide animation.</summary>
    public void ResetCurrencyPanel() => _currencyPanel.Reset();

    /// <summary>Sets the balance from before a grant, where <see cref="SetCurrencyCountAnimation"/> starts.</summary>
    public void SetCurrencyCount(Currency currencyType, int count)
    {
        _counting?.Stop();
        _view.CurrencyPanel.Currency = currencyType == Currency.EventPoints ? "eventCurrencyBig" : currencyType.ToString();
        _view.CurrencyPanel.Amount = $"{count}";
    }

    /// <summary>Counts from the number that it shows.</summary>
    public Tween SetCurrencyCountAnimation(int count)
    {
        _counting?.Stop();
        return _counting = _view.CurrencyPanel.AmountLabel.CountTo(count, Motion.Count);
    }

    /// <param name="progress">The share of the level, 0 to 1.</param>
    public void UpdatePlayerInfo(int level, float progress)
    {
        _view.PlayerView.SetPlayerInfo(level, progress);
        _view.SetGain(0);
    }

    /// <summary>Something arrives on the screen that the player wants to see. A trophy notice waits for it.</summary>
    public void GiveWayToNews() => _frames.Run(async () =>
    {
        _news++;
        await _frames.Delay(NewsSeconds);
        _news--;
    });

    public void SetAvatar(Sprite? avatar) => _view.PlayerView.SetPlayerAvatar(avatar);

    /// <param name="top">The panel's y; null for the usual one.</param>
    public Tween ShowPlayerPanel(float? top = null)
    {
        _view.PlacePlayerPanel(top);

        return _view.PlayerView.ShowPlayerAvatarPanel();
    }

    public Tween HidePLayerPanel() => _view.PlayerView.HidePlayerAvatarPanel();

    /// <summary>One star flies to the level, then the player's panel leaves.</summary>
    /// <param name="isClone">The badge stays where it is.</param>
    public async Task ShowFlyingAnimation2(XpView xpView, bool isClone)
    {
        await _view.PlayerView.ShowFlyingAnimation2(xpView, isClone, Flights);
        await HidePLayerPanel();
    }

    /// <summary>Presents a gain on the currency panel instead of the player panel.</summary>
    public async Task GetExpRightPanel(XpView xpView)
    {
        SetCurrencyCount(Currency.Exp, xpView.CurrentExpTotal);
        if (!await ShowCurrencyPanel(CurrencyPanelPositions.DailyWindow))
            return;

        _flight.Play(xpView, Target, Flights);
        if (await _frames.Delay(0.5) && await SetCurrencyCountAnimation(xpView.NextExpTotal) && await _frames.Delay(1.5))
            await HideCurrencyPanel();
    }

    public Tween ShowNotificationPanel()
    {
        // On its way it passes over the header's buttons.
        var slide = _trophyNotification.Show().Then(() => _view.TrophyNotification.TakesTaps = TrophyNoticeBottom > 0);
        TrophyNoticeBottom = _view.TrophyNotification.Margin.Top + _view.TrophyNotification.Size.Y;
        TrophyNoticeMovedEvent?.Invoke();
        return slide;
    }

    public Tween HideNotificationPanel()
    {
        TrophyNoticeBottom = 0;
        _view.TrophyNotification.TakesTaps = false;
        TrophyNoticeMovedEvent?.Invoke();
        return _trophyNotification.Hide();
    }

    public Tween ShowLeagueNotificationPanel() => _leagueNotification.Show();

    public Tween HideLeagueNotificationPanel() => _leagueNotification.Hide();

    private void ProgressManagerOnPlayerGainExpEvent(XpView gain) => _frames.Run(() => ShowGain(gain));

    private async Task ShowGain(XpView gain)
    {
        // A date covers the chat with its level view.
        var view = _progressManager.IsDateNow ? _view.PlayerView : ScreenPlayerView ?? _view.PlayerView;
        if (_shownGain is null || _gainView != view)
            view.SetPlayerInfo(gain, Localization.Get("loc_player_no_league"));
        else
            view.Continue(gain);
        (_shownGain, _gainView) = (gain, view);

        var usesPanel = view == _view.PlayerView;

        // The replaced gain may have left the panel on screen.
        if (!usesPanel && _view.PlayerPanel.Active)
            _ = HidePLayerPanel();
        await (usesPanel ? ShowInPanel(gain) : _frames.Until(() => !_popupManager.IsPopupOpened || view.Disposed));
        if (_shownGain == gain)
            await view.ExpGainAnimation();
        if (_shownGain != gain)
            return;

        _shownGain = null;
        if (usesPanel)
            await HidePLayerPanel();
        if (_shownGain is null)
            _progressManager.CheckLevelUpRewardsAvailable();
    }

    private Task<bool> ShowInPanel(XpView gain)
    {
        _view.SetGain(gain.Experience);
        _view.HasLeague = _signalBus.IsAnswered<ShowWaitNextLeaguePopupSignal>();
        SetAvatar(_progressManager.PlayerAvatarSprite);
        var arrival = ShowPlayerPanel(gain.PanelTop ?? (_progressManager.IsDateNow ? DatePanelTop : null));
        _view.PlayerView.ShowFlyingAnimation(Flights);
        return arrival.Task;
    }

    private void ShowTrophyNotification(ShowTrophyNotificationUpdateSignal signal) => ShowNotice(
        () => _view.TrophyNotification.InitTrophy(signal), ShowNotificationPanel, HideNotificationPanel, TrophySeconds,
        // Active: it is still on its way out of the last place.
        () => !IsRewardShown && _news == 0 && !_view.TrophyNotification.Active && IsLookDue() && _view.PlaceTrophyNotice());

    private bool IsLookDue()
    {
        if (_stage.Clock.RealTime < _nextLook)
            return false;

        _nextLook = _stage.Clock.RealTime + TimeSpan.FromSeconds(PlaceSeconds);
        return true;
    }

    private void ShowLeagueNotification(OverTakeLeagueSingal signal) => ShowNotice(
        () => _view.LeagueNotification.InitNotification(signal), ShowLeagueNotificationPanel, HideLeagueNotificationPanel, LeagueSeconds, () => !_progressManager.IsDateNow);

    /// <param name="fill">Called when the notice's turn has come, because the one before it uses the same view.</param>
    private void ShowNotice(Action fill, Func<Tween> show, Func<Tween> hide, double seconds, Func<bool> isWelcome) => _frames.Run(async () =>
    {
        var isOver = false;
        while (!isOver && await _frames.Until(() => !IsShowNotification && !IsPlaceTaken && isWelcome()))
        {
            fill();

            // Not as a step of the sequence, which would begin a frame later: by then the place may be taken.
            _ = show();
            _notice = _view.Sequence().Wait(PanelSeconds + seconds).Do(() => hide()).Wait(PanelSeconds).Play();
            isOver = await _notice;
            _notice = null;
        }
    });

    private void TrophyNotificationOnCloseNotificationTapEvent() => HideNotificationPanel();

    /// <summary>Moves the header's layer above or below the popups.</summary>
    private void LayAbovePopups(bool above)
    {
        _stage.Root.Add(_stage.Header, _stage.Root.IndexOf(_stage.Scenes) + 1);
        if (above)
            _stage.Root.Add(_stage.Header, _stage.Root.IndexOf(_stage.Popups));
    }
}
