namespace Kestrune.Engine;

public static class ColorExtensions
{
    /// <summary>The same colour with its alpha multiplied by a share from 0 to 1.</summary>
    public static SKColor Fade(this SKColor color, float share) => color.WithAlpha((byte)MathF.Round(color.Alpha * share));
}
