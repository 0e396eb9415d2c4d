namespace Kestrune.Engine;

/// <summary>A single-colour vector icon.</summary>
public class VectorIcon : Node
{
    /// <summary>The side of the square that every path is drawn in.</summary>
    public const float PathSize = 256;

    private SKPath? _path;
    private SKColor _color = SKColors.Black;

    /// <summary>Shared and immutable, so it is not disposed with the icon.</summary>
    public SKPath? Path
    {
        get => _path;
        set => ChangeLook(ref _path, value);
    }

    public SKColor Color
    {
        get => _color;
        set => ChangeLook(ref _color, value);
    }

    protected override bool PaintsAlpha => true;

    protected override Vector2 Measure(Vector2 room) => new(24);

    protected override void Draw(SKCanvas canvas)
    {
        if (_path is null)
            return;

        var scale = Math.Min(Size.X, Size.Y) / PathSize;
        using var paint = new SKPaint { Color = _color.Fade(PaintAlpha), IsAntialias = true };
        canvas.Translate((Size.X - PathSize * scale) / 2, (Size.Y - PathSize * scale) / 2);
        canvas.Scale(scale);
        canvas.DrawPath(_path, paint);
    }
}
