namespace Kestrune.Data;

public sealed class CurrencyReward
{
    public int Coins { get; set; }
    public int Presents { get; set; }
    public int Lights { get; set; }
    public int Energy { get; set; }
    public PhotoGiftsData? PhotoGiftsData { get; set; }
}
