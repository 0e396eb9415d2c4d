/*
 * Turns marked-up text into a list of spans, each with one look, in a single pass from left to
 * right. The nested reader collects letters in a buffer and flushes them as a span before the set
 * of open tags changes. The current look is always recomputed from that set, so closing a tag
 * needs no saved state. Escape swaps the two trigger characters for private-use ones, which the
 * reader turns back into plain letters.
 */
using System.Globalization;
using System.Text;

namespace Kestrune.Engine;

/// <summary>
/// Parses text markup: &lt;b&gt;, &lt;i&gt;, &lt;u&gt;, &lt;s&gt;, color, size, align, font, material, voffset, uppercase, lowercase, br,
/// noparse, &lt;sprite name=Coins&gt; and :smile_fire:. Anything else is literal text, so "a &lt; b" needs no escaping.
/// </summary>
public static class RichText
{
    // Private-use characters that replace "<" and ":" in player input, so that a name is never parsed as markup.
    private const char PlainAngle = '\uE03C';
    private const char PlainColon = '\uE03A';

    /// <summary>Escapes player input for use inside marked-up text.</summary>
    public static string Escape(string? typed) => (typed ?? "").Replace('<', PlainAngle).Replace(':', PlainColon);

    /// <summary>The markup for an inline sprite.</summary>
    public static string Sprite(string name) => $"<sprite name=\"{name}\">";

    /// <summary>Removes all markup.</summary>
    public static string Strip(string? text)
    {
        if (!MayHaveMarkup(text))
            return text ?? "";

        // The size only affects looks, which are dropped here. Line breaks and case tags still
        // shape the result, and inline sprites add nothing. Escaped characters come back as real
        // ones, so the result is no longer markup to parse.
        var letters = new StringBuilder();
        foreach (var span in Parse(text, 1))
            letters.Append(span.Text);
        return letters.ToString();
    }

    /// <summary>
    /// The size is what relative sizes are measured from. Null or empty text gives an empty list.
    /// </summary>
    public static List<TextSpan> Parse(string? text, float size)
    {
        if (string.IsNullOrEmpty(text))
            return [];

        return MayHaveMarkup(text) ? new Reader(text, size).Read() : [new TextSpan(text, SpanLook.Plain)];
    }

    /// <summary>
    /// The private-use characters count too, or an escaped name without other markup would skip the
    /// reader and keep them. Null counts as empty.
    /// </summary>
    private static bool MayHaveMarkup(string? text) => text.AsSpan().IndexOfAny(['<', ':', PlainAngle, PlainColon]) >= 0;

    /// <summary>
    /// Serves one text. Call EndSpan before changing _open, then UpdateLook, so that _look matches
    /// the open tags.
    /// </summary>
    private sealed class Reader(string text, float baseSize)
    {
        private readonly List<TextSpan> _spans = [];
        private readonly List<Tag> _open = [];
        private readonly StringBuilder _letters = new();
        private SpanLook _look = SpanLook.Plain;

        public List<TextSpan> Read()
        {
            for (var i = 0; i < text.Length; i++)
            {
                switch (text[i])
                {
                    // ReadTag and ReadSmile return the index of the last character they used, and
                    // the loop steps past it. On null they have changed nothing, and the character
                    // falls to the default case as a letter.
                    case '<' when ReadTag(i) is { } end:
                        i = end;
                        break;
                    case ':' when ReadSmile(i) is { } end:
                        i = end;
                        break;
                    case PlainAngle:
                        _letters.Append('<');
                        break;
                    case PlainColon:
                        _letters.Append(':');
                        break;
                    default:
                        _letters.Append(text[i]);
                        break;
                }
            }

            EndSpan();
            return _spans;
        }

