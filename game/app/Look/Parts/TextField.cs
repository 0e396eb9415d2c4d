/*
 * Frames an InputField in a padded box and swaps the box's border as the input gains or loses
 * focus. Callers work with the text through Input.
 */
namespace Kestrune;

/// <summary>A styled text field, with a rose border while focused.</summary>
public sealed class TextField : Box
{
    /// <summary>
    /// Both borders are 2 wide, so focus changes the colour and not the thickness.
    /// </summary>
    private static readonly Border Resting = new(Colors.Line, 2);
    private static readonly Border Writing = new(Colors.Rose, 2);

    public TextField()
    {
        Width = Length.Fill;
        Height = 56;
        Color = Colors.Cream;
        Corners = Sizes.CardCorner;
        Border = Resting;
        Children =
        [
            Input = new InputField
            {
                Width = Length.Fill, Height = Length.Fill, Margin = new(18, 0), Style = TextStyle.Head with { Size = 20 },
                PlaceholderColor = Colors.InkOff, CaretColor = Colors.Rose, SelectionColor = Colors.Rose.WithAlpha(0x33),
            },
        ];
        Input.FocusEvent += focused => Border = focused ? Writing : Resting;
    }

    public InputField Input { get; }
}
