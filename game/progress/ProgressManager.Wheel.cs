namespace Kestrune.Manager;

/// <summary>The wheel of fortune: its energy, its spins and the fragments of its box.</summary>
public sealed partial class ProgressManager
{
    public int SpinsCount => _playerProgressData.SpinsCount;

    /// <summary>The energy that everybody starts with has been given.</summary>
    public bool WheelFirstRewardReceived => _playerProgressData.WheelFreeEnergy;

    /// <summary>Which free-energy ad is next, from 1; 4: none before tomorrow.</summary>
    public int WheelFreeEnergyIndex
    {
        get => _playerProgressData.WheelFreeEnergyIndex;
        set => _playerProgressData.WheelFreeEnergyIndex = value;
    }

    public int WheelFreeEnergyLoopCount
    {
        get => _playerProgressData.WheelFreeEnergyLoopCount;
        set => _playerProgressData.WheelFreeEnergyLoopCount = value;
    }

    public int GetWheelEnergyCount() => _playerProgressData.CurrentEnergyCount;

    public int GetWheelRewardsProgress() => _playerProgressData.WheelRewardsProgress;

    /// <summary>Spends one energy and draws the sector. The caller has asked whether there is any.</summary>
    public WheelRewardData? WheelSpin()
    {
        SpendCurrency(Currency.Energy, 1, ResourceTargetPlacement.wheel_spin);
        _playerProgressData.SpinsCount++;

        // Once in the life of an installation the wheel is sure to stop on gold.
        var isJackpot = PreferencesManager.WheelJackpotReward && PreferencesManager.DailyRewardCount > 1;
        if (isJackpot)
            PreferencesManager.WheelJackpotReward = false;

        return _wheelRewardsData.GetRandomReward(_playerProgressData.SpinsCount, isJackpot, _random);
    }

    /// <summary>What the next fragment box holds. Tickets are for somebody whom the player might like.</summary>
    public WheelRewardData GetWheelProgressReward()
    {
        var reward = _wheelRewardsData.GetBoxReward(_playerProgressData.WheelProgressRewardCollected);
        reward.IsFragmentBoxReward = true;
        if (reward.WheelRewardType == WheelRewardType.Tickets)
            reward.TicketsData = new TicketsData { BookId = GetRandomStoryMatch()?.BundleId ?? "", Count = reward.Count };
        return reward;
    }

    public void ConsumeFragments()
    {
        SpendCurrency(Currency.Fragments, _gameDataManager.WheelRewardsTarget, ResourceTargetPlacement.wheel_frag_consume);
        _playerProgressData.WheelProgressRewardCollected++;
    }

    /// <summary>Stops the refill, or starts it unless it runs. Returns its start.</summary>
    public DateTime SaveWheelEnergyTimer(bool clear)
    {
        if (clear)
            _playerProgressData.WheelEnergyTimerStartDateTime = DateTime.MinValue;
        else if (_playerProgressData.WheelEnergyTimerStartDateTime == DateTime.MinValue)
            _playerProgressData.WheelEnergyTimerStartDateTime = _clock.Local();

        return _playerProgressData.WheelEnergyTimerStartDateTime;
    }

    /// <summary>
    /// Brings the energy up to date with the time that has passed.
    /// Returns when the next point is due; none while the energy is full.
    /// </summary>
    public DateTime? UpdateWheelEnergy()
    {
        if (_playerProgressData.CurrentEnergyCount < _gameDataManager.WheelEnergyMax)
        {
            var seconds = (_clock.Local() - SaveWheelEnergyTimer(clear: false)).TotalSeconds;
            var restored = (int)Math.Min(seconds / _gameDataManager.WheelEnergyRestoreTimeSeconds, _gameDataManager.WheelEnergyMax);
            if (seconds > _gameDataManager.WheelEnergyRestoreTimeSeconds)
            {
                if (_playerProgressData.CurrentEnergyCount + restored < _gameDataManager.WheelEnergyMax)
                    RestoreWheelEnergy(restored);
                else
                    RestoreWheelEnergyFull();
            }
        }

        if (_playerProgressData.CurrentEnergyCount < _gameDataManager.WheelEnergyMax)
            return SaveWheelEnergyTimer(clear: false).AddSeconds(_gameDataManager.WheelEnergyRestoreTimeSeconds);

        SaveWheelEnergyTimer(clear: true);
        return null;
    }

    /// <summary>Keeps the part of the next point that has already passed.</summary>
    public void RestoreWheelEnergy(int points)
    {
        // The timer moves first: whoever hears of the new balance may look at it.
        if (_playerProgressData.WheelEnergyTimerStartDateTime != DateTime.MinValue)
        {
            _playerProgressData.WheelEnergyTimerStartDateTime = _playerProgressData.WheelEnergyTimerStartDateTime
                .AddSeconds((double)points * _gameDataManager.WheelEnergyRestoreTimeSeconds);
        }

        AddCurrency(Currency.Energy, points, ResourceTargetPlacement.wheel_energy_timer);
    }

    public void RestoreWheelEnergyFull()
    {
        SaveWheelEnergyTimer(clear: true);
        FillWheelEnergy();
    }

    /// <summary>Everybody begins with a full wheel, once.</summary>
    public void AddWheelBonusEnergy()
    {
        _playerProgressData.WheelFreeEnergy = true;
        FillWheelEnergy();
    }

    private void FillWheelEnergy()
    {
        _playerProgressData.CurrentEnergyCount = _gameDataManager.WheelEnergyMax;
        OnCurrencyValueChangedEvent(Currency.Energy, _gameDataManager.WheelEnergyMax);
    }
}
