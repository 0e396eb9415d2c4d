namespace Kestrune.Data;

/// <summary>A balance before and after a change, for views that count from one to the other.</summary>
public sealed class CurrencySpanData
{
    public Currency Currency { get; set; }

    public int BaseValue { get; set; }

    public int NewValue { get; set; }
}
