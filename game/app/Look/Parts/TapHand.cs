namespace Kestrune;

/// <summary>A finger on a round paper: it shows newcomers where to tap.</summary>
public sealed class TapHand : Box
{
    private const float HandSize = 48;

    public TapHand(SKColor paper, SKColor finger)
    {
        Width = HandSize;
        Height = HandSize;
        Color = paper;
        Corners = Corners.Round;
        Shadow = Shadows.Floating;
        Children = [new Icon(Icons.Tap) { Color = finger, Width = 30, Height = 30, Anchor = Anchor.Center }];
    }
}
