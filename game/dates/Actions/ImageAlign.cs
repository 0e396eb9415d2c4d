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
    /// <summary>"right" and "Right" are understood; whatever else it may be shows the middle.</summary>
    public static ImageAlign Parse(string text) => text switch
    {
        "left" or "Left" => ImageAlign.Left,
        "right" or "Right" => ImageAlign.Right,
        _ => ImageAlign.Center,
    };
}
