namespace Kestrune.Signals;

public sealed record ShowWheelPopupSignal;

public sealed record ShowWheelUnlockedPopupSignal;

public sealed record ShowWheelAdsFreeEnergyPopupSignal;

public sealed record ShowTotemPopupSignal;

public sealed record ShowTotemRewardsPopupSignal;

public sealed record GetRewardTotemSignal;

public sealed record ShowLootBoxRewardPopupSignal
{
    public List<PhotoGiftsData> Rewards { get; set; } = [];

    /// <summary>The start of the box's flight, in canvas units.</summary>
    public Vector2 StartPosition { get; set; }

    /// <summary>The sprite id of the open box; null uses the default for its type.</summary>
    public string? ImageReward { get; set; }

    public LootboxType LootboxType { get; set; }
}

public sealed record ShowLoveGameRewardsPopupSignal
{
    public CurrencyReward? Rewards { get; set; }

    /// <summary>The start of the reward's flight, in canvas units.</summary>
    public Vector2 StartPosition { get; set; }

    /// <summary>The last stage is done.</summary>
    public bool IsFinish { get; set; }

    /// <summary>The sprite id of the closed box.</summary>
    public string RewardSprite { get; set; } = "";

    public int CurrentStage { get; set; }
}

public sealed record ShowLoveGameOfferPopupPopupSignal
{
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowLoveGameExtensionOfferPopupPopupSignal
{
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowFinishLoveGamePopupSignal;
