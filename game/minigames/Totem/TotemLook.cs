namespace Kestrune.Views;

/// <summary>Sprites, colours and the time format shared by the totem's widget and popups.</summary>
internal static class TotemLook
{
    public const string AwakeSprite = "totem_2";

    public static readonly Gradient AwakeDisc = Gradient.Radial(new(0.5f), (0, Colors.GoldTint), (1, new(0xFF, 0xD0, 0x6B)));

    /// <summary>Formats the time like "04h 00m". Whole days are not shown.</summary>
    public static string Format(TimeSpan time) => $"{time.Hours:00}h {time.Minutes:00}m";
}
