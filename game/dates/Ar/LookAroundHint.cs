/*
 * Stacks a row of arrow, round hand and arrow over a caption, and sets the hand swinging once the
 * node starts. Caption is static, so that DateARView can use the same pill alone for its search
 * text.
 */
namespace Kestrune.Views;

/// <summary>A hand that swipes between two arrows, over a caption.</summary>
public sealed class LookAroundHint : Column
{
    /// <summary>
    /// Half the hand's path: it runs from -12 to 12. The row's spacing of 12 + 4 = 16 therefore
    /// leaves 4 units to the arrow at either end.
    /// </summary>
    private const float Swing = 12;

    private readonly Box _hand;

    public LookAroundHint(string text)
    {
        Align = Align.Center;
        Spacing = 8;
        TakesTaps = false;
        Children =
        [
            new Row
            {
                Align = Align.Center, Spacing = Swing + 4,
                Children =
                [
                    new Icon(Icons.CaretLeft),
                    _hand = new Box
                    {
                        Width = 48, Height = 48, Color = Colors.Paper, Corners = Corners.Round, Position = new(-Swing, 0),
                        Children = [new Icon(Icons.Point) { Width = 30, Height = 30, Color = Colors.Rose, Anchor = Anchor.Center }],
                    },
                    new Icon(Icons.Forward),
                ],
            },
            Caption(text),
        ];
    }

    /// <summary>White words on a dark pill, readable on any part of the room.</summary>
    public static Box Caption(string text) => new()
    {
        Color = Colors.Ink, Corners = Corners.Round,
        Children = [new Label { Text = text, Style = TextStyle.Small.In(SKColors.White), Margin = new(16, 7), MaxLines = 1 }],
    };

    /// <summary>
    /// The first swing begins at the -12 set in the constructor and takes 0.8 seconds one way.
    /// </summary>
    protected override void OnStart() => _hand.MoveXTo(Swing, 0.8).Ease(Easing.InOutQuad).Repeat(thereAndBack: true);
}
