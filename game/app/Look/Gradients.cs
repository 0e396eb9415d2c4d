/*
 * Holds the gradients shared by buttons, chat bubbles, cards and backgrounds, each built once from
 * stops with a position between 0 and 1 and a colour. Some stops come from Colors, so that class
 * must not read this one while it initialises. Party alone has translucent stops, from about 90%
 * opaque in the centre to 96% at the outside.
 */
namespace Kestrune;

/// <summary>The game's gradients.</summary>
public static class Gradients
{
    public static readonly Gradient Page = Gradient.Down(Colors.Cream, Colors.Blush);

    /// <summary>
    /// Also paints the background of the window icon.
    /// </summary>
    public static readonly Gradient RoseButton = Gradient.Linear(180, (0, new(0xEC, 0x4F, 0x7C)), (0.46f, new(0xDA, 0x24, 0x60)), (1, new(0xC4, 0x12, 0x4F)));
    public static readonly Gradient GoldButton = Gradient.Linear(180, (0, new(0xFF, 0xE0, 0x8C)), (0.46f, new(0xFF, 0xC9, 0x4F)), (1, new(0xFF, 0xAF, 0x2B)));
    public static readonly Gradient VioletButton = Gradient.Linear(180, (0, new(0x9F, 0x78, 0xEE)), (0.46f, new(0x7F, 0x50, 0xDC)), (1, new(0x65, 0x38, 0xC2)));
    /// <summary>
    /// The last two stops are equal, so the colour changes only over the first 46% and is flat
    /// after that.
    /// </summary>
    public static readonly Gradient EveningButton = Gradient.Linear(180, (0, new(0xFF, 0x7A, 0x45)), (0.46f, new(0xE2, 0x44, 0x1E)), (1, new(0xE2, 0x44, 0x1E)));

    public static readonly Gradient Progress = Gradient.Linear(90, (0, new(0xF0, 0x60, 0x7F)), (1, Colors.Rose));

    /// <summary>
    /// Repeats the middle and last colours of GoldButton, as VioletBubble does with VioletButton.
    /// The numbers are copies, so a new button colour must be entered in both places.
    /// </summary>
    public static readonly Gradient GoldBubble = Gradient.Linear(100, (0, new(0xFF, 0xC9, 0x4F)), (1, new(0xFF, 0xAF, 0x2B)));
    public static readonly Gradient VioletBubble = Gradient.Linear(100, (0, new(0x7F, 0x50, 0xDC)), (1, new(0x65, 0x38, 0xC2)));
    public static readonly Gradient NewChapter = Gradient.Linear(100, (0, Colors.Ink), (1, new(0x7C, 0x24, 0x68)));

    /// <summary>For highlighted cards: today's prize, the free gift.</summary>
    public static readonly Gradient GoldCard = Gradient.Linear(180, (0, new(0xFF, 0xF3, 0xD1)), (1, new(0xFF, 0xE0, 0x9C)));

    /// <summary>The dark background of reward and match popups.</summary>
    public static readonly Gradient Party = Gradient.Radial(new(0.5f, 0.28f),
        (0, new(0xB0, 0x22, 0x68, 0xE6)), (0.48f, new(0x4A, 0x10, 0x4E, 0xF0)), (0.9f, new(0x2A, 0x0E, 0x2C, 0xF5)));
}
