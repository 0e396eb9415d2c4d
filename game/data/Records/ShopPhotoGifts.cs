namespace Kestrune.Data;

/// <summary>One loot box as the shop sells it.</summary>
public sealed class ShopPhotoGifts
{
    public LootboxType LootboxType { get; set; }
    public PhotoGiftsType PhotoGiftsType { get; set; }
}