        private int? ReadTag(int start)
        {
            var end = start + 1;
            while (end < text.Length && text[end] is not ('<' or '>'))
                end++;
            // Another "<" ends the attempt, so in "a < b <b>c" the first one becomes text and the
            // second is still read as a tag.
            if (end == text.Length || text[end] == '<')
                return null;

            var body = text[(start + 1)..end].Trim();
            if (body.StartsWith('/'))
                return Close(body[1..].Trim().ToLowerInvariant()) ? end : null;

            if (body.StartsWith('#'))
                body = "color=" + body;
            // The slash ends a name as well, so "br/" is read as "br". Only an equals sign right
            // after the name gives a value: "size=120%" yields "size" and "120%".
            var nameEnd = body.AsSpan().IndexOfAny('=', ' ', '/');
            var name = (nameEnd < 0 ? body : body[..nameEnd]).ToLowerInvariant();
            var value = nameEnd >= 0 && body[nameEnd] == '=' ? FirstValue(body[(nameEnd + 1)..]) : "";

            switch (name)
            {
                case "br":
                    _letters.Append('\n');
                    return end;
                case "sprite":
                    // Accepts both "sprite name=Coins" and "sprite=Coins".
                    AddSprite(Attribute(body, "name") ?? value);
                    return end;
                case "noparse":
                    var close = text.IndexOf("</noparse>", end, StringComparison.OrdinalIgnoreCase);
                    // Copies the content unread, though open case tags still apply to it. In
                    // "<noparse><b></noparse>" end is 8 and close is 12, so 3 characters are
                    // copied. Without an end tag the rest of the text is taken and the loop stops.
                    _letters.Append(text, end + 1, (close < 0 ? text.Length : close) - end - 1);
                    return close < 0 ? text.Length : close + "</noparse>".Length - 1;
            }

            var tag = new Tag(name, value, name == "font" ? Attribute(body, "material") : null);
            // A trial run whose look is discarded. Whether Apply returns null depends on the tag
            // alone, not on the look, so UpdateLook can rely on a result for every open tag.
            if (Apply(SpanLook.Plain, tag) is null)
                return null;

            EndSpan();
            _open.Add(tag);
            UpdateLook();
            return end;
        }

        private bool Close(string name)
        {
            // Takes the innermost tag of that name, wherever it stands, so tags may overlap: after
            // "<b><i>x</b>y" the y is still italic.
            var index = _open.FindLastIndex(tag => tag.Name == name);

            // The stray end of a known tag is dropped, that of any other is text. "0" is a valid value for every tag.
            if (index < 0)
                return Apply(SpanLook.Plain, new Tag(name, "0")) is not null;

            // Must come before the removal, because EndSpan reads the open tags to change the case
            // of the letters.
            EndSpan();
            _open.RemoveAt(index);
            UpdateLook();
            return true;
        }

        private int? ReadSmile(int start)
        {
            var end = start + 1;
            while (end < text.Length && (char.IsAsciiLetterOrDigit(text[end]) || text[end] == '_'))
                end++;
            // The name must be registered, so the colons in "12:30:45" stay text unless a sprite
            // is called "30".
            if (end == start + 1 || end == text.Length || text[end] != ':' || !InlineSprites.Knows(text[(start + 1)..end]))
                return null;

            AddSprite(text[(start + 1)..end]);
            return end;
        }

        private void AddSprite(string name)
        {
            // Flushes first, so that the sprite follows the letters before it. It becomes a span
            // with empty text and the current look; an unknown name is logged and leaves nothing
            // in the text.
            EndSpan();
            if (InlineSprites.Knows(name))
                _spans.Add(new TextSpan("", _look, name));
            else
                Log.Warning($"No inline picture is named '{name}'");
        }

        private void EndSpan()
        {
            if (_letters.Length == 0)
                return;

            var letters = _letters.ToString();
            // Runs in opening order, so the case tag opened last decides.
            foreach (var tag in _open)
            {
                letters = tag.Name switch
                {
                    "uppercase" or "allcaps" => letters.ToUpperInvariant(),
                    "lowercase" => letters.ToLowerInvariant(),
                    _ => letters,
                };
            }

            _spans.Add(new TextSpan(letters, _look));
            _letters.Clear();
        }

        private void UpdateLook()
        {
            // Starts from the plain look and applies the tags in opening order, so later ones
            // override earlier ones and closing one brings back what it covered.
            _look = SpanLook.Plain;
            foreach (var tag in _open)
                _look = Apply(_look, tag)!;
        }

