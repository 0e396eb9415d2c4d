namespace Kestrune.Manager;

/// <summary>The wheel of fortune: its energy, its spins and the fragments of its box.</summary>
public sealed partial class ProgressManager
{
    public int SpinsCount => _playerProgressData.SpinsCount;

    /// <summary>The starting energy has been granted.</summary>
    public bool WheelFirstRewardReceived => _playerProgressData.WheelFreeEnergy;

    /// <summary>The number of the next free-energy ad, from 1; 4 means that none is left today.</summary>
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

    /// <summary>Paid for but not yet collected, oldest first.</summary>
    public IReadOnlyList<WheelRewardData> PendingWheelRewards => _playerProgressData.PendingWheelRewards;

    public int GetWheelEnergyCount() => _playerProgressData.CurrentEnergyCount;

    public int GetWheelRewardsProgress() => _playerProgressData.WheelRewardsProgress;

    /// <summary>
    /// Spends one energy and books the drawn sector as pending; the caller has checked the energy.
    /// Null, and free of charge, if the table has no sector that can be paid.
    /// </summary>
    public WheelRewardData? WheelSpin()
    {
        // The wheel has one guaranteed jackpot per installation.
        var isJackpot = PreferencesManager.WheelJackpotReward && PreferencesManager.DailyRewardCount > 1;
        if (_wheelRewardsData.GetRandomReward(SpinsCount + 1, isJackpot, _random) is not { } sector)
            return null;

        if (isJackpot)
            PreferencesManager.WheelJackpotReward = false;
        SpendCurrency(Currency.Energy, 1, ResourceTargetPlacement.wheel_spin);
        _playerProgressData.SpinsCount++;
        return AddPendingWheelReward(sector);
    }

    /// <summary>The content of the next fragment box; null if the table has none.</summary>
    public WheelRewardData? GetWheelProgressReward()
    {
        var reward = _wheelRewardsData.GetBoxReward(_playerProgressData.WheelProgressRewardCollected);
        reward?.IsFragmentBoxReward = true;
        return reward;
    }

    /// <summary>Spends the fragments for one box and books its content as pending. False if there are too few.</summary>
    public bool OpenWheelBox()
    {
        if (GetWheelRewardsProgress() < _gameDataManager.WheelRewardsTarget || GetWheelProgressReward() is not { } reward)
            return false;

        AddPendingWheelReward(reward);
        ConsumeFragments();
        return true;
    }

    /// <summary>Stores a copy, because the table's entries are shared between draws. Tickets get their character here.</summary>
    public WheelRewardData AddPendingWheelReward(WheelRewardData entry)
    {
        var reward = entry.Copy();
        if (reward.WheelRewardType == WheelRewardType.Tickets)
            reward.TicketsData = new TicketsData { BookId = GetRandomTicketsBookId(), Count = reward.Count };
        _playerProgressData.PendingWheelRewards.Add(reward);
        return reward;
    }

    /// <summary>A video for energy has been watched.</summary>
    public void AddVideoEnergy(int count)
    {
        AddPendingWheelReward(new() { WheelRewardType = WheelRewardType.EnergyAds, Count = count });
        _playerProgressData.WheelEnergyVideos++;
    }

    /// <summary>Grants a pending reward. Does nothing if it has already been granted.</summary>
    public void CollectWheelReward(WheelRewardData reward)
    {
        if (!_playerProgressData.PendingWheelRewards.Remove(reward))
            return;

        if (reward.IsPayable)
            GrantWheelReward(reward);
        else
            Log.Error($"The wheel cannot pay {reward.Count} of {reward.WheelRewardType}");
    }

    /// <summary>The book of a random character whom the player can meet. As long as the photos of some still take tickets, one of these.</summary>
    public string GetRandomTicketsBookId() =>
        (StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList()).FindAll(NeedsTickets).GetRandomValue(_random)
            ?? GetRandomStoryMatch()
            ?? _gameDataManager.GetRandomProfileWithGender(MatchGenderString, "", "", ignoreSecondGender: true))?.BundleId ?? "";

    public void ConsumeFragments()
    {
        SpendCurrency(Currency.Fragments, _gameDataManager.WheelRewardsTarget, ResourceTargetPlacement.wheel_frag_consume);
        _playerProgressData.WheelProgressRewardCollected++;
    }

    /// <summary>Stops the refill, or starts it unless it runs. Returns its start.</summary>
    public DateTime SaveWheelEnergyTimer(bool clear)
    {
        if (clear)
            return _playerProgressData.WheelEnergyTimerStartDateTime = DateTime.MinValue;

        if (_playerProgressData.WheelEnergyTimerStartDateTime == DateTime.MinValue)
            _playerProgressData.WheelEnergyTimerStartDateTime = _clock.Local();

        var refill = TimeSpan.FromSeconds(_gameDataManager.WheelEnergyRestoreTimeSeconds);
        return EndOfLocalWait(_playerProgressData.WheelEnergyTimerStartDateTime + refill, refill) - refill;
    }

    /// <summary>Adds the energy that has regenerated. Returns when the next point is due; null while the energy is full.</summary>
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
        // Move the timer first: handlers of the balance change check it again.
        if (_playerProgressData.WheelEnergyTimerStartDateTime != DateTime.MinValue)
        {
            _playerProgressData.WheelEnergyTimerStartDateTime =
                SaveWheelEnergyTimer(clear: false).AddSeconds((double)points * _gameDataManager.WheelEnergyRestoreTimeSeconds);
        }

        AddCurrency(Currency.Energy, points, ResourceTargetPlacement.wheel_energy_timer);
    }

    public void RestoreWheelEnergyFull()
    {
        SaveWheelEnergyTimer(clear: true);
        FillWheelEnergy();
    }

    /// <summary>Grants the full starting energy, once.</summary>
    public void AddWheelBonusEnergy()
    {
        _playerProgressData.WheelFreeEnergy = true;
        FillWheelEnergy();
    }

    private void GrantWheelReward(WheelRewardData reward)
    {
        var placement = reward.IsFragmentBoxReward ? ResourceTargetPlacement.wheel_box : ResourceTargetPlacement.wheel_spin;
        switch (reward.WheelRewardType)
        {
            case WheelRewardType.Coins:
                AddCurrency(Currency.Coins, reward.Count, placement);
                break;
            case WheelRewardType.Gifts:
                AddCurrency(Currency.Gifts, reward.Count, placement);
                break;
            case WheelRewardType.Exp:
                AddExperience(reward.Count, ExperienceSource.Wheel, delayed: true);
                break;
            case WheelRewardType.Lives:
                AddLiveLoveGame();
                break;
            case WheelRewardType.Fragments:
                AddCurrency(Currency.Fragments, reward.Count, placement);
                break;
            case WheelRewardType.Tickets when reward.TicketsData is { } tickets:
                AddCurrency(Currency.Tickets, tickets.Count, placement, tickets.BookId);
                break;
            case WheelRewardType.Energy:
                AddCurrency(Currency.Energy, reward.Count, placement);
                break;
            case WheelRewardType.EnergyAds:
                AddCurrency(Currency.Energy, reward.Count, ResourceTargetPlacement.wheel_adv);
                break;
        }
    }

    private void FillWheelEnergy()
    {
        _playerProgressData.CurrentEnergyCount = _gameDataManager.WheelEnergyMax;
        OnCurrencyValueChangedEvent(Currency.Energy, _gameDataManager.WheelEnergyMax);
    }
}
