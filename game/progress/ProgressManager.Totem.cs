namespace Kestrune.Manager;

/// <summary>The totem. Once unlocked it pays a reward every few hours; upgrades shorten the wait or raise the reward.</summary>
public sealed partial class ProgressManager
{
    public bool IsShowTotem => _playerProgressData.IsOpenTotem;

    /// <summary>The first reward, the one that explains the totem, has been collected.</summary>
    public bool IsShowTotemTutorial => _playerProgressData is { IsOpenTotem: true, IsShowTotemTutorial: true };

    /// <summary>Clamped, because an update may have shortened the list of upgrades.</summary>
    public int StageTotem
    {
        get => Math.Min(_playerProgressData.StageTotem, Math.Max(0, _gameDataManager.TotemBalanceData.CountUpdateStage - 1));
        set => _playerProgressData.StageTotem = value;
    }

    /// <summary>UTC: when the running wait began.</summary>
    public DateTime LastOpenStageTotem
    {
        get => TimeRewardTotem - TotemWait;
        set => _playerProgressData.TotemReceiptStartDateTime = value;
    }

    /// <summary>The currencies already paid in this cycle, which are not drawn again until the next.</summary>
    public List<Currency> TotemGetRewards
    {
        get => _playerProgressData.TotemGetRewards;
        set => _playerProgressData.TotemGetRewards = value;
    }

    /// <summary>UTC: when the next reward is ready.</summary>
    public DateTime TimeRewardTotem => EndOfUtcWait(_playerProgressData.TotemReceiptStartDateTime, TotemWait);

    public bool IsEndTimerTotem => _clock.Utc() > TimeRewardTotem;

    public bool IsGetPrizeTotem => _playerProgressData.IsOpenTotem && IsEndTimerTotem;

    private TimeSpan TotemWait => TimeSpan.FromMinutes(_gameDataManager.TotemBalanceData.GetTimeForOpen(StageTotem));

    private bool IsTotemFullyGrown => StageTotem + 1 >= _gameDataManager.TotemBalanceData.CountUpdateStage;

    public void OpenTotem()
    {
        if (_playerProgressData.IsOpenTotem)
            return;

        ReportTotem();
        _playerProgressData.IsOpenTotem = true;
    }

    /// <summary>Advances to the next stage. False if there is none, or if the first reward has not been collected.</summary>
    public bool UpdateStageTotem()
    {
        if (!IsShowTotemTutorial || IsTotemFullyGrown)
            return false;

        StageTotem++;
        ReportTotem();
        return true;
    }

    /// <summary>The reward has been granted: the next wait begins.</summary>
    public void CollectTotemReward(Currency currency)
    {
        if (IsShowTotemTutorial)
        {
            _playerProgressData.TotemGetRewards.Add(currency);
            if (_playerProgressData.TotemGetRewards.Count >= _gameDataManager.TotemBalanceData.CountRewards)
                _playerProgressData.TotemGetRewards = [];
        }
        else
        {
            _playerProgressData.IsShowTotemTutorial = true;
        }

        _playerProgressData.TotemReceiptStartDateTime = _clock.Utc();
        _signalBus.Fire<GetRewardTotemSignal>();
    }

    private void ReportTotem()
    {
        var profile = _currentBook?.ProfileData;
        AnalyticsManager.BqCustomEvent(
            BqCustomEvents.totem_open,
            [
                profile?.BundleId ?? "",
                profile?.Gender ?? "",
                profile is null ? false : profile.IsPaid ? 1 : 0,
                _currentBook is null ? 0 : _currentBookProgressData?.CurrentChapterIndex,
                0,
                StageTotem,
            ]);
    }
}
