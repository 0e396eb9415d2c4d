namespace Kestrune.Data.Enums;

/// <summary>The keys of special offers.</summary>
public enum PurchaseProductType
{
    /// <summary>Lives for the love game.</summary>
    LoveAdventurePack = 32,
}
