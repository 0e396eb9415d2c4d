/*
 * Draws a round button from two discs of equal size, a coloured lip behind and a face with the
 * icon in front. OnEnabledChanged switches the look between the colours kept from the constructor
 * and a gray face without a lip.
 */
namespace Kestrune.Views;

/// <summary>The large round like or pass button below the deck. Disabled, it lies flat and gray.</summary>
internal sealed class DeckButton : Button
{
    private const float Diameter = 60;
    private const float LipHeight = 4;

    private readonly ButtonColors _colors;
    private readonly Box _lip;
    private readonly Box _disc;
    private readonly Icon _icon;

    public DeckButton(string icon, ButtonColors colors)
    {
        _colors = colors;
        Width = Diameter;
        // At 60 + 4 = 64 the button is taller than its discs, so the lip, anchored to the bottom,
        // shows 4 below the face.
        Height = Diameter + LipHeight;
        Children =
        [
            _lip = new Box { Width = Diameter, Height = Diameter, Anchor = Anchor.Bottom, Corners = Corners.Round, Color = colors.Lip, Shadow = colors.Glow },
            _disc = new Box
            {
                Width = Diameter, Height = Diameter, Corners = Corners.Round, Color = Colors.Paper, Gradient = colors.Face,
                Children = [_icon = new Icon(icon) { Width = 30, Height = 30, Anchor = Anchor.Center, Color = colors.Text }],
            },
        ];
    }

    protected override void OnEnabledChanged(bool enabled)
    {
        _lip.Active = enabled;
        _disc.Gradient = enabled ? _colors.Face : null;
        _disc.Color = enabled ? Colors.Paper : Colors.Off;
        _icon.Color = enabled ? _colors.Text : Colors.InkOff;
    }
}
