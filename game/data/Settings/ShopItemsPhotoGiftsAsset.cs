namespace Kestrune.Data.Settings;

/// <summary>The loot boxes of photo gifts, and the odds of their contents.</summary>
public sealed class ShopItemsPhotoGiftsAsset
{
    public List<ShopPhotoGifts> ShopPhotoGiftsItems { get; set; } = [];

    public List<StagePhotoGifts> StagePhotoGifts { get; set; } = [];
}

/// <summary>A box as the shop shows it.</summary>
public sealed class ShopPhotoGifts
{
    public LootboxType LootboxType { get; set; }

    /// <summary>The gifts the box can hold.</summary>
    public PhotoGiftsType PhotoGiftsType { get; set; }

    /// <summary>The picture on the card, by address.</summary>
    public string PurchaseSprite { get; set; } = "";

    public Currency Currency { get; set; } = Currency.Gifts;

    /// <summary>A whole number, written as text.</summary>
    public string Price { get; set; } = "";

    /// <summary>A text key.</summary>
    public string NameBox { get; set; } = "Gift Mystery";

    /// <summary>The picture of the open box, by address.</summary>
    public string RewardImage { get; set; } = "";

    /// <summary>The shop shows the box.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>The colours of the card's header, from left to right.</summary>
    public List<string> GradientHeader { get; set; } = ["#000000", "#FFFFFF"];
}

/// <summary>The odds of a box. Every purchase raises the chance of the last and best range.</summary>
public sealed class StagePhotoGifts
{
    public LootboxType LootboxType { get; set; }

    public List<IssuingRranges> IssuingRranges { get; set; } = [];

    /// <summary>The chance of the last range, out of 101 rolls.</summary>
    public int PresentStart { get; set; } = 1;

    /// <summary>Added to that chance by each purchase.</summary>
    public int IncrementPresrnt { get; set; } = 1;

    /// <summary>After this many purchases the count, and with it the chance of the last range, starts again.</summary>
    public int AttemptNumberMax { get; set; } = 10;

    /// <summary>The range of the first purchase.</summary>
    public int FirstPrizeIndex { get; set; }
}

public sealed class IssuingRranges
{
    /// <summary>Gifts of each kind in the box.</summary>
    public int CountPrize { get; set; }

    /// <summary>The lowest roll, 0 to 100, that reaches this range.</summary>
    public int ProbabilityGetting { get; set; }
}
