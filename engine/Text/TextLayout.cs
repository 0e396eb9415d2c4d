/*
 * Holds text that has already been broken into lines and paints it onto a canvas. Typesetter
 * builds the lines, pieces and pictures with horizontal positions as if left-aligned and vertical
 * positions already final. Draw therefore only adds a sideways shift per line, so one layout
 * serves different widths, alignments and colours. It paints in layers: shadow, outlines, letters
 * with their strokes, then inline sprites.
 */
namespace Kestrune.Engine;

/// <summary>Laid-out text that can be drawn repeatedly in any colour.</summary>
public sealed class TextLayout
{
    private readonly TextStyle _style;
    private readonly List<Line> _lines;
    private readonly List<Picture>? _pictures;
    /// <summary>
    /// Decides which side Start and End mean in Shift.
    /// </summary>
    private readonly bool _fromRight;

    internal TextLayout(TextStyle style, Vector2 size, List<Line> lines, List<Picture>? pictures, bool truncated, bool fromRight)
    {
        _style = style;
        _lines = lines;
        _pictures = pictures;
        _fromRight = fromRight;
        Size = size;
        Truncated = truncated;
    }

    /// <summary>The width is that of the widest line.</summary>
    public Vector2 Size { get; }

    public int LineCount => _lines.Count;

    /// <summary>True if the text was cut off with an ellipsis.</summary>
    public bool Truncated { get; }

    /// <summary>True if a word had to be broken because it is longer than the line.</summary>
    public bool BreaksWords { get; internal init; }

    /// <param name="width">The lines are aligned within it.</param>
    public void Draw(SKCanvas canvas, float width, TextAlign align, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true };

        if (_style.Shadow is { } shadow)
        {
            // Skia takes a sigma here, so the blur is halved. The filter must outlive the drawing
            // below and is detached from the paint before it is disposed.
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2);
            paint.MaskFilter = blur;
            // The shadow ignores the pieces' own colours and fades with the text: alpha 128 on
            // both sides gives 128 * 128 / 255 = 64.
            DrawLetters(canvas, width, align, paint, _ => shadow.Color.WithAlpha((byte)(shadow.Color.Alpha * color.Alpha / 255)), shadow.Down);
            paint.MaskFilter = null;
        }

        DrawOutlines(canvas, width, align, paint, color.Alpha);
        DrawLetters(canvas, width, align, paint, own => own ?? color, 0);

        if (_pictures is null)
            return;

        foreach (var picture in _pictures)
        {
            var area = picture.Area;
            // SKRect is a struct, so this moves a local copy and the stored area stays unshifted
            // for the next draw.
            area.Offset(Shift(_lines[picture.Line], width, align), 0);
            picture.Sprite.Draw(canvas, area, color.Alpha / 255f);
        }
    }

    /// <summary>The left edge of the leftmost line.</summary>
    internal float LeftEdge(float width, TextAlign align) => _lines.Count > 0 ? _lines.Min(line => Shift(line, width, align)) : 0;

    private void DrawLetters(SKCanvas canvas, float width, TextAlign align, SKPaint paint, Func<SKColor?, SKColor> color, float down)
    {
        foreach (var line in _lines)
        {
            var x = Shift(line, width, align);
            foreach (var piece in line.Pieces)
            {
                paint.Color = color(piece.Color);
                if (piece.Letters is not null)
                    canvas.DrawText(piece.Letters, x, down, paint);
                else
                    canvas.DrawRect(piece.Stroke.Left + x, piece.Stroke.Top + down, piece.Stroke.Width, piece.Stroke.Height, paint);
            }
        }
    }

    private void DrawOutlines(SKCanvas canvas, float width, TextAlign align, SKPaint paint, byte alpha)
    {
        foreach (var line in _lines)
        {
            foreach (var piece in line.Pieces)
            {
                // A piece's own outline wins over the style's. Underlines and strikethroughs have
                // no letters and get none.
                if ((piece.Outline ?? _style.Outline) is not { } outline || piece.Letters is null)
                    continue;

                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeJoin = SKStrokeJoin.Round;
                // A stroke is centred on the glyph's edge, so width 2 strokes 4: 2 show outside
                // and the inner 2 are covered by the letters drawn afterwards.
                paint.StrokeWidth = outline.Width * 2;
                paint.Color = outline.Color.WithAlpha((byte)(outline.Color.Alpha * alpha / 255));
                canvas.DrawText(piece.Letters, Shift(line, width, align), 0, paint);
                // The paint is shared with DrawLetters, which needs it filling again.
                paint.Style = SKPaintStyle.Fill;
            }
        }
    }

    /// <summary>
    /// The line's own alignment from markup beats the caller's. In a width of 200, a line of 120
    /// shifts by 40 when centred and by 80 when right-aligned.
    /// </summary>
    private float Shift(Line line, float width, TextAlign align) => (line.Align ?? align) switch
    {
        TextAlign.Center => (width - line.Width) / 2,
        TextAlign.Right => width - line.Width,
        TextAlign.Start when _fromRight => width - line.Width,
        TextAlign.End when !_fromRight => width - line.Width,
        _ => 0,
    };

    internal sealed record Line(float Width, float Top, float Height, float Baseline, TextAlign? Align, List<Piece> Pieces);

    /// <summary>Glyphs of one style, or an underline or strikethrough.</summary>
    internal sealed record Piece(SKTextBlob? Letters, SKRect Stroke, SKColor? Color, Outline? Outline);

    /// <summary>
    /// Line is an index into the layout's lines, needed to shift the sprite along with its text.
    /// </summary>
    internal readonly record struct Picture(Sprite Sprite, SKRect Area, int Line);
}
