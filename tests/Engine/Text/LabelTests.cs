/*
 * Checks how labels measure and break their text, and that characters missing from the loaded font
 * are found in a system font. PreferredSize is asked directly on labels outside the stage, while
 * Show puts a label on the stage and reads the line count and truncation after its frame. Widths
 * are expressed as fractions of the measured one-line width, so the tests do not depend on exact
 * glyph sizes.
 */
namespace Kestrune.Tests;

public sealed class LabelTests : IDisposable
{
    private readonly TestStage _stage = new();

    public LabelTests()
    {
        TestFonts.Load();
    }

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("ש")]
    [InlineData("ส")]
    [InlineData("🌸")]
    public void A_letter_that_the_games_fonts_lack_comes_from_the_system(string letter)
    {
        // Reads a whole code point, because the flower takes two chars and letter[0] would be only
        // half of it.
        var character = char.ConvertToUtf32(letter, 0);
        Assert.SkipWhen(SKFontManager.Default.MatchCharacter(character) is null, "This system has no font for it either.");

        using var font = new SKFont(Fonts.FindFor(character));
        Assert.True(font.ContainsGlyph(character));
    }

    [Fact]
    public void Text_wraps_then_shrinks_then_is_cut()
    {
        const string Text = "Save me a seat by the window";
        var natural = NewLabel(Text).PreferredSize();
        // Style has a line height of 20, so a height of 20 means one line and 40 means two.
        Assert.Equal(20, natural.Y);

        var half = new Vector2(natural.X * 0.6f, float.PositiveInfinity);
        Assert.Equal(40, NewLabel(Text).PreferredSize(half).Y);

        // At 90% of its width the text shrinks to fit on one line. At 60% shrinking is not enough
        // and it is cut, unless a second line is allowed.
        Assert.Equal((1, false), Show(NewLabel(Text), natural.X * 0.9f, 1));
        Assert.Equal((1, true), Show(NewLabel(Text), natural.X * 0.6f, 1));
        Assert.Equal((2, false), Show(NewLabel(Text), natural.X * 0.6f, 2));
    }

    [Fact]
    public void A_centred_text_is_not_wider_than_its_number_of_lines_requires()
    {
        var label = NewLabel("These flowers are yours, and Friday is fine");
        var oneLine = label.PreferredSize().X;
        var room = new Vector2(oneLine * 0.95f, float.PositiveInfinity);
        Assert.InRange(label.PreferredSize(room).X, oneLine * 0.8f, room.X);

        label.TextAlign = TextAlign.Center;
        var balanced = label.PreferredSize(room);
        Assert.Equal(40, balanced.Y);
        // Centred text is balanced: it still takes two lines, but each holds about half of the
        // text, so the label is far narrower than the room offered.
        Assert.InRange(balanced.X, oneLine * 0.5f, oneLine * 0.65f);
    }

    [Theory]
    [InlineData(TextAlign.Left)]
    [InlineData(TextAlign.Center)]
    public void A_label_keeps_its_lines_in_the_width_that_it_asked_for(TextAlign align)
    {
        for (var width = 60f; width < 300; width += 7.3f)
        {
            var label = NewLabel("These flowers are yours, and Friday at eight is fine with me");
            label.TextAlign = align;
            var size = label.PreferredSize(new(width, float.PositiveInfinity));
            // Asking again with the label's own width must give the same size. A width rounded
            // down even slightly would push a word onto another line.
            Assert.Equal(size, label.PreferredSize(new(size.X, float.PositiveInfinity)));
            Assert.InRange(size.X, 1, width);
        }
    }

    private static TextStyle Style { get; } = new() { Size = 16, LineHeight = 20, Weight = 600 };

    private static Label NewLabel(string text) => new() { Text = text, Style = Style };

    private (int Lines, bool Cut) Show(Label label, float width, int lines)
    {
        // Width and MaxLines are set before Add, whose frame lays the label out.
        label.Width = width;
        label.MaxLines = lines;
        _stage.Add(label);
        return (label.LineCount, label.Truncated);
    }
}
