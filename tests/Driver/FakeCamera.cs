using Kestrune.Engine;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>A camera for <see cref="VirtualPictureSources"/> that always shows the same picture.</summary>
public sealed class FakeCamera(bool isFrontFacing) : ICamera
{
    public bool IsFrontFacing => isFrontFacing;

    public bool IsDenied { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Red on the left, blue on the right.</summary>
    public static SKImage Halves(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var blue = new SKPaint { Color = SKColors.Blue };
        surface.Canvas.Clear(SKColors.Red);
        surface.Canvas.DrawRect(width / 2f, 0, width, height, blue);
        return surface.Snapshot();
    }

    public bool Play() => IsPlaying = true;

    public SKImage? ReadFrame() => Halves(64, 48);

    public void Stop() => IsPlaying = false;
}
