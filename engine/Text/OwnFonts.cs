using Topten.RichTextKit;

namespace Kestrune.Engine;

/// <summary>Answers the text layout from the typefaces that are loaded: asking the system for each run would take most of the time.</summary>
internal sealed class OwnFonts : FontMapper, ICharacterMatcher
{
    public static readonly OwnFonts Instance = new();

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => Fonts.Find(style.FontFamily, style.FontWeight);

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        Fonts.FindFor(character);
}
