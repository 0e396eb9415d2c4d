namespace Kestrune.Data.Enums;

public enum ShopItemKind
{
    /// <summary>Paid by watching a video.</summary>
    Ads = 777,
}
