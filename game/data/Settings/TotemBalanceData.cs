using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The totem: how long it takes to open, what it pays, how it grows.</summary>
public sealed class TotemBalanceData
{
    /// <summary>Minutes to the next opening before any upgrade.</summary>
    public int BaseMinOpen { get; set; } = 240;

    /// <summary>The very first reward, and the base amount of later ones.</summary>
    public CurrencyPrice BaseReward { get; set; } = new();

    /// <summary>The upgrades in order. The last one never takes effect.</summary>
    public List<UpdateTotem> UpdateTotemsSettings { get; set; } = [];

    public List<TotemReward> TotemRewards { get; set; } = [];

    [JsonIgnore]
    public int CountUpdateStage => UpdateTotemsSettings.Count;

    [JsonIgnore]
    public int CountRewards => TotemRewards.Count;

    /// <summary>Minutes to the next opening after so many upgrades.</summary>
    public int GetTimeForOpen(int stage) => BaseMinOpen - UpdateTotemsSettings.Take(stage).Sum(static update => update.UpdateTime);

    /// <summary>Whether the latest upgrade shortened the wait; otherwise it raised the reward.</summary>
    public bool IsUpdateTime(int stage) => LatestUpgrade(stage) is { UpdateTime: > 0 };

    /// <summary>What the latest upgrade added to the reward.</summary>
    public int GetCountUpdateReward(int stage) => LatestUpgrade(stage)?.CountAddReward ?? 1;

    public int GetCountRewardForOpen(int stage) => BaseReward.Price + UpdateTotemsSettings.Take(stage).Sum(static update => update.CountAddReward);

    /// <summary>Draws a reward. No currency repeats until all have been drawn.</summary>
    /// <param name="takenCurrencies">The currencies already drawn in this round.</param>
    public CurrencyPrice GetRewardForOpen(int stage, IEnumerable<Currency> takenCurrencies, bool isFirstReward, Random random)
    {
        var reward = new CurrencyPrice(CanPay(BaseReward.CurrentCurrency) ? BaseReward.CurrentCurrency : Currency.Coins, BaseReward.Price, BaseReward.GiftsPhotoType);
        if (isFirstReward)
            return reward;

        var pool = TotemRewards.FindAll(static entry => entry.IsEventPoint || CanPay(entry.Currency));
        var left = pool.ToList();
        foreach (var taken in takenCurrencies)
            Take(left, taken);

        // The round is over, or the content has changed since it began.
        if (left.Count == 0)
            left = pool;

        reward.Price = GetCountRewardForOpen(stage);
        if (left.Count > 0)
        {
            var drawn = left[random.Next(left.Count)];
            reward.CurrentCurrency = drawn.IsEventPoint ? Currency.EventPoints : drawn.Currency;
        }

        return reward;
    }

    /// <summary>Describes each mistake in the table. The draw works around them.</summary>
    public IEnumerable<string> FindFaults()
    {
        if (TotemRewards.Count == 0)
            yield return "it has no rewards";
        foreach (var currency in TotemRewards.Where(static entry => !entry.IsEventPoint).Select(static entry => entry.Currency).Append(BaseReward.CurrentCurrency))
        {
            if (!CanPay(currency))
                yield return $"it cannot pay {currency}";
        }
    }

    private static bool CanPay(Currency currency) => currency is Currency.Coins or Currency.Gifts or Currency.Exp or Currency.Tickets or Currency.EventPoints;

    private static void Take(List<TotemReward> pool, Currency taken)
    {
        var isEventPoint = taken == Currency.EventPoints;
        var currency = isEventPoint ? Currency.Coins : taken;
        var entry = pool.Find(entry => entry.Currency == currency && entry.IsEventPoint == isEventPoint)
            ?? pool.Find(entry => entry.Currency == currency);
        if (entry is not null)
            pool.Remove(entry);
    }

    private UpdateTotem? LatestUpgrade(int stage) => stage > 0 && stage < CountUpdateStage ? UpdateTotemsSettings[stage - 1] : null;
}

public sealed class UpdateTotem
{
    /// <summary>Added to the reward.</summary>
    public int CountAddReward { get; set; }

    /// <summary>Minutes taken off the wait.</summary>
    public int UpdateTime { get; set; }
}

public sealed class TotemReward
{
    public Currency Currency { get; set; }

    /// <summary>The entry pays event points; its currency stays coins.</summary>
    public bool IsEventPoint { get; set; }
}
