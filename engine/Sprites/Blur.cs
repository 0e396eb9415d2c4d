using System.Runtime.CompilerServices;

namespace Kestrune.Engine;

/// <summary>Blurred copies of sprites, cached per sprite and strength.</summary>
public static class Blur
{
    // Blurred copies are stored at a quarter of the size: it looks the same and takes a sixteenth of the memory.
    private const int Shrink = 4;

    private static readonly ConditionalWeakTable<Sprite, Dictionary<float, Sprite>> Copies = new();

    /// <param name="strength">The blur radius in source pixels.</param>
    public static Sprite Blurred(this Sprite sprite, float strength)
    {
        var copies = Copies.GetValue(sprite, static _ => []);
        lock (copies)
        {
            if (!copies.TryGetValue(strength, out var copy))
                copies[strength] = copy = new(Create(sprite, strength));
            return copy;
        }
    }

    /// <summary>Draws an image blurred, with clamped edges so that they do not fade out.</summary>
    internal static void Draw(SKCanvas canvas, SKImage image, SKRect source, SKRect target, float strength)
    {
        using var filter = SKImageFilter.CreateBlur(strength, strength, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.DrawImage(image, source, target, SpriteDrawing.Smooth, paint);
    }

    private static SKImage Create(Sprite sprite, float strength)
    {
        var (width, height) = (Math.Max(1, sprite.Area.Width / Shrink), Math.Max(1, sprite.Area.Height / Shrink));
        var target = SKRect.Create(width, height);

        if (sprite.Picture.IsLazyGenerated)
        {
            // A lazily decoded image may never be drawn, so defer the blur as well.
            using var recorder = new SKPictureRecorder();
            Draw(recorder.BeginRecording(target), sprite.Picture, sprite.Area, target, strength / Shrink);
            using var picture = recorder.EndRecording();
            return SKImage.FromPicture(picture, new(width, height));
        }

        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        Draw(surface.Canvas, sprite.Picture, sprite.Area, target, strength / Shrink);
        return surface.Snapshot();
    }
}
