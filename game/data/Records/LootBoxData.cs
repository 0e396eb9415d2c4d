namespace Kestrune.Data;

/// <summary>The player's purchase counter for one kind of box.</summary>
public sealed class LootBoxData
{
    public LootboxType LootboxType { get; set; }

    /// <summary>Purchases since the counter was last reset.</summary>
    public int CountAttempt { get; set; }

    public int CountBuyLootBox { get; set; }
}
