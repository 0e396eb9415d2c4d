namespace Kestrune.Engine;

/// <summary>
/// A text label. It wraps at the available width; if height or line count is limited, it first shrinks a little and then ends in an ellipsis. See
/// <see cref="RichText"/> for markup. Centred lines are balanced.
/// </summary>
public class Label : Node
{
    private string _text = "";
    private TextStyle _style = new();
    private SKColor? _color;
    private TextAlign _textAlign;
    private Align _vertical = Align.Center;
    private int? _maxLines;
    private float _minScale = 0.85f;
    private Laid _laid;
    private Laid _laidBefore;

    /// <summary>The text, with markup.</summary>
    public string Text
    {
        get => _text;
        set => ChangeText(ref _text, value ?? "");
    }

    /// <summary>The text without markup. Use it for player input, which is then shown literally.</summary>
    public string PlainText
    {
        get => RichText.Strip(_text);
        set => Text = RichText.Escape(value);
    }

    public TextStyle Style
    {
        get => _style;
        set => ChangeText(ref _style, value);
    }

    /// <summary>Defaults to the style's colour.</summary>
    public SKColor Color
    {
        get => _color ?? _style.Color;
        set => ChangeLook(ref _color, value);
    }

    public TextAlign TextAlign
    {
        get => _textAlign;
        set => ChangeText(ref _textAlign, value);
    }

    /// <summary>The vertical alignment of the text within the label.</summary>
    public Align Vertical
    {
        get => _vertical;
        set => ChangeLook(ref _vertical, value);
    }

    public int? MaxLines
    {
        get => _maxLines;
        set => ChangeText(ref _maxLines, value);
    }

    /// <summary>The smallest scale that the text shrinks to before it is truncated. 1 turns shrinking off.</summary>
    public float MinScale
    {
        get => _minScale;
        set => ChangeText(ref _minScale, value);
    }

    /// <summary>Shrinks before wrapping to a second line. For button captions.</summary>
    public bool PrefersOneLine { get; init; }

    public int LineCount => LayIn(Size).Layout.LineCount;

    /// <summary>True if the text is cut off.</summary>
    public bool Truncated => LayIn(Size).Layout.Truncated;

    /// <summary>True if a word had to be broken because it is wider than the label.</summary>
    public bool BreaksWords => LayIn(Size).Layout.BreaksWords;

    /// <summary>The bounds of the text itself in canvas units, which may differ from the label's.</summary>
    public SKRect TextRect
    {
        get
        {
            var laid = LayIn(Size);
            var left = laid.Layout.LeftEdge(Size.X / laid.Scale, _textAlign) * laid.Scale;
            return CanvasMatrix().Map(SKRect.Create(left, TopOf(laid), laid.Size.X, laid.Size.Y));
        }
    }

    protected override bool PaintsAlpha => true;

    protected override Edges Bleed => new(2 + Math.Max(_style.Outline?.Width ?? 0, (_style.Shadow?.Blur ?? 0) * 1.5f + (_style.Shadow?.Down ?? 0)));

    protected override Vector2 Measure(Vector2 room)
    {
        var laid = LayIn(new(room.X, HeightIsGiven ? room.Y : float.PositiveInfinity));
        return laid.Size;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_text.Length == 0)
            return;

        var laid = LayIn(Size);
        canvas.Translate(0, TopOf(laid));
        if (laid.Scale != 1)
            canvas.Scale(laid.Scale);
        laid.Layout.Draw(canvas, Size.X / laid.Scale, _textAlign, Color.Fade(PaintAlpha));
    }

    private float TopOf(Laid laid) => _vertical switch
    {
        Align.Center => (Size.Y - laid.Size.Y) / 2,
        Align.End => Size.Y - laid.Size.Y,
        _ => 0,
    };

    private Laid LayIn(Vector2 room)
    {
        if (_laid.Answers(room))
            return _laid;
        if (_laidBefore.Answers(room))
            return _laidBefore;

        _laidBefore = _laid;
        return _laid = Lay(room);
    }

    private Laid Lay(Vector2 room)
    {
        var spans = RichText.Parse(_text, _style.Size);
        var layout = default(TextLayout);
        if (_maxLines == 1)
        {
            layout = Typesetter.Lay(spans, _style, maxLines: 1);
            var needed = room.X / Math.Max(1, layout.Size.X);
            if (needed >= 0.999f && !layout.Truncated)
                return new(layout, 1, room);
            if (needed >= _minScale && !layout.Truncated)
                return new(layout, needed, room);
            return new(Typesetter.Lay(spans, _style, room.X / _minScale, 1), _minScale, room);
        }

        if (PrefersOneLine)
        {
            layout = Typesetter.Lay(spans, _style);
            var needed = room.X / Math.Max(1, layout.Size.X);
            if (needed >= _minScale)
                return new(layout, needed >= 0.999f ? 1 : needed, room);
        }

        // Try only a few scales, so that neighbouring labels of similar length end up the same size.
        for (var step = 0; step < 4; step++)
        {
            var scale = 1 - (1 - _minScale) * step / 3;
            layout = Typesetter.Lay(spans, _style, room.X / scale, _maxLines, isBalanced: _textAlign == TextAlign.Center);
            if (!layout.Truncated && !layout.BreaksWords && layout.Size.Y * scale <= room.Y + 0.5f)
                return new(layout, scale, room);
            if (_minScale >= 1)
                break;
        }

        var height = _style.LineHeight * _minScale;
        var lines = float.IsFinite(room.Y) ? Math.Max(1, (int)((room.Y + 0.5f) / height)) : int.MaxValue;
        lines = Math.Min(lines, _maxLines ?? int.MaxValue);
        return new(Typesetter.Lay(spans, _style, room.X / _minScale, lines == int.MaxValue ? null : lines), _minScale, room);
    }

    private void ChangeText<T>(ref T property, T value)
    {
        if (EqualityComparer<T>.Default.Equals(property, value))
            return;

        property = value;
        _laid = _laidBefore = default;
        InvalidateLayout();
        Redraw();
    }

    /// <summary>A cached text layout and the space it was made for.</summary>
    private readonly record struct Laid(TextLayout Layout, float Scale, Vector2 Room)
    {
        public Vector2 Size => Layout.Size * Scale;

        public bool Answers(Vector2 room)
        {
            if (Layout is null)
                return false;
            if (Room == room)
                return true;

            // An unscaled, complete layout stays valid for any space between its own size and the space it was given.
            return Scale == 1 && !Layout.Truncated
                && room.X <= Room.X && room.X >= Size.X - 0.01f
                && room.Y >= Size.Y - 0.5f;
        }
    }
}
