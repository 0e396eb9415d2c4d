namespace Kestrune.Engine;

public static class SpriteDrawing
{
    // Pictures are mostly drawn smaller than they are: without the steps between, fine lines would break up.
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static void Draw(this Sprite sprite, SKCanvas canvas, SKRect area, float alpha = 1)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) };
        canvas.DrawImage(sprite.Picture, sprite.Area, area, Smooth, paint);
    }
}
