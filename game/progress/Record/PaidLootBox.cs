namespace Kestrune.Data;

/// <summary>A box that was paid for and not collected yet.</summary>
public sealed class PaidLootBox
{
    public LootboxType LootboxType { get; set; }

    public List<PhotoGiftsData> Rewards { get; set; } = [];
}