        /// <summary>Returns null for an unknown tag or an invalid value, which is then shown as literal text.</summary>
        private SpanLook? Apply(SpanLook look, Tag tag)
        {
            switch (tag.Name)
            {
                case "b":
                    return look with { Weight = 800 };
                case "i":
                    return look with { Italic = true };
                case "u":
                    return look with { Underline = true };
                case "s":
                    return look with { Strike = true };
                // These leave the look alone. EndSpan handles the case tags, and "nobr" is
                // accepted without effect here.
                case "uppercase" or "allcaps" or "lowercase" or "nobr":
                    return look;
                case "color":
                    return tag.Value == "0" ? look : TryColor(tag.Value, out var color) ? look with { Color = color } : null;
                case "size":
                    // Both references are the base size, so nested sizes do not multiply: with
                    // base 20, "120%" gives 24 and "+4" gives 24 at any depth.
                    return Length(tag.Value, baseSize, baseSize) is { } size ? look with { Size = Math.Max(1, size) } : null;
                case "voffset":
                    // Measured from the size set by tags opened earlier: inside "size=40", "0.5em"
                    // raises by 20.
                    return Length(tag.Value, look.Size ?? baseSize, 0) is { } raised ? look with { Raised = raised } : null;
                case "align":
                    return tag.Value.ToLowerInvariant() switch
                    {
                        "center" => look with { Align = TextAlign.Center },
                        "right" => look with { Align = TextAlign.Right },
                        "left" => look with { Align = TextAlign.Left },
                        _ => look,
                    };
                case "font":
                    // A weight in the font name replaces that of an earlier "b" tag; without one
                    // the weight stays.
                    return look with { Font = tag.Value, Weight = WeightIn(tag.Value) ?? look.Weight, Outline = TextMaterials.Find(tag.Material ?? "") ?? look.Outline };
                case "material":
                    return look with { Outline = TextMaterials.Find(tag.Value) ?? look.Outline };
                default:
                    return null;
            }
        }

        /// <summary>
        /// SemiBold is tested before Bold, which it contains.
        /// </summary>
        private static int? WeightIn(string font) => font switch
        {
            _ when font.Contains("Black", StringComparison.OrdinalIgnoreCase) => 800,
            _ when font.Contains("SemiBold", StringComparison.OrdinalIgnoreCase) => 600,
            _ when font.Contains("Bold", StringComparison.OrdinalIgnoreCase) => 700,
            _ when font.Contains("Regular", StringComparison.OrdinalIgnoreCase) => 400,
            _ => null,
        };

        private static bool TryColor(string value, out SKColor color)
        {
            // Markup uses #RRGGBBAA; Skia expects #AARRGGBB.
            if (value.Length == 9 && value[0] == '#')
                value = $"#{value[7..9]}{value[1..7]}";
            if (value.StartsWith('#'))
                return SKColor.TryParse(value, out color);

            SKColor? named = value.ToLowerInvariant() switch
            {
                "white" => SKColors.White,
                "black" => SKColors.Black,
                "red" => SKColors.Red,
                "green" => SKColors.Green,
                "blue" => SKColors.Blue,
                "yellow" => SKColors.Yellow,
                "orange" => SKColors.Orange,
                "purple" => SKColors.Purple,
                _ => null,
            };
            color = named ?? default;
            return named is not null;
        }

        /// <summary>Parses "24", "120%", "1.5em", or "+4" and "-4" relative to the given value.</summary>
        private static float? Length(string value, float em, float from)
        {
            var factor = value switch
            {
                _ when value.EndsWith('%') => em / 100,
                _ when value.EndsWith("em", StringComparison.OrdinalIgnoreCase) => em,
                _ => 1,
            };
            // Strips any trailing run of these characters, so "24px" is read as 24.
            var number = value.AsSpan().TrimEnd("%emEMpx");
            // Float parsing also accepts NaN and infinity, which must not reach layout.
            if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var length) || !float.IsFinite(length))
                return null;

            // A number was parsed, so value[0] exists.
            var counted = factor == 1 && value[0] is '+' or '-';
            return length * factor + (counted ? from : 0);
        }

        private static string? Attribute(string body, string name)
        {
            for (var at = body.IndexOf(name, StringComparison.OrdinalIgnoreCase); at >= 0; at = body.IndexOf(name, at + 1, StringComparison.OrdinalIgnoreCase))
            {
                var rest = body.AsSpan(at + name.Length).TrimStart();
                // The body starts with the tag name, so at is above 0. In "font=material
                // material=Glow" the first match follows "=" and is skipped.
                if (body[at - 1] == ' ' && rest.StartsWith("="))
                    return FirstValue(rest[1..].ToString());
            }

            return null;
        }

        private static string FirstValue(string rest)
        {
            // Tolerates quotes that kept their backslashes: \"Coins\" gives Coins. A quoted value
            // may hold spaces and, if unclosed, runs to the end; an unquoted one stops at a space
            // and loses a closing slash.
            rest = rest.TrimStart(' ', '\\');
            if (rest.Length > 0 && rest[0] is '"' or '\'')
            {
                var close = rest.IndexOf(rest[0], 1);
                return (close < 0 ? rest[1..] : rest[1..close]).TrimEnd('\\');
            }

            var space = rest.IndexOf(' ');
            return (space < 0 ? rest : rest[..space]).TrimEnd('/');
        }

        private readonly record struct Tag(string Name, string Value, string? Material = null);
    }
}
