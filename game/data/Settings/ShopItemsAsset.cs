namespace Kestrune.Data.Settings;

public sealed class ShopItemsAsset
{
    public List<ShopItem> ShopItems { get; set; } = [];
}

/// <summary>A card of the shop.</summary>
public sealed class ShopItem
{
    public ShopItemKind ItemKind { get; set; }

    /// <summary>The card's picture, by address.</summary>
    public string PurchaseSprite { get; set; } = "";

    /// <summary>The currency that the card pays, which also selects its tab.</summary>
    public Currency Currency { get; set; }

    public int Count { get; set; }

    /// <summary>The caption of the button.</summary>
    public string Price { get; set; } = "";

    /// <summary>A value above 0 shows a sale badge.</summary>
    public int SalePercent { get; set; }

    public bool IsHidden { get; set; }
}
