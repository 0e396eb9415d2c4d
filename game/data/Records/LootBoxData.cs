namespace Kestrune.Data;

/// <summary>What the player has bought of one kind of box.</summary>
public sealed class LootBoxData
{
    public LootboxType LootboxType { get; set; }

    /// <summary>Purchases since the counter was last reset.</summary>
    public int CountAttempt { get; set; }

    public int CountBuyLootBox { get; set; }
}
