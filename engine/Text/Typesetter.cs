using System.Buffers;
using Topten.RichTextKit;
using Kit = Topten.RichTextKit;

namespace Kestrune.Engine;

/// <summary>Breaks text into lines and positions glyphs and inline sprites.</summary>
public static class Typesetter
{
    // The placeholder character for an inline sprite: present in every font, direction-neutral and not trimmed at line ends. Letter spacing widens it
    // to the sprite's width.
    private const string SpriteHolder = "\u2022";

    /// <summary>An inline sprite is 1.36 times the font size, including its transparent border, and is centred on the cap height.</summary>
    private const float SpriteSize = 1.36f;

    private const int MostBalancedLines = 5;

    private static readonly Lock Gate = new();
    private static readonly TextBlock Block = NewBlock();

    static Typesetter()
    {
        FontFallback.CharacterMatcher = OwnFonts.Instance;
    }

    /// <param name="spans">From <see cref="RichText.Parse"/>, or one plain span.</param>
    /// <param name="width">The wrapping width; infinity turns wrapping off.</param>
    /// <param name="maxLines">Longer text ends in an ellipsis.</param>
    /// <param name="isBalanced">Makes the lines of a short text similarly long, so that the last one is not a single word.</param>
    public static TextLayout Lay(IReadOnlyList<TextSpan> spans, TextStyle style, float width = float.PositiveInfinity, int? maxLines = null, bool isBalanced = false)
    {
        // Reuse one block for all texts: its buffers are large, and a layout copies only what it draws.
        lock (Gate)
        {
            Fill(Block, spans, style);
            Block.MaxWidth = float.IsFinite(width) ? Math.Max(width, 1) : null;
            Block.MaxLines = maxLines;
            if (isBalanced)
                Balance(Block);
            return Take(Block, style);
        }
    }

    /// <summary>Lays out one unwrapped line and also returns its block, for carets and hit tests.</summary>
    internal static (TextBlock Block, TextLayout Layout) LayLine(IReadOnlyList<TextSpan> spans, TextStyle style)
    {
        lock (Gate)
        {
            var block = NewBlock();
            Fill(block, spans, style);
            return (block, Take(block, style));
        }
    }

    /// <summary>Compiles what the first text field needs. Call it on a background thread.</summary>
    public static void WarmUpEditing()
    {
        var (block, _) = LayLine([new("Hello", SpanLook.Plain)], new());
        block.GetCaretInfo(new CaretPosition(1));
        block.HitTest(1, 1);
    }

    /// <summary>Narrows the text as far as its number of lines allows.</summary>
    private static void Balance(TextBlock block)
    {
        var lines = block.Lines.Count;
        if (block.MaxWidth is not { } enough || lines is < 2 or > MostBalancedLines || !IsWhole())
            return;

        var tooNarrow = enough / 2;
        for (var step = 0; step < 5; step++)
        {
            var width = (tooNarrow + enough) / 2;
            block.MaxWidth = width;
            if (block.Lines.Count == lines && IsWhole())
                enough = width;
            else
                tooNarrow = width;
        }

        block.MaxWidth = enough;

        bool IsWhole() => !IsCut(block) && !BreaksWords(block);
    }

    private static TextLayout Take(TextBlock block, TextStyle style)
    {
        var lines = new List<TextLayout.Line>(block.Lines.Count);
        var sprites = default(List<TextLayout.Picture>);
        var metrics = FontMetrics.Of(Fonts.Find(style.Font, style.Weight));
        var top = 0f;
        var widest = 0f;

        foreach (var line in block.Lines)
        {
            var largest = 0f;
            var align = default(TextAlign?);
            foreach (var run in line.Runs)
            {
                largest = Math.Max(largest, run.Style.FontSize);
                align ??= (run.Style as RunStyle)?.Look.Align;
            }

            if (largest == 0)
                largest = style.Size;
            var height = style.LineHeight * largest / style.Size;
            var baseline = top + (height - (metrics.Ascent + metrics.Descent) * largest) / 2 + metrics.Ascent * largest;
            var pieces = new Pieces(baseline);

            foreach (var run in line.Runs)
            {
                if (run.Length == 0 || run.RunKind == FontRunKind.TrailingWhitespace || run.Style is not RunStyle runStyle)
                    continue;

                if (runStyle.Sprite is { } sprite && run.RunKind == FontRunKind.Normal)
                {
                    var size = SpriteArea(sprite, run.Style.FontSize);
                    var middle = baseline - metrics.CapHeight * run.Style.FontSize / 2 - runStyle.Look.Raised;
                    (sprites ??= []).Add(new(sprite, SKRect.Create(run.XCoord, middle - size.Height / 2, size.Width, size.Height), lines.Count));
                }
                else
                {
                    pieces.Add(run, runStyle);
                }
            }

            lines.Add(new(line.Width, top, height, baseline, align, pieces.End()));
            widest = Math.Max(widest, line.Width);
            top += height;
        }

        return new TextLayout(style, new(MathF.Ceiling(widest * 64) / 64, top), lines, sprites, IsCut(block), FromRight(block)) { BreaksWords = BreaksWords(block) };
    }

    private static TextBlock NewBlock() => new()
    {
        FontMapper = OwnFonts.Instance,
        Alignment = Kit.TextAlignment.Left,
        BaseDirection = TextDirection.Auto,
        EllipsisEnabled = true,
    };

