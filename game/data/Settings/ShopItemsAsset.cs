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

    /// <summary>The tab the card lies in, and what it pays.</summary>
    public Currency Currency { get; set; }

    public int Count { get; set; }

    /// <summary>The caption of the button.</summary>
    public string Price { get; set; } = "";

    /// <summary>Above 0 the card wears a badge.</summary>
    public int SalePercent { get; set; }

    public bool IsHidden { get; set; }
}
