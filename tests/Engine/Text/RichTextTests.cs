/*
 * Checks that markup is parsed into styled spans, that escaped player text stays literal, and that
 * number formats survive bad patterns. Describe turns a span into a short string, so that a whole
 * parse result can be compared as one line. Sprites and outlines are looked up by name in static
 * registries, so the tests register the names before they parse.
 */
namespace Kestrune.Tests;

public sealed class RichTextTests
{
    public RichTextTests()
    {
        // The pictures may be null because only the names count here. A sprite tag with an
        // unregistered name gives no span of its own, yet it still separates the text around it.
        InlineSprites.Add("Coins", () => null);
        InlineSprites.Add("smile_fire", () => null);
    }

    /// <summary>The expected text lists each span's text, or [picture], with the styles that differ from the default.</summary>
    [Theory]
    [InlineData("Hello", "Hello")]
    [InlineData("<sprite name=\"Coins\"> 20", "[Coins]| 20")]
    [InlineData("<sprite name=Coins>", "[Coins]")]
    [InlineData("<sprite=\"Icons\" name=\"Coins\" tint=1>5", "[Coins]|5")]
    [InlineData("hot :smile_fire: at 12:30:45 :)", "hot |[smile_fire]| at 12:30:45 :)")]
    [InlineData("<color=#CD2829>a<b>b</color>c</b>d", "a #ffcd2829|b #ffcd2829 800|c 800|d")]
    [InlineData("<#11223344>x", "x #44112233")]
    [InlineData("<size=50%>a<size=15>b</size><size=+4>c", "a 10|b 15|c 24")]
    [InlineData("<voffset=-0.2em>a</voffset>", "a up-4")]
    [InlineData("<align=\"center\">a", "a Center")]
    [InlineData("<font=\"Nunito-Black SDF\">a</font>b", "a Nunito-Black SDF 800|b")]
    [InlineData("<uppercase>straße é</uppercase> é", "STRAßE É| é")]
    [InlineData("a < b, 3 <4 and <i", "a < b, 3 <4 and <i")]
    [InlineData("<hello> <color=nonsense>x</b>y<br>z", "<hello> <color=nonsense>xy\nz")]
    [InlineData("<noparse><b>a</b></noparse><b>c", "<b>a</b>|c 800")]
    [InlineData("a<sprite name=Missing>b", "a|b")]
    public void Markup_is_read(string text, string expected) =>
        Assert.Equal(expected, string.Join("|", RichText.Parse(text, 20).Select(Describe)));

    /// <summary>
    /// Escaped text must come back from Parse as one span with exactly the typed characters, even
    /// inside a real colour tag, and Strip must undo Escape as well.
    /// </summary>
    [Theory]
    [InlineData("<b>Bob</b>")]
    [InlineData("<sprite name=Coins> :smile_fire:")]
    public void What_players_type_is_never_markup(string name)
    {
        var spans = RichText.Parse($"<color=red>{RichText.Escape(name)}</color>", 20);

        Assert.Equal(name, Assert.Single(spans).Text);
        Assert.Equal(name, RichText.Strip(RichText.Escape(name)));
    }

    /// <summary>
    /// Placeholders without a matching argument and stray braces stay as they are, an unusable
    /// format such as Q falls back to the plain number, and a null pattern gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("{0} of {1}", "3 of 10.5")]
    [InlineData("{1:0.00}", "10.50")]
    [InlineData("{", "{")]
    [InlineData("} {0 {2} {name} {0}", "} {0 {2} {name} 3")]
    [InlineData("{0:Q}", "3")]
    [InlineData("{-1}{}", "{-1}{}")]
    [InlineData(null, "")]
    public void Formats_never_throw(string? pattern, string expected) => Assert.Equal(expected, Format.Text(pattern, 3, 10.5));

    private static string Describe(TextSpan span)
    {
        var look = span.Look;
        var text = span.Sprite is null ? span.Text : $"[{span.Sprite}]";
        // Null parts are left out, so unstyled text is just its text. With a base size of 20,
        // size=+4 reads "24" and voffset=-0.2em reads "up-4". Colours print with alpha first, so
        // the tag #11223344 reads "#44112233".
        object?[] parts = [text, look.Color, look.Font, look.Size, look.Weight, look.Align, look.Raised == 0 ? null : $"up{look.Raised}"];
        return string.Join(" ", parts.Where(static part => part is not null));
    }

    [Theory]
    [InlineData("""<material="Outline Plum">a</material>b""")]
    [InlineData("""<font="Nunito Black" material="Outline Plum">a</font>b""")]
    public void An_outline_is_named_alone_or_with_a_font(string text)
    {
        var plum = new Outline(SKColors.Plum, 2);
        TextMaterials.Add("Outline Plum", plum);

        // The second span must have no outline: closing the tag that named it, be it material or
        // font, ends the outline too.
        Assert.Equal([plum, null], RichText.Parse(text, 16).Select(static span => span.Look.Outline));
    }
}