    private static void Fill(TextBlock block, IReadOnlyList<TextSpan> spans, TextStyle style)
    {
        block.Clear();
        foreach (var span in spans)
        {
            var look = span.Look;
            var size = look.Size ?? style.Size;
            var family = look.Font ?? style.Font;
            var weight = look.Weight ?? style.Weight;

            if (span.Sprite is null)
            {
                block.AddText(span.Text, new RunStyle { Look = look, FontFamily = family, FontWeight = weight, FontSize = size, LetterSpacing = style.LetterSpacing });
                continue;
            }

            if (InlineSprites.Find(span.Sprite) is not { } sprite)
                continue;

            var holder = FontMetrics.Of(Fonts.Find(family, weight)).HolderWidth * size;
            block.AddText(SpriteHolder, new RunStyle
            {
                Look = look, Sprite = sprite, FontFamily = family, FontWeight = weight, FontSize = size,
                LetterSpacing = SpriteArea(sprite, size).Width - holder,
            });
        }
    }

    private static bool IsCut(TextBlock block)
    {
        // TextBlock.Truncated is already true when the line limit is reached exactly, so look for the ellipsis instead.
        foreach (var run in block.Lines.Count > 0 ? block.Lines[^1].Runs : [])
        {
            if (run.RunKind == FontRunKind.Ellipsis)
                return true;
        }

        return false;
    }

    private static bool BreaksWords(TextBlock block)
    {
        for (var i = 0; i < block.Lines.Count - 1; i++)
        {
            var end = block.Lines[i].End;
            if (end > 0 && end < block.CodePoints.Length && IsLetter(block.CodePoints[end - 1]) && IsLetter(block.CodePoints[end]))
                return true;
        }

        return false;

        // CJK (from U+2E80), Thai and Lao have no spaces and may break anywhere.
        static bool IsLetter(int character) => character < 0x2E80 && character is < 0x0E00 or > 0x0EFF && char.IsLetter((char)character);
    }

    private static bool FromRight(TextBlock block)
    {
        foreach (var run in block.FontRuns)
        {
            if (run.Direction == TextDirection.RTL)
                return true;
            if (run.Style is RunStyle { Sprite: null })
                return false;
        }

        return false;
    }

    private static SKSize SpriteArea(Sprite sprite, float fontSize)
    {
        var height = fontSize * SpriteSize;
        return new(height * sprite.Area.Width / Math.Max(1, sprite.Area.Height), height);
    }

    /// <summary>Batches consecutive runs of one style into one draw call.</summary>
    private struct Pieces(float baseline)
    {
        private List<TextLayout.Piece>? _done;
        private SKTextBlobBuilder? _letters;
        private SpanLook? _look;

        public void Add(FontRun run, RunStyle style)
        {
            var look = style.Look;
            if (_look is not null && (_look.Color != look.Color || _look.Outline != look.Outline))
                EndPiece();
            _look = look;

            // Keep the block's horizontal positions but use our own baseline, since its line heights differ from ours.
            var shift = baseline - look.Raised - (run.Line.YCoord + run.Line.BaseLine);
            var places = ArrayPool<SKPoint>.Shared.Rent(run.Glyphs.Length);
            for (var i = 0; i < run.Glyphs.Length; i++)
                places[i] = new(run.GlyphPositions[i].X, run.GlyphPositions[i].Y + shift);
            using var font = NewFont(run.Typeface, style.FontSize, look.Italic);
            (_letters ??= new()).AddPositionedRun(run.Glyphs.AsSpan(), font, places.AsSpan(0, run.Glyphs.Length));
            ArrayPool<SKPoint>.Shared.Return(places);

            if (look.Underline)
                AddStroke(run, baseline - look.Raised + style.FontSize * 0.12f, style.FontSize);
            if (look.Strike)
                AddStroke(run, baseline - look.Raised - style.FontSize * 0.28f, style.FontSize);
        }

        public List<TextLayout.Piece> End()
        {
            EndPiece();
            return _done ?? [];
        }

        private void AddStroke(FontRun run, float y, float fontSize) =>
            (_done ??= []).Add(new(null, SKRect.Create(run.XCoord, y, run.Width, Math.Max(1, fontSize * 0.07f)), _look!.Color, null));

        private void EndPiece()
        {
            if (_letters?.Build() is { } letters)
                (_done ??= []).Add(new(letters, default, _look!.Color, _look.Outline));
            _letters?.Dispose();
            _letters = null;
        }
    }

    internal static SKFont NewFont(SKTypeface typeface, float size, bool italic = false) => new(typeface, size)
    {
        Edging = SKFontEdging.Antialias,
        Subpixel = true,
        Hinting = SKFontHinting.None,
        SkewX = italic ? -0.2f : 0,
    };

    /// <summary>A typeface's metrics at size 1.</summary>
    private sealed record FontMetrics(float Ascent, float Descent, float CapHeight, float HolderWidth)
    {
        private static readonly Dictionary<SKTypeface, FontMetrics> Known = [];

        public static FontMetrics Of(SKTypeface typeface)
        {
            if (Known.TryGetValue(typeface, out var known))
                return known;

            using var font = NewFont(typeface, 100);
            var metrics = font.Metrics;
            return Known[typeface] = new(-metrics.Ascent / 100, metrics.Descent / 100, metrics.CapHeight / 100, font.MeasureText(SpriteHolder) / 100);
        }
    }
}
