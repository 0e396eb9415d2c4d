using System.Collections.Concurrent;

namespace Kestrune;

/// <summary>The dark background with rays behind celebration popups. Add the content as siblings, not as children.</summary>
public sealed class PartyBackground : Node
{
    /// <summary>The ray colour for romantic popups. The others use gold.</summary>
    public static readonly SKColor RosyRays = new(0xFF, 0xB4, 0xD2, 0x90);

    private const int MostNights = 4;

    // A shared cache: rendering one background takes several frames.
    private static readonly ConcurrentDictionary<Night, Lazy<SKImage>> Nights = new();

    private readonly SKColor? _rays;

    public PartyBackground()
        : this(null)
    {
    }

    public PartyBackground(SKColor? rays)
    {
        _rays = rays;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
    }

    /// <summary>Renders the background on a worker thread in advance, so that the popup opens without a hitch.</summary>
    public static void Prepare(Stage stage, SKColor? rays)
    {
        var night = new Night(stage.Size, stage.PixelsPerUnit, rays);
        Task.Run(() => Find(night));
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Stage is not null && Size is { X: > 0, Y: > 0 })
            canvas.DrawFinished(Find(new(Size, Stage.PixelsPerUnit, _rays)), 0, 0, Stage.PixelsPerUnit);
    }

    private static SKImage Find(Night night)
    {
        if (Nights.Count > MostNights)
            Nights.Clear();
        return Nights.GetOrAdd(night, static night => new(() => Paint(night))).Value;
    }

    private static SKImage Paint(Night night)
    {
        var size = night.Size * night.PixelsPerUnit;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(night.PixelsPerUnit);
        using var shader = Gradients.Party.CreateShader(night.Size);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        surface.Canvas.DrawRect(SKRect.Create(night.Size.X, night.Size.Y), paint);
        using var rays = night.Rays is { } color ? new Rays { Color = color } : new Rays();
        rays.Paint(surface.Canvas, night.Size);
        return surface.Snapshot();
    }

    private readonly record struct Night(Vector2 Size, float PixelsPerUnit, SKColor? Rays);
}
