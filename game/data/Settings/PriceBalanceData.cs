namespace Kestrune.Data.Settings;

/// <summary>Rising prices. Each has a base, an increment per purchase, and the number of purchases after which it stops rising.</summary>
public sealed class PriceBalanceData
{
    public int HotPhotoBasePrice { get; set; }

    public int HotPhotoPriceIncreaseCount { get; set; }

    public int HotPhotoPriceIncrement { get; set; }

    public int NormalPhotoBasePrice { get; set; }

    public int NormalPhotoPriceIncreaseCount { get; set; }

    public int NormalPhotoPriceIncrement { get; set; }

    public int DateSexBasePrice { get; set; }

    public int DateSexPriceIncreaseCount { get; set; }

    public int DateSexPriceIncrement { get; set; }

    public int DateArSexBasePrice { get; set; }

    public int DateArSexNormalPrice { get; set; }

    public int ChapterSkipBasePrice { get; set; }

    public int ChapterSkipIncreaseCount { get; set; }

    public float ChapterSkipIncrementPercent { get; set; }

    /// <summary>The price of the player's very first skip.</summary>
    public int SkipChapterGrace { get; set; }

    /// <summary>The price in gifts against which a skip is advertised as a sale; 0 for no sale badge.</summary>
    public int SkipChapterFullPrice { get; set; } = 667;

    public int DailyExtraRewardPrice { get; set; }

    public int TicketsPhotoBasePrice { get; set; }

    public int TicketsPhotoPriceIncreaseCount { get; set; }

    public int TicketsPhotoPriceIncrement { get; set; }
}
