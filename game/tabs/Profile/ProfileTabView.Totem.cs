namespace Kestrune.Views.Tabs;

/// <summary>The totem's widget on the Profile tab, and the hand of its tutorial.</summary>
public sealed partial class ProfileTabView
{
    private TotemView? _totemItem;
    private HandTutorialTotemView? _handTutorialTotem;

    public event Action? TotemCollectButtonEvent;

    public event Action? TotemInfoButtonEvent;

    public event Action? TotemTimerEndEvent;

    /// <summary>Built on first use: a new player has no totem.</summary>
    private TotemView TotemItem => _totemItem ??= AddTotem();

    /// <summary>The totem takes the place of the two balances.</summary>
    public void SetShowTotem(bool show) => (_totemSlot.Active, _currencyItem.Active) = (show, !show);

    /// <summary>Ignored while the tab is hidden.</summary>
    public void InitTotem(bool isRewardReady, DateTime finishTime, DateTime startTime)
    {
        if (Active)
            TotemItem.Init(isRewardReady, finishTime, startTime);
    }

    public void ShowTotemInfo(TimeSpan time) => TotemItem.ShowInfoText(time);

    public void HideTotemInfo() => _totemItem?.HideInfo();

    /// <summary>Lays the tutorial's hand over the menu, until the result is disposed.</summary>
    public IDisposable BeginTutorialTotem()
    {
        Parent!.Add(_handTutorialTotem = new());
        return _handTutorialTotem;
    }

    /// <summary>Points at the collect button and waits for a tap anywhere. False if stopped.</summary>
    /// <param name="isFirstStage">Darkens the rest of the menu.</param>
    public Task<bool> ShowTutorialTotem(bool isFirstStage, CancellationToken stop)
    {
        var hand = _handTutorialTotem ?? throw new InvalidOperationException($"Call {nameof(BeginTutorialTotem)} first.");
        return hand.ShowHand(TotemItem.GetCollectButtonTransform(), TotemItem, isShowBack: isFirstStage, stop);
    }

    public void DisableBlockRaycastaer() => _handTutorialTotem?.DisableBlockRaycastaer();

    private TotemView AddTotem()
    {
        var totem = new TotemView();
        totem.CollectButtonEvent += () => TotemCollectButtonEvent?.Invoke();
        totem.InfoButtonEvent += () => TotemInfoButtonEvent?.Invoke();
        totem.TimerEndEvent += () => TotemTimerEndEvent?.Invoke();
        _totemSlot.Add(totem);
        return totem;
    }
}
