namespace Kestrune.Engine;

internal static class CanvasExtensions
{
    /// <summary>Draws within these pixels, and leaves the canvas's transform and clip as they were.</summary>
    public static void DrawClipped(this SKCanvas canvas, SKRectI pixels, Action<SKCanvas> draw)
    {
        var depth = canvas.Save();
        canvas.ClipRect(pixels);
        draw(canvas);
        canvas.RestoreToCount(depth);
    }
}
