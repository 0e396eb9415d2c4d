using Topten.RichTextKit;

namespace Kestrune.Engine;

/// <summary>The style of a text run as the layout library needs it, with a reference to our own look for drawing.</summary>
internal sealed class RunStyle : IStyle
{
    public required SpanLook Look { get; init; }

    public Sprite? Sprite { get; init; }

    public string? FontFamily { get; init; }

    public float FontSize { get; init; }

    public int FontWeight { get; init; }

    public float LetterSpacing { get; init; }

    public SKFontStyleWidth FontWidth => SKFontStyleWidth.Normal;

    public bool FontItalic => false;   // slanted when drawn: the families have no italics of their own

    public UnderlineStyle Underline => UnderlineStyle.None;

    public StrikeThroughStyle StrikeThrough => StrikeThroughStyle.None;

    public float LineHeight => 1;

    public SKColor TextColor => SKColors.Black;

    public SKColor BackgroundColor => SKColors.Transparent;

    public SKColor HaloColor => SKColors.Transparent;

    public float HaloWidth => 0;

    public float HaloBlur => 0;

    public FontVariant FontVariant => FontVariant.Normal;

    public TextDirection TextDirection => TextDirection.Auto;

    public char ReplacementCharacter => '\0';
}
