namespace Kestrune.Engine;

public enum Fit
{
    /// <summary>Shows the whole image, as large as possible.</summary>
    Contain,

    /// <summary>Fills the area and crops the overflow.</summary>
    Cover,

    /// <summary>Fills the area, ignoring the aspect ratio.</summary>
    Stretch,

    /// <summary>Nine-slice scaling: the borders keep their size and the middle is stretched.</summary>
    Sliced,

    /// <summary>Repeated at its own size.</summary>
    Tile,
}

/// <summary>The direction in which a partly filled image grows.</summary>
public enum FillWay
{
    Right,
    Left,
    Down,
    Up,

    /// <summary>A radial fill that starts at <see cref="Image.FillStart"/>.</summary>
    Clockwise,
    Counterclockwise,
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
    private Edges _borders;
    private float _fill = 1;
    private FillWay _fillWay;
    private float _fillStart;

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

    /// <summary>For <see cref="Fit.Sliced"/>: the unstretched borders, in the picture's pixels.</summary>
    public Edges Borders
    {
        get => _borders;
        set => ChangeLook(ref _borders, value);
    }

    /// <summary>The share of the picture that is shown, from 0 to 1.</summary>
    public float Fill
    {
        get => _fill;
        set => ChangeLook(ref _fill, Math.Clamp(value, 0, 1));
    }

    public FillWay FillWay
    {
        get => _fillWay;
        set => ChangeLook(ref _fillWay, value);
    }

    /// <summary>The start angle of a radial fill, in degrees clockwise from the top.</summary>
    public float FillStart
    {
        get => _fillStart;
        set => ChangeLook(ref _fillStart, value);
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
        if (_sprite is null || _fill <= 0 || area.IsEmpty)
            return;

        canvas.Save();
        if (_fill < 1)
            CutToFill(canvas, area);

        var target = _fit is Fit.Contain ? Contained(area) : area;
        if (_corners != default)
        {
            using var outline = _corners.Of(target);
            canvas.ClipRoundRect(outline, antialias: true);
        }

        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(_tint.Alpha * PaintAlpha)), IsAntialias = true };
        using var tint = _tint.WithAlpha(255) == SKColors.White ? null : SKColorFilter.CreateBlendMode(_tint.WithAlpha(255), SKBlendMode.Modulate);
        paint.ColorFilter = tint;

        switch (_fit)
        {
            case Fit.Cover:
                _sprite.DrawCovering(canvas, area, _focus, paint, cut: _corners != default);
                break;
            case Fit.Sliced:
                DrawSliced(canvas, area, paint);
                break;
            case Fit.Tile:
                DrawTiles(canvas, area, paint);
                break;
            default:
                canvas.DrawFitted(_sprite.Picture, _sprite.Area, target, paint, cut: _corners != default);
                break;
        }

        canvas.Restore();
    }

    private SKRect Contained(SKRect area)
    {
        var scale = Math.Min(area.Width / _sprite!.Area.Width, area.Height / _sprite.Area.Height);
        var (width, height) = (_sprite.Area.Width * scale, _sprite.Area.Height * scale);
        return SKRect.Create((area.Width - width) / 2, (area.Height - height) / 2, width, height);
    }

    private void DrawSliced(SKCanvas canvas, SKRect area, SKPaint paint)
    {
        var source = _sprite!.Area;
        float[] sourceX = [source.Left, source.Left + _borders.Left, source.Right - _borders.Right, source.Right];
        float[] sourceY = [source.Top, source.Top + _borders.Top, source.Bottom - _borders.Bottom, source.Bottom];

        // Shrink the borders proportionally if they do not fit.
        var shrink = Math.Min(1, Math.Min(
            area.Width * PixelsPerUnit / Math.Max(1, _borders.Horizontal),
            area.Height * PixelsPerUnit / Math.Max(1, _borders.Vertical))) / PixelsPerUnit;
        float[] targetX = [0, _borders.Left * shrink, area.Width - _borders.Right * shrink, area.Width];
        float[] targetY = [0, _borders.Top * shrink, area.Height - _borders.Bottom * shrink, area.Height];

        // Smoothed edges would show as seams between the pieces.
        paint.IsAntialias = false;
        for (var y = 0; y < 3; y++)
        {
            for (var x = 0; x < 3; x++)
            {
                var from = new SKRect(sourceX[x], sourceY[y], sourceX[x + 1], sourceY[y + 1]);
                var to = new SKRect(targetX[x], targetY[y], targetX[x + 1], targetY[y + 1]);
                if (!from.IsEmpty && !to.IsEmpty)
                    canvas.DrawImage(_sprite.Picture, from, to, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
        }
    }

    private void DrawTiles(SKCanvas canvas, SKRect area, SKPaint paint)
    {
        using var part = _sprite!.Area.Size == _sprite.Picture.Info.Size ? null : _sprite.Picture.Subset(_sprite.Area);
        using var shader = (part ?? _sprite.Picture).ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SpriteDrawing.Smooth, SKMatrix.CreateScale(1 / PixelsPerUnit, 1 / PixelsPerUnit));
        paint.Shader = shader;
        canvas.DrawRect(area, paint);
        paint.Shader = null;
    }

    private void CutToFill(SKCanvas canvas, SKRect area)
    {
        switch (_fillWay)
        {
            case FillWay.Right:
                canvas.ClipRect(new(0, 0, area.Width * _fill, area.Height));
                break;
            case FillWay.Left:
                canvas.ClipRect(new(area.Width * (1 - _fill), 0, area.Width, area.Height));
                break;
            case FillWay.Down:
                canvas.ClipRect(new(0, 0, area.Width, area.Height * _fill));
                break;
            case FillWay.Up:
                canvas.ClipRect(new(0, area.Height * (1 - _fill), area.Width, area.Height));
                break;
            default:
                using (var pie = Pie(area, _fillStart - 90, _fill * (_fillWay == FillWay.Clockwise ? 360 : -360)))
                    canvas.ClipPath(pie, antialias: true);
                break;
        }
    }

    private static SKPath Pie(SKRect area, float start, float sweep)
    {
        // Wide enough for the corners of the area.
        var radius = new Vector2(area.Width, area.Height).Length() / 2 + 1;
        var circle = new SKRect(area.MidX - radius, area.MidY - radius, area.MidX + radius, area.MidY + radius);
        using var pie = new SKPathBuilder();
        pie.MoveTo(area.MidX, area.MidY);
        pie.ArcTo(circle, start, sweep, false);
        pie.Close();
        return pie.Detach();
    }
}
