using Kestrune.Views;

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

    private TotemView? _totemItem;

    /// <summary>Set while the tutorial runs.</summary>
    private CancellationTokenSource? _tutorial;

    public override void Initialize()
    {
        base.Initialize();
        signalBus.Subscribe<GetRewardTotemSignal>(_ => UpdateTotem());

        // The settings hide the widget, so its tutorial waits for the player to come back from them.
        signalBus.Subscribe<OpenSettingsTab>(_ => _tutorial?.Cancel());
        mainScreenView.ProfileTab.OpenMainScreenEvent += UpdateTotem;
    }

    protected override void OnTabActivate() => UpdateTotem();

    protected override void OnTabDeactivate() => _tutorial?.Cancel();

    protected override void OnTabRefresh()
    {
        // A save that was just loaded may be past the tutorial, or have no totem.
        if (!progressManager.IsShowTotem || progressManager.IsShowTotemTutorial)
            _tutorial?.Cancel();
        UpdateTotem();
    }

    private void UpdateTotem()
    {
        mainScreenView.ProfileTab.SetShowTotem(progressManager.IsShowTotem);
        _totemItem?.Active = progressManager.IsShowTotem;
        if (!progressManager.IsShowTotem || !IsTabOpen || _tutorial is { IsCancellationRequested: false })
            return;

        var totem = _totemItem ??= AddWidget();
        if (progressManager.IsShowTotemTutorial)
            InitTotem(totem);
        else if (mainScreenView.ProfileTab.IsOnMainScreen)
            frames.Run(() => ShowTutorialTotem(totem));
    }

    private void InitTotem(TotemView totem) => totem.Init(progressManager.IsGetPrizeTotem, progressManager.TimeRewardTotem, progressManager.LastOpenStageTotem);

    private TotemView AddWidget()
    {
        var totem = new TotemView();
        totem.CollectButtonEvent += CollectTotemPrize;
        totem.TimerEndEvent += () => frames.Run(async () =>
        {
            // The reward is only ready strictly after its time.
            if (await frames.Next(totem.Lifetime.Token))
                UpdateTotem();
        });
        totem.InfoButtonEvent += () => totem.ShowInfoText(TimeSpan.FromMinutes(gameDataManager.TotemBalanceData.GetTimeForOpen(progressManager.StageTotem)));
        mainScreenView.ProfileTab.AddSection(totem);
        return totem;
    }

    private void CollectTotemPrize()
    {
        if (progressManager.IsGetPrizeTotem)
            signalBus.Fire<ShowTotemRewardsPopupSignal>();
        else if (_totemItem is { } totem)
            InitTotem(totem);
    }

    private async Task ShowTutorialTotem(TotemView totem)
    {
        using var tutorial = _tutorial = new();
        using var hand = new HandTutorialTotemView();
        mainScreenView.Add(hand);
        totem.Init(isCompleted: false, clock.Utc(), clock.Utc());
        try
        {
            if (!await LeadToCollectButton(totem, hand, tutorial.Token))
                return;
        }
        finally
        {
            if (_tutorial == tutorial)
                _tutorial = null;
        }

        hand.DisableBlockRaycastaer();
        InitTotem(totem);
        CollectTotemPrize();
    }

    private async Task<bool> LeadToCollectButton(TotemView totem, HandTutorialTotemView hand, CancellationToken stop)
    {
        if (!await frames.Delay(HandDelaySeconds, stop) || !await popupManager.WaitForTurn(stop)
            || !await hand.ShowHand(totem.GetTotemTransform(), totem, isShowBack: true, stop)
            || !await totem.UnLockTotem(stop) || !await popupManager.WaitForTurn(stop))
        {
            return false;
        }

        signalBus.Fire<ShowTotemPopupSignal>();
        return await popupManager.WaitForTurn(stop)
            && await hand.ShowHand(totem.GetCollectButtonTransform(), totem, isShowBack: false, stop)
            && await popupManager.WaitForTurn(stop);
    }
}
