using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Drives the totem's widget on the Profile tab, and the tutorial that leads to its first reward.</summary>
internal sealed class TotemTabController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    PopupManager popupManager,
    SignalBus signalBus,
    IFrames frames,
    IClock clock) : BaseTabController(mainScreenView.ProfileTab)
{
    private const double HandDelaySeconds = 0.5;

    private readonly ProfileTabView _view = mainScreenView.ProfileTab;

    /// <summary>Set while the tutorial runs.</summary>
    private CancellationTokenSource? _tutorial;

    public override void Initialize()
    {
        base.Initialize();
        signalBus.Subscribe<GetRewardTotemSignal>(_ => UpdateTotem());

        // The settings hide the widget, so its tutorial waits for the player to come back from them.
        signalBus.Subscribe<OpenSettingsTab>(_ => _tutorial?.Cancel());
        _view.OpenMainScreenEvent += UpdateTotem;
        _view.TotemCollectButtonEvent += CollectTotemPrize;
        _view.TotemInfoButtonEvent += OnInfoTotemClick;
        _view.TotemTimerEndEvent += () => frames.Run(async () =>
        {
            // The reward is only ready strictly after its time.
            if (await frames.Next(_view.Lifetime.Token))
                UpdateTotem();
        });
    }

    protected override void OnTabActivate() => UpdateTotem();

    protected override void OnTabDeactivate() => _tutorial?.Cancel();

    protected override void OnTabRefresh() => UpdateTotem();

    private void UpdateTotem() => SettingsTotem(isOpenPanel: IsTabOpen);

    private void SettingsTotem(bool isOpenPanel)
    {
        if (!isOpenPanel)
            return;

        // The first reward may be collected before the hand appears. A save that was just loaded may be past the tutorial too, or have no totem.
        if (!progressManager.IsShowTotem || progressManager.IsShowTotemTutorial)
            _tutorial?.Cancel();

        _view.SetShowTotem(progressManager.IsShowTotem);
        if (!progressManager.IsShowTotem || _tutorial is { IsCancellationRequested: false })
            return;

        _view.HideTotemInfo();
        if (progressManager.IsShowTotemTutorial)
            InitTotem();
        else if (_view.IsOnMainScreen)
            frames.Run(ShowTutorialTotem);
    }

    private void InitTotem() => _view.InitTotem(progressManager.IsGetPrizeTotem, progressManager.TimeRewardTotem, progressManager.LastOpenStageTotem);

    private void OnInfoTotemClick() => _view.ShowTotemInfo(TimeSpan.FromMinutes(gameDataManager.TotemBalanceData.GetTimeForOpen(progressManager.StageTotem)));

    private void CollectTotemPrize()
    {
        if (progressManager.IsGetPrizeTotem)
            signalBus.Fire<ShowTotemRewardsPopupSignal>();
        else
            InitTotem();
    }

    private async Task ShowTutorialTotem()
    {
        using var tutorial = _tutorial = new();
        using var blocker = _view.BeginTutorialTotem();

        // The first reward is ready at once, and looks it.
        _view.InitTotem(isRewardReady: true, clock.Utc(), clock.Utc());
        try
        {
            if (!await frames.Delay(HandDelaySeconds, tutorial.Token) || !await popupManager.WaitForTurn(() => _view.IsOnMainScreen, tutorial.Token)
                || !await _view.ShowTutorialTotem(isFirstStage: true, tutorial.Token) || !await popupManager.WaitForTurn(tutorial.Token))
            {
                return;
            }
        }
        finally
        {
            if (_tutorial == tutorial)
                _tutorial = null;
        }

        _view.DisableBlockRaycastaer();
        InitTotem();
        CollectTotemPrize();
    }
}
