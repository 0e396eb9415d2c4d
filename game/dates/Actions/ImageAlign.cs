namespace Kestrune.Data.Enums;

/// <summary>Which part of a wide background shows.</summary>
public enum ImageAlign
{
    Left = 0,
    Center = 1,
    Right = 2,
}

public static class ImageAligns
{
    /// <summary>Only the first letter may be in either case. Any other text gives the centre.</summary>
    public static ImageAlign Parse(string text) => text switch
    {
        "left" or "Left" => ImageAlign.Left,
        "right" or "Right" => ImageAlign.Right,
        _ => ImageAlign.Center,
    };

    /// <summary>The part that shows, from 0 at the left end to 1 at the right.</summary>
    public static float Position(this ImageAlign align) => align switch
    {
        ImageAlign.Left => 0,
        ImageAlign.Center => 0.5f,
        ImageAlign.Right => 1,
        _ => throw new ArgumentOutOfRangeException(nameof(align), align, "There is no such alignment."),
    };
}
