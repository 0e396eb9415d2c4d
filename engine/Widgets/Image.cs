namespace Kestrune.Engine;

public enum Fit
{
    /// <summary>Shows the whole image, as large as possible.</summary>
    Contain,

    /// <summary>Fills the area and crops the overflow.</summary>
    Cover,

    /// <summary>Fills the area, ignoring the aspect ratio.</summary>
    Stretch,
}

/// <summary>Draws a sprite, by default at its natural size. Photos and avatars usually set a size and <see cref="Fit.Cover"/>.</summary>
public class Image : Node
{
    /// <summary>Images are authored at two pixels per unit.</summary>
    private const float PixelsPerUnit = 2;

    private Sprite? _sprite;
    private SKColor _tint = SKColors.White;
    private Fit _fit;
    private Vector2 _focus = new(0.5f);
    private Corners _corners;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value)
                return;

            _sprite = value;
            InvalidateLayout();
            Redraw();
        }
    }

    /// <summary>Multiplied with the picture's colours; white leaves it as it is.</summary>
    public SKColor Tint
    {
        get => _tint;
        set => ChangeLook(ref _tint, value);
    }

    public Fit Fit
    {
        get => _fit;
        set => ChangeLook(ref _fit, value);
    }

    /// <summary>The point that stays visible when <see cref="Fit.Cover"/> crops the image, from 0 to 1.</summary>
    public Vector2 Focus
    {
        get => _focus;
        set => ChangeLook(ref _focus, value);
    }

    public Corners Corners
    {
        get => _corners;
        set => ChangeLook(ref _corners, value);
    }

    protected override bool PaintsAlpha => true;

    protected override Vector2 Measure(Vector2 room)
    {
        if (_sprite is null)
            return Vector2.Zero;

        var own = new Vector2(_sprite.Area.Width, _sprite.Area.Height) / PixelsPerUnit;
        if (_fit is not (Fit.Contain or Fit.Cover) || own.X <= 0 || own.Y <= 0)
            return own;

        // If one side is fixed, the other follows the image's aspect ratio.
        var scale = WidthIsGiven ? room.X / own.X : HeightIsGiven ? room.Y / own.Y : Math.Min(1, Math.Min(room.X / own.X, room.Y / own.Y));
        return own * scale;
    }

    protected override void Draw(SKCanvas canvas)
    {
        var area = SKRect.Create(Size.X, Size.Y);
        if (_sprite is null || area.IsEmpty)
            return;

        canvas.Save();
        var target = _fit is Fit.Contain ? Contained(area) : area;
        if (_corners != default)
        {
            using var outline = _corners.Of(target);
            canvas.ClipRoundRect(outline, antialias: true);
        }

        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(_tint.Alpha).Fade(PaintAlpha), IsAntialias = true };
        using var tint = _tint.WithAlpha(255) == SKColors.White ? null : SKColorFilter.CreateBlendMode(_tint.WithAlpha(255), SKBlendMode.Modulate);
        paint.ColorFilter = tint;

        if (_fit == Fit.Cover)
            _sprite.DrawCovering(canvas, area, _focus, paint, cut: _corners != default);
        else
            canvas.DrawFitted(_sprite.Picture, _sprite.Area, target, paint, cut: _corners != default);

        canvas.Restore();
    }

    private SKRect Contained(SKRect area)
    {
        var scale = Math.Min(area.Width / _sprite!.Area.Width, area.Height / _sprite.Area.Height);
        var (width, height) = (_sprite.Area.Width * scale, _sprite.Area.Height * scale);
        return SKRect.Create((area.Width - width) / 2, (area.Height - height) / 2, width, height);
    }
}
