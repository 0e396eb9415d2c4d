namespace Kestrune.Manager;

/// <summary>The recurring holiday event. It pays points while it runs and exchanges them when it ends.</summary>
public sealed partial class ProgressManager
{
    private const int HoursPerDay = 24;
    private const int UnlistedGiftPrice = 100;

    /// <summary>UTC: the start of the cycle that runs, or of the next one while there is a pause.</summary>
    public DateTime GetNextEventStart => FindCycleStart(_gameDataManager.HolidayEventsData.GetCurrentEvent(), _clock.Utc());

    /// <summary>UTC.</summary>
    public DateTime TimeFinishEvents =>
        GetNextEventStart.AddHours(_gameDataManager.HolidayEventsData.GetCurrentEvent().DurationTime);

    /// <summary>The first cycle has started.</summary>
    public bool IsStartEvents => _clock.Utc() > FirstStart(_gameDataManager.HolidayEventsData.GetCurrentEvent());

    public bool IsActiveEvents => _clock.Utc() > GetNextEventStart;

    /// <summary>The player has sent a smile. Collecting that trophy may take its progress back to zero.</summary>
    public bool IsComletedConditionStartEvent =>
        _playerProgressData.TrophiesProgressList.Exists(trophy =>
            trophy.Id == nameof(Trophy.trophy_smiles) && (trophy.CurrentProgress > 0 || trophy.RewardsCollected > 0));

    /// <summary>The player can join the running cycle, and points would still buy something.</summary>
    public bool IsShowStartEvent =>
        !_playerProgressData.IsShowStartEvent && IsActiveEvents && IsComletedConditionStartEvent && !AreAllEventPhotosBought;

    /// <summary>The player has bought the event photos of all matches and of everybody who can still become one.</summary>
    public bool AreAllEventPhotosBought
    {
        get
        {
            var characters = StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList())
                .Concat(GetMatchedProfiles())
                .Where(static profile => profile.IsGiftsEvent)
                .ToList();

            // The record of a character who was never matched lists no photos.
            return characters.Count > 0 && characters.TrueForAll(profile =>
                LoadOrCreateBookProgress(profile).GetGiftsEventPhotos is { Count: > 0 } photos && photos.TrueForAll(static photo => photo.IsPurchased));
        }
    }

    /// <summary>The cycle that the player joined is over and the points wait to be exchanged.</summary>
    public bool IsShowStopEvent => (!IsActiveEvents && HasPointsToExchange) || IsMissedFinishEvent;

    /// <summary>The joined cycle's points were not exchanged, and the next cycle has already begun.</summary>
    public bool IsMissedFinishEvent =>
        IsActiveEvents && HasPointsToExchange && _playerProgressData.EventStartDateTime < GetNextEventStart;

    public bool IsShowGiftsEventButton => IsStartEvents && IsComletedConditionStartEvent;

    public bool IsShowGiftsEventTimer => IsActiveEvents && _playerProgressData.IsShowStartEvent && !IsMissedFinishEvent;

    /// <summary>The player's actions currently earn event points.</summary>
    public bool IsGetRewardsEventPoint => IsStartEvents && IsComletedConditionStartEvent && IsShowGiftsEventTimer;

    public bool IsExchangeEventPoints => _playerProgressData.IsExchangeEventPoints;

    public int EventPointsCount => _playerProgressData.EventPoints;

    private bool HasPointsToExchange => _playerProgressData is { IsShowStartEvent: true, IsExchangeEventPoints: false };

    /// <summary>The amount is -1 if this source earns no points.</summary>
    public CurrencyPrice GetRewardEventsPoint(ExperienceSource source) =>
        new(Currency.EventPoints, _gameDataManager.HolidayEventsData.RewardBalance.GetValueOrDefault(source, -1));

    /// <summary>The event points that this source earns now; null when it earns none.</summary>
    public int? FindEventPoints(ExperienceSource source) =>
        IsGetRewardsEventPoint && GetRewardEventsPoint(source).Price is >= 0 and var points ? points : null;

    /// <summary>The event point balance before and after adding these points.</summary>
    public CurrencySpanData SpanOfEventPoints(int points) =>
        new() { Currency = Currency.EventPoints, BaseValue = EventPointsCount, NewValue = EventPointsCount + points };

    /// <summary>The currency that the points are exchanged for when the event ends.</summary>
    public CurrencyPrice GetExchangeValue()
    {
        var exchange = _gameDataManager.HolidayEventsData.Exchange;
        var value = (double)_playerProgressData.EventPoints / Math.Max(1, exchange.EventToCurrency);
        if (value != 0)
            value = Math.Max(value, exchange.MinMaxExchange.Min);
        return new(exchange.ChangeCurrency, (int)Math.Min(value, exchange.MinMaxExchange.Max));
    }

    /// <summary>In event points.</summary>
    public int GetEventPriceGiftPhoto(PhotoGiftsType kind) =>
        _gameDataManager.HolidayEventsData.Price.Find(price => price.PhotoGiftsType.HasFlag(kind))?.Count ?? UnlistedGiftPrice;

    /// <summary>Joins the running cycle.</summary>
    public void PlayEvent()
    {
        _playerProgressData.IsShowStartEvent = true;
        _playerProgressData.IsExchangeEventPoints = false;
        _playerProgressData.EventStartDateTime = GetNextEventStart;
    }

    /// <summary>Ends the cycle for the player. Call <see cref="GetExchangeValue"/> first.</summary>
    public void StopEvent()
    {
        _playerProgressData.EventPoints = 0;
        _playerProgressData.IsShowStartEvent = false;
        _playerProgressData.IsExchangeEventPoints = true;
    }

    private static DateTime FirstStart(HolidayEvent holiday) =>
        DateTime.SpecifyKind(holiday.StartGame.GetDateTime(), DateTimeKind.Utc);

    private static DateTime FindCycleStart(HolidayEvent holiday, DateTime utcNow)
    {
        var first = FirstStart(holiday);
        var activeDays = holiday.DurationTime / HoursPerDay;
        var day = (int)(utcNow - first).TotalDays;
        if (activeDays < 1 || day < 0)
            return first;

        var cycleDays = (holiday.DurationTime + holiday.TimeBetweenEvent) / HoursPerDay;
        var cycle = day / cycleDays;
        if (day >= cycle * cycleDays + activeDays)
            cycle++;
        return first.AddDays(cycle * cycleDays);
    }
}
