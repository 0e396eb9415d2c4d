/*
 * Draws a two-state track and knob, and moves between the states in OnChanged, either with a tween
 * or at once. The knob and track start in the off look, matching the values OnChanged uses for
 * off.
 */
namespace Kestrune;

/// <summary>An on/off switch.</summary>
public sealed class Switch : Toggle
{
    private const float Travel = 23;
    private static readonly SKColor OffTrack = new(0xD9, 0xC6, 0xD1);

    private readonly Box _track;
    private readonly Box _knob;

    public Switch()
    {
        Width = 52;
        Height = 32;
        Children =
        [
            _track = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = OffTrack },
            _knob = new Box { Width = 26, Height = 26, Corners = Corners.Round, Color = Colors.Paper, Anchor = Anchor.Left, Margin = new(3, 0, 0, 0), Shadow = Shadows.Small },
        ];
    }

    protected override void OnChanged(bool on, bool animated)
    {
        // Position adds to the knob's left margin of 3: on gives 23 - 3 = 20, so its left edge
        // sits at 23 and 52 - 23 - 26 = 3 remains on the right.
        var (place, color) = on ? (Travel - 3, Colors.Rose) : (0, OffTrack);
        if (animated)
        {
            _knob.MoveXTo(place, Motion.Tab);
            _track.ColorTo(() => _track.Color, color, value => _track.Color = value, Motion.Tab);
        }
        else
        {
            _knob.Position = new(place, 0);
            _track.Color = color;
        }
    }
}
