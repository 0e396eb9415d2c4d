namespace Kestrune.Engine;

public static class SpriteDrawing
{
    // Sampling with mipmaps. Most images are drawn scaled down, where fine lines would otherwise alias.
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static void Draw(this Sprite sprite, SKCanvas canvas, SKRect area, float alpha = 1)
    {
        using var paint = new SKPaint { Color = SKColors.White.Fade(alpha) };
        canvas.DrawFitted(sprite.Picture, sprite.Area, area, paint);
    }

    /// <summary>Fills the area and crops the overflow, keeping the focus point (0 to 1) visible.</summary>
    public static void DrawCovering(this Sprite sprite, SKCanvas canvas, SKRect area, Vector2 focus, SKPaint? paint = null, bool cut = false)
    {
        var drawn = sprite.Enlarged ?? sprite;
        canvas.DrawFitted(drawn.Picture, drawn.Covering(area, focus), area, paint, cut);
    }

    /// <summary>The source rectangle that has the area's aspect ratio.</summary>
    private static SKRect Covering(this Sprite sprite, SKRect area, Vector2 focus)
    {
        var whole = sprite.Area;
        var scale = Math.Min(whole.Width / area.Width, whole.Height / area.Height);
        var (width, height) = (Math.Min(whole.Width, area.Width * scale), Math.Min(whole.Height, area.Height * scale));
        var left = Math.Clamp((whole.Width * focus.X) - (width / 2), 0, whole.Width - width);
        var top = Math.Clamp((whole.Height * focus.Y) - (height / 2), 0, whole.Height - height);
        return SKRect.Create(whole.Left + left, whole.Top + top, width, height);
    }
}
