/*
 * Defines the colour schemes for buttons: face gradient, lip, text and glow, with a mark on those
 * that stand for a price. The schemes are shared immutable records built from Gradients, Colors
 * and Shadows.
 */
namespace Kestrune;

/// <summary>
/// Face is null for White and Bare, so code that draws a face must handle a scheme without a
/// gradient.
/// </summary>
internal sealed record ButtonColors(Gradient? Face, SKColor Lip, SKColor Text, Shadow Glow)
{
    public static readonly ButtonColors Rose = new(Gradients.RoseButton, new(0x93, 0x0B, 0x3A), SKColors.White, GlowOf(Colors.Rose));
    public static readonly ButtonColors Gold = new(Gradients.GoldButton, new(0xCC, 0x7C, 0x0C), Colors.Ink, GlowOf(new(0xE0, 0x8A, 0x10))) { IsForSale = true };
    public static readonly ButtonColors Violet = new(Gradients.VioletButton, new(0x43, 0x20, 0x89), SKColors.White, GlowOf(Colors.Violet)) { IsForSale = true };
    public static readonly ButtonColors Evening = new(Gradients.EveningButton, new(0xA8, 0x2C, 0x12), SKColors.White, GlowOf(Colors.Evening)) { IsForSale = true };
    public static readonly ButtonColors White = new(null, new(0xEB, 0xC9, 0xD2), Colors.Rose, Shadows.Floating with { Color = new(0x5A, 0x14, 0x3C, 0x1C) });
    public static readonly ButtonColors Bare = new(null, SKColors.Transparent, Colors.Rose, Shadows.Card);

    /// <summary>Buttons in these colours cost something.</summary>
    public bool IsForSale { get; private init; }

    /// <summary>
    /// An alpha of 0x40 makes the glow about 25% opaque, whatever alpha the given colour has.
    /// </summary>
    private static Shadow GlowOf(SKColor color) => new(color.WithAlpha(0x40), 20, 6);
}
