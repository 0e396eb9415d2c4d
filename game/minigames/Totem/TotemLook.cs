namespace Kestrune.Views;

/// <summary>Sprites, colours and the time format shared by the totem's widget and popups.</summary>
internal static class TotemLook
{
    public const string AwakeSprite = "totem_2";

    public static readonly Gradient AwakeDisc = Gradient.Radial(new(0.5f), (0, Colors.GoldTint), (1, new(0xFF, 0xD0, 0x6B)));

    /// <summary>Formats the wait between two prizes as "4 hours" or "3 h 30 min".</summary>
    public static string Format(TimeSpan time) => time is { Minutes: 0, TotalHours: > 1 }
        ? Localization.Get("loc_totem_hours", time.TotalHours)
        : $"{(int)time.TotalHours} h {time.Minutes} min";
}
