namespace Kestrune.Data;

/// <summary>A bundle of rewards, paid together.</summary>
public sealed class CurrencyReward
{
    public int Coins { get; set; }

    /// <summary>Gifts.</summary>
    public int Presents { get; set; }

    /// <summary>League points.</summary>
    public int Lights { get; set; }

    /// <summary>Energy of the wheel.</summary>
    public int Energy { get; set; }

    public PhotoGiftsData PhotoGiftsData { get; set; } = new();
}
