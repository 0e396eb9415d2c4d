using System.Runtime.CompilerServices;

namespace Kestrune.Views;

/// <summary>
/// A face on its white disc pre-rendered once for each look, so that
/// nothing is blurred or clipped while the strip runs.
/// </summary>
internal sealed class FacePictures
{
    public const float Diameter = 124;

    /// <summary>Room around the disc for its shadow and its blur, in units.</summary>
    public const float Reach = 28;

    private const float Ring = 5;

    // Cached as long as the portrait lives, because faces change places and return to the strip.
    private static readonly ConditionalWeakTable<Sprite, FacePictures> Known = new();

    private readonly float _pixelsPerUnit;
    private readonly Dictionary<FaceLook, Prerendered> _looks = [];

    private FacePictures(float pixelsPerUnit)
    {
        _pixelsPerUnit = pixelsPerUnit;
    }

    /// <param name="pixelsPerUnit">The window's scale.</param>
    public static Prerendered Find(Sprite portrait, FaceLook look, float pixelsPerUnit)
    {
        if (!Known.TryGetValue(portrait, out var pictures) || pictures._pixelsPerUnit != pixelsPerUnit)
            Known.AddOrUpdate(portrait, pictures = new(pixelsPerUnit));
        return pictures.Find(portrait, look);
    }

    private Prerendered Find(Sprite portrait, FaceLook look)
    {
        if (!_looks.TryGetValue(look, out var picture))
            _looks[look] = picture = Draw(canvas => DrawLook(canvas, portrait, look));
        return picture;
    }

    private Prerendered Draw(Action<SKCanvas> draw)
    {
        var side = (int)MathF.Ceiling((Diameter + (Reach * 2)) * _pixelsPerUnit);
        return new(side, side, draw);
    }

    private void DrawLook(SKCanvas canvas, Sprite portrait, FaceLook look)
    {
        if (look == FaceLook.Clear)
        {
            DrawFace(canvas, portrait);
            return;
        }

        var (along, across) = look == FaceLook.Streaked ? (11f, 0.6f) : (3.5f, 3.5f);
        using var filter = SKImageFilter.CreateBlur(along * _pixelsPerUnit, across * _pixelsPerUnit);
        using var paint = new SKPaint { ImageFilter = filter };
        Find(portrait, FaceLook.Clear).Draw(canvas, 0, 0, SKFilterMode.Nearest, paint);
    }

    private void DrawFace(SKCanvas canvas, Sprite portrait)
    {
        canvas.Scale(_pixelsPerUnit);
        canvas.Translate(Reach, Reach);
        var disc = new Vector2(Diameter);
        Shadows.Floating.Draw(canvas, disc, Corners.Round);

        using var paint = new SKPaint { Color = Colors.Paper, IsAntialias = true };
        canvas.DrawOval(SKRect.Create(Diameter, Diameter), paint);

        var face = SKRect.Create(Ring, Ring, Diameter - (Ring * 2), Diameter - (Ring * 2));
        using var circle = new SKRoundRect(face, face.Width / 2);
        canvas.ClipRoundRect(circle, antialias: true);
        canvas.DrawImage(portrait.Picture, portrait.Area, face, SpriteDrawing.Smooth, paint);
    }
}
