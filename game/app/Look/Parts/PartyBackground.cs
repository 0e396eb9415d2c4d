using System.Collections.Concurrent;

namespace Kestrune;

/// <summary>The dark background with rays behind celebration popups. Add the content as siblings, not as children.</summary>
public sealed class PartyBackground : Node
{
    /// <summary>The ray colour for romantic popups. The others use gold.</summary>
    public static readonly SKColor RosyRays = new(0xFF, 0xB4, 0xD2, 0x90);

    private const int MostNights = 4;

    /// <summary>The rays' length as a share of the height of a tall page.</summary>
    private const float TallReach = 0.39f;

    // A shared cache: rendering one background takes several frames.
    private static readonly ConcurrentDictionary<Night, Prerendered> Nights = new();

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

    /// <summary>Renders the background in advance, so that the popup only has to copy it.</summary>
    public static void Prepare(Stage stage, SKColor? rays) => Find(new(stage.Size, stage.PixelsPerUnit, rays));

    protected override void Draw(SKCanvas canvas)
    {
        if (Stage is not null && Size is { X: > 0, Y: > 0 })
            canvas.DrawFinished(Find(new(Size, Stage.PixelsPerUnit, _rays)), 0, 0, Stage.PixelsPerUnit);
    }

    private static Prerendered Find(Night night)
    {
        if (Nights.Count > MostNights)
            Nights.Clear();
        return Nights.GetOrAdd(night, Render);
    }

    private static Prerendered Render(Night night)
    {
        var size = night.Size * night.PixelsPerUnit;
        return new((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), canvas =>
        {
            canvas.Scale(night.PixelsPerUnit);
            using var shader = Gradients.Party.CreateShader(night.Size);
            using var paint = new SKPaint { Shader = shader, IsDither = true };
            canvas.DrawRect(SKRect.Create(night.Size.X, night.Size.Y), paint);

            // In a tall window the rays grow with the page, or they would end in mid-screen.
            var reach = Math.Max(Rays.UsualReach, night.Size.Y * TallReach);
            using var rays = night.Rays is { } color ? new Rays { Color = color, Reach = reach } : new Rays { Reach = reach };
            rays.Paint(canvas, night.Size);
        });
    }

    private readonly record struct Night(Vector2 Size, float PixelsPerUnit, SKColor? Rays);
}
