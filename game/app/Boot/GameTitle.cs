namespace Kestrune.Views;

/// <summary>The game's name with its heart.</summary>
public sealed class GameTitle : Container
{
    /// <summary>How far it stands from the upper edge.</summary>
    public static readonly ByShape Top = new((4 / 3f, 12), (16 / 9f, 54));

    private static readonly TextStyle Letters = TextStyle.Hero with { Size = 55, LineHeight = 62, LetterSpacing = -0.5f, Color = SKColors.White, Shadow = new(new(0x9E, 0x1B, 0x4F), Blur: 0, Down: 3) };

    public GameTitle()
    {
        Children =
        [
            new Label { Text = "Kestrune", Style = Letters },
            new Icon(Icons.Heart) { Color = new(0xFF, 0x7A, 0x9C), Width = 27, Height = 27, Rotation = 12, Anchor = Anchor.TopRight, Position = new(21, -2) },
        ];
    }
}
