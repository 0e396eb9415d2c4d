namespace Kestrune.Data.Settings;

/// <summary>The holiday events: their schedule, the sources of event points, and the prices in event points.</summary>
public sealed class HolidayEventsData
{
    public List<HolidayEvent> Events { get; set; } = [];

    /// <summary>Event points by source.</summary>
    public Dictionary<ExperienceSource, int> RewardBalance { get; set; } = [];

    public List<PriceEventPoints> Price { get; set; } = [];

    public ExchangeEventPoints Exchange { get; set; } = new();

    public HolidayEvent GetCurrentEvent()
    {
        if (Events.Count == 0)
        {
            Log.Warning("There is no holiday event.");
            return new HolidayEvent();
        }

        return Events[0];
    }
}

public sealed class HolidayEvent
{
    public string EventName { get; set; } = "VelentineDay2023";

    public DateSettings StartGame { get; set; } = new();

    /// <summary>Hours.</summary>
    public int DurationTime { get; set; } = 336;

    /// <summary>Hours from the end to the next beginning.</summary>
    public int TimeBetweenEvent { get; set; } = 168;

    public List<RewardLoveGame> Rewards { get; set; } = [];

    public CurrencyReward? GetReward(int stage) => Rewards.Find(reward => reward.Stage == stage)?.Rewards;
}

public sealed class DateSettings
{
    public int Day { get; set; } = 14;

    public int Month { get; set; } = 2;

    public int Year { get; set; } = 2023;

    /// <summary>Midnight of that day, without a time zone.</summary>
    public DateTime GetDateTime() => new(Year, Month, Day);
}

/// <summary>The exchange rate for unspent points at the end of an event.</summary>
public sealed class ExchangeEventPoints
{
    public Currency ChangeCurrency { get; set; } = Currency.Exp;

    /// <summary>Points for one unit.</summary>
    public int EventToCurrency { get; set; } = 5;

    public MinMaxNumber MinMaxExchange { get; set; }
}

/// <summary>The price of an event photo, by its gift.</summary>
public sealed class PriceEventPoints
{
    public PhotoGiftsType PhotoGiftsType { get; set; }

    public int Count { get; set; }
}
