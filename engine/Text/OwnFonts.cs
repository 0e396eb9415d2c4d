using Topten.RichTextKit;

namespace Kestrune.Engine;

/// <summary>Resolves fonts for text layout from the loaded typefaces. Asking the system for each run would dominate layout time.</summary>
internal sealed class OwnFonts : FontMapper, ICharacterMatcher
{
    public static readonly OwnFonts Instance = new();

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => Fonts.Find(style.FontFamily, style.FontWeight);

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        Fonts.FindFor(character);
}
