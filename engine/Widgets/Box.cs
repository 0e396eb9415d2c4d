namespace Kestrune.Engine;

/// <summary>A border inside the edge.</summary>
public sealed record Border(SKColor Color, float Width);

/// <summary>A rectangle with round corners, filled with a colour or a gradient, with a border and a shadow. Children lie on it.</summary>
public class Box : Container
{
    private SKColor _color;
    private Gradient? _gradient;
    private Border? _border;
    private Shadow? _shadow;
    private Corners _corners;
    private GradientPicture? _picture;

    public SKColor Color
    {
        get => _color;
        set => ChangeLook(ref _color, value);
    }

    /// <summary>Replaces the colour.</summary>
    public Gradient? Gradient
    {
        get => _gradient;
        set
        {
            if (_gradient == value)
                return;

            _gradient = value;
            DropPicture();
            Redraw();
        }
    }

    public Border? Border
    {
        get => _border;
        set => ChangeLook(ref _border, value);
    }

    public Shadow? Shadow
    {
        get => _shadow;
        set
        {
            if (_shadow == value)
                return;

            // Invalidate before and after the change, so that the larger shadow's area is redrawn.
            Redraw();
            _shadow = value;
            Redraw();
        }
    }

    public Corners Corners
    {
        get => _corners;
        set => ChangeLook(ref _corners, value);
    }

    protected override Edges Bleed => _shadow?.Reach ?? default;

    protected override SKRect OpaqueArea
    {
        get
        {
            if (_gradient is { IsOpaque: false } || (_gradient is null && _color.Alpha < 255) || _border is { Color.Alpha: < 255 })
                return SKRect.Empty;

            var corners = _corners.Fit(Size);
            var round = Math.Max(Math.Max(corners.TopLeft, corners.TopRight), Math.Max(corners.BottomLeft, corners.BottomRight));
            return new(0, round, Size.X, Size.Y - round);
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var area = SKRect.Create(Size.X, Size.Y);
        if (area.IsEmpty)
            return;

        var corners = _corners.Fit(Size);
        using var outline = corners.Of(area);
        if (_shadow is not null)
            DrawShadow(canvas, _shadow, corners, outline);

        using var paint = new SKPaint { IsAntialias = true, Color = _color };

        // End the fill halfway under the border, so that it does not bleed through the antialiased outer edge.
        var inset = (_border?.Width ?? 0) / 2;
        if (_gradient is not null)
        {
            (_picture ??= new(_gradient)).Draw(canvas, Size, corners, Stage?.PixelsPerUnit ?? 0, inset);
        }
        else if (_color.Alpha > 0)
        {
            using var filled = Inset(area, corners, inset);
            canvas.DrawRoundRect(filled, paint);
        }

        if (_border is null)
            return;

        using var inner = Inset(area, corners, _border.Width);
        paint.Color = _border.Color;
        canvas.DrawRoundRectDifference(outline, inner, paint);
    }

    protected override void OnDispose()
    {
        DropPicture();
        base.OnDispose();
    }

    private static SKRoundRect Inset(SKRect area, Corners corners, float by) => corners.Grow(-by).Of(SKRect.Inflate(area, -by, -by));

    private void DrawShadow(SKCanvas canvas, Shadow shadow, Corners corners, SKRoundRect outline)
    {
        // A translucent box must not show its own shadow through itself.
        var seeThrough = _gradient is null && _color.Alpha < 255;
        if (seeThrough)
        {
            canvas.Save();
            canvas.ClipRoundRect(outline, SKClipOperation.Difference, antialias: true);
        }

        ShadowPictures.Draw(canvas, shadow, Size, corners, 1, Stage?.PixelsPerUnit, isCovered: !OpaqueArea.IsEmpty);
        if (seeThrough)
            canvas.Restore();
    }

    private void DropPicture()
    {
        _picture?.Dispose();
        _picture = null;
    }
}
