/*
 * Draws the logo as a styled label with a tilted heart at its top right corner; the caller
 * positions it, for which NewPlace makes a new aspect-dependent position on each call.
 */
namespace Kestrune.Views;

/// <summary>The game's logo.</summary>
public sealed class GameTitle : Container
{
    private static readonly TextStyle Letters = TextStyle.Hero with { Size = 55, LineHeight = 62, LetterSpacing = -0.5f, Color = SKColors.White, Shadow = new(new(0x9E, 0x1B, 0x4F), Blur: 0, Down: 3) };

    /// <summary>The logo's distance from the top, which grows on taller screens.</summary>
    public static AspectDependentAnchoredPosition NewPlace() => new((16 / 9f, 0, 54), (22 / 9f, 0, 96));

    public GameTitle()
    {
        // The heart's position is an offset from the top right corner that its anchor selects.
        Children =
        [
            new Label { Text = "Kestrune", Style = Letters },
            new Icon(Icons.Heart) { Color = new(0xFF, 0x7A, 0x9C), Width = 27, Height = 27, Rotation = 12, Anchor = Anchor.TopRight, Position = new(21, -2) },
        ];
    }
}
