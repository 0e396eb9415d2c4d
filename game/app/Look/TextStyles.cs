/*
 * Builds each text style once through New and exposes it as a static member of TextStyle by means
 * of an extension block. A second block adds In, which recolours a style, as in
 * TextStyle.Tiny.In(color). Callers vary the shared styles by copying them using "with".
 */
namespace Kestrune;

/// <summary>The game's text styles: <c>TextStyle.Title</c> and the others.</summary>
public static class TextStyles
{
    private const string Family = "Nunito";

    /// <summary>
    /// Letter spacing here and in the title is -1% of the size: 34 * -0.01 = -0.34 and 24 * -0.01 =
    /// -0.24. Change it along with the size.
    /// </summary>
    private static readonly TextStyle HeroStyle = New(34, 38, 800) with { LetterSpacing = -0.34f };
    private static readonly TextStyle TitleStyle = New(24, 30, 800) with { LetterSpacing = -0.24f };
    private static readonly TextStyle HeadStyle = New(18, 24, 800);
    private static readonly TextStyle BodyStyle = New(16, 22, 600);
    private static readonly TextStyle StrongStyle = New(16, 22, 700);
    private static readonly TextStyle NumberStyle = New(16, 22, 800);
    private static readonly TextStyle SmallStyle = New(14, 19, 700);
    private static readonly TextStyle TinyStyle = New(12, 16, 800);

    extension(TextStyle)
    {
        public static TextStyle Hero => HeroStyle;

        public static TextStyle Title => TitleStyle;

        public static TextStyle Head => HeadStyle;

        public static TextStyle Body => BodyStyle;

        /// <summary>Body size for selectable items: menu and settings rows.</summary>
        public static TextStyle Strong => StrongStyle;

        /// <summary>Body size for balances and prices.</summary>
        public static TextStyle Number => NumberStyle;

        public static TextStyle Small => SmallStyle;

        public static TextStyle Tiny => TinyStyle;
    }

    extension(TextStyle style)
    {
        // Returns a changed copy, so the shared style keeps its colour for other users.
        public TextStyle In(SKColor color) => style with { Color = color };
    }

    private static TextStyle New(float size, float line, int weight) =>
        new() { Font = Family, Size = size, LineHeight = line, Weight = weight, Color = Colors.Ink };
}
