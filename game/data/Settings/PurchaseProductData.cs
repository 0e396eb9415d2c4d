namespace Kestrune.Data.Settings;

/// <summary>The catalogue of special offers: the product id each one is reported under.</summary>
public sealed class PurchaseProductData
{
    public Dictionary<PurchaseProductType, string> Products { get; set; } = [];
}
