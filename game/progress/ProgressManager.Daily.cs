namespace Kestrune.Manager;

/// <summary>The daily limits and rewards: the shop's free claims and ads, the daily reward and its special character.</summary>
public sealed partial class ProgressManager
{
    private static readonly TimeSpan OneDay = TimeSpan.FromDays(1);

    /// <summary>Negative once the reset is due.</summary>
    public TimeSpan ResetRewardsTimespan => NextDayDate - _clock.Local();

    /// <summary>Local midnight of the next daily reset.</summary>
    public DateTime NextDayDate => EndOfLocalWait(_playerProgressData.ResetActivitiesDateTime, OneDay);

    public int ShopAdsUsedCoinsCount => _playerProgressData.ShopDailyAdsCoinsUsed;

    public int ShopAdsUsedGiftsCount => _playerProgressData.ShopDailyAdsGiftsUsed;

    /// <summary>The shop's rewarded ads have cooled down.</summary>
    public bool IsBankAdsAvailable => _clock.Utc() > EndOfUtcWait(_playerProgressData.LastBankAdsCollectedDateTime, TimeSpan.FromSeconds(_gameDataManager.RewardsDelay));

    public DateTime LastBankAdsCollectedDateTime
    {
        get => _playerProgressData.LastBankAdsCollectedDateTime;
        set => _playerProgressData.LastBankAdsCollectedDateTime = value;
    }

    public bool HasDailyCoinsCollectedToday => _playerProgressData.HasDailyCoinsCollectedToday;

    public bool HasDailyGiftsCollectedToday => _playerProgressData.HasDailyGiftsCollectedToday;

    public bool IsBankAdsFreeCoinsAvailable => !HasDailyCoinsCollectedToday;

    public bool IsBankAdsFreeGiftsAvailable => !HasDailyGiftsCollectedToday;

    public DateTime LastBankAdsFreeCoinsCollectedDateTime
    {
        set
        {
            _playerProgressData.LastBankAdsFreeCoinsCollectedDateTime = value;
            OnShopAlertUpdateEvent();
        }
    }

    public DateTime LastBankAdsFreeGiftsCollectedDateTime
    {
        set
        {
            _playerProgressData.LastBankAdsFreeGiftsCollectedDateTime = value;
            OnShopAlertUpdateEvent();
        }
    }

    /// <summary>Local time from which the next daily reward can be collected.</summary>
    public DateTime NextDailyDate => EndOfLocalWait(_playerProgressData.LastDailyDateTime, OneDay);

    /// <summary>Daily rewards collected so far; seven make a week.</summary>
    public int DailyCurrentDay => _playerProgressData.DailyCurrentDay;

    /// <summary>Saved, so that a watched video still counts if the popup or the game is closed before the collect.</summary>
    public bool IsDailyRewardDoubled
    {
        get => _playerProgressData.IsDailyRewardDoubled;
        set => _playerProgressData.IsDailyRewardDoubled = value;
    }

    public string? CurrentActiveDailySpecial => _playerProgressData.DailySpecialCampaign;

    /// <summary>All days of the special week are collected, so its prize is due.</summary>
    public bool IsDailySpecialWon => HasDailySpecial() && DailyCurrentDay - _playerProgressData.DailySpecialStartDay >= DailyRewardsWeekData.Days;

    /// <summary>Resets the daily limits. The menu calls it after local midnight.</summary>
    public void ResetDailyConditions()
    {
        _playerProgressData.HasDailyCoinsCollectedToday = false;
        _playerProgressData.HasDailyGiftsCollectedToday = false;
        _playerProgressData.ShopDailyAdsCoinsUsed = 0;
        _playerProgressData.ShopDailyAdsGiftsUsed = 0;
        _playerProgressData.WheelFreeEnergyIndex = 1;
        _playerProgressData.WheelFreeEnergyLoopCount = 0;
        _playerProgressData.ResetActivitiesDateTime = NextMidnight();

        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_daily, TrophyValue = 1 });
        OnShopAlertUpdateEvent();
    }

    /// <summary>Counts a claim for which an ad was watched.</summary>
    public void ShopAdsUsed(Currency currency)
    {
        if (currency == Currency.Coins)
            _playerProgressData.ShopDailyAdsCoinsUsed++;
        else if (currency == Currency.Gifts)
            _playerProgressData.ShopDailyAdsGiftsUsed++;
        ShopFreeAdsCountChangeEvent?.Invoke();
    }

    /// <summary>Uses up today's free claim.</summary>
    public void CollectFreeAdsButton(Currency currency)
    {
        if (currency == Currency.Coins)
            _playerProgressData.HasDailyCoinsCollectedToday = true;
        else if (currency == Currency.Gifts)
            _playerProgressData.HasDailyGiftsCollectedToday = true;

        OnShopAlertUpdateEvent();
    }

    /// <summary>Called when the player is first short of a currency: from then on rewarded ads may be advertised.</summary>
    public void DisableAdsGracePeriod()
    {
        _playerProgressData.NoAdsGracePeriodActive = false;
        OnShopAlertUpdateEvent();
    }

    public void SaveDailyDate(DateTime nextRewardTime) => _playerProgressData.LastDailyDateTime = nextRewardTime;

    /// <summary>Today's reward is collected; the next one comes after midnight.</summary>
    public void SaveDailyDate()
    {
        _playerProgressData.LastDailyDateTime = NextMidnight();
        _playerProgressData.DailyCurrentDay++;
        IsDailyRewardDoubled = false;
        OnDailyRewardReceived();
    }

    /// <summary>The special lasts for the current week of daily rewards.</summary>
    public void StartDailySpecial(string specialName)
    {
        _playerProgressData.DailySpecialCampaign = specialName;
        _playerProgressData.DailySpecialStartDay = DailyCurrentDay - (DailyCurrentDay % DailyRewardsWeekData.Days);
    }

    /// <summary>Ends the special without counting it as paid.</summary>
    public void DropDailySpecial() => _playerProgressData.DailySpecialCampaign = null;

    public bool HasDailySpecial() => !string.IsNullOrWhiteSpace(_playerProgressData.DailySpecialCampaign);

    public bool IsSpecialFinished(string campaignId) => (_playerProgressData.FinishedDailySpecials ??= []).Contains(campaignId);

    public void FinishDailySpecial()
    {
        var finished = _playerProgressData.FinishedDailySpecials ??= [];
        if (!HasDailySpecial())
            return;

        var special = _playerProgressData.DailySpecialCampaign!;
        if (!finished.Contains(special))
            finished.Add(special);
        _playerProgressData.DailySpecialCampaign = null;
    }

    private DateTime NextMidnight() => _clock.Local().Date.AddDays(1);

    /// <inheritdoc cref="Waits.EndOf"/>
    private DateTime EndOfLocalWait(DateTime end, TimeSpan length) => _playerProgressData.CorrectedWaits.EndOf(end, length, _clock.Local());

    /// <summary>Like <see cref="EndOfLocalWait"/>, for a wait of which the start was stored.</summary>
    private DateTime EndOfUtcWait(DateTime start, TimeSpan length) => _playerProgressData.CorrectedWaits.EndOf(start + length, length, _clock.Utc());
}
