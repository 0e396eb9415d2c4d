/*
 * Supplies the fixed colours that gradients, button schemes and view parts read by name. All are
 * opaque except Scrim, whose alpha of 0xB8 lets about 28% of what lies behind show through.
 * Gradients and ButtonColors read these values once, in their static initialisers, and also hold
 * colours of their own, so a change here reaches only the places that name the field.
 */
namespace Kestrune;

/// <summary>The palette. Rose is the main action, gold costs coins, violet costs gifts, mint means online or done.</summary>
public static class Colors
{
    public static readonly SKColor Ink = new(0x3A, 0x12, 0x31);
    public static readonly SKColor InkSoft = new(0x74, 0x50, 0x6A);
    public static readonly SKColor InkOff = new(0xA5, 0x8A, 0x9B);

    public static readonly SKColor Paper = new(0xFF, 0xFF, 0xFF);
    public static readonly SKColor Cream = new(0xFF, 0xF8, 0xF4);
    public static readonly SKColor Blush = new(0xFF, 0xE7, 0xEB);
    public static readonly SKColor Line = new(0xF4, 0xDD, 0xE2);
    /// <summary>
    /// The outer stop of Gradients.Party repeats these RGB numbers instead of reading the field, so
    /// change both to keep them equal.
    /// </summary>
    public static readonly SKColor Night = new(0x2A, 0x0E, 0x2C);

    /// <summary>
    /// Ends Gradients.Progress and tints the glow of rose buttons. Their face has its own stops in
    /// Gradients.RoseButton and does not follow a change here.
    /// </summary>
    public static readonly SKColor Rose = new(0xD8, 0x1E, 0x5B);
    public static readonly SKColor RoseTint = new(0xFF, 0xE0, 0xE8);
    public static readonly SKColor Gold = new(0xFF, 0xC2, 0x3D);
    public static readonly SKColor GoldTint = new(0xFF, 0xF0, 0xCC);
    public static readonly SKColor GoldText = new(0x8A, 0x4B, 0x00);
    public static readonly SKColor Violet = new(0x74, 0x46, 0xD4);
    public static readonly SKColor Evening = new(0xFF, 0x66, 0x3E);
    public static readonly SKColor VioletTint = new(0xED, 0xE4, 0xFF);
    public static readonly SKColor Mint = new(0x2D, 0xBE, 0x8A);
    public static readonly SKColor MintText = new(0x12, 0x70, 0x4D);
    public static readonly SKColor MintTint = new(0xDC, 0xF6, 0xEB);

    /// <summary>For destructive actions and warnings.</summary>
    public static readonly SKColor Red = new(0xC6, 0x28, 0x28);

    public static readonly SKColor Off = new(0xEA, 0xDD, 0xE3);
    public static readonly SKColor Empty = new(0xEB, 0xD3, 0xDC);
    public static readonly SKColor Track = new(0xF3, 0xDB, 0xE2);
    public static readonly SKColor TabIcon = new(0x8D, 0x6A, 0x82);
    public static readonly SKColor Away = new(0xB9, 0xA4, 0xB1);

    /// <summary>The overlay behind popups.</summary>
    public static readonly SKColor Scrim = new(0x40, 0x0C, 0x3A, 0xB8);
}
