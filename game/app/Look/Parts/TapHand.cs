namespace Kestrune;

/// <summary>The tutorial hand that shows where to tap.</summary>
public sealed class TapHand : Box
{
    private const float HandSize = 48;
    private const double TapSeconds = 0.6;

    public TapHand(SKColor paper, SKColor finger)
    {
        Width = HandSize;
        Height = HandSize;
        Color = paper;
        Corners = Corners.Round;
        Shadow = Shadows.Floating;
        Children = [new Icon(Icons.Tap) { Color = finger, Width = 30, Height = 30, Anchor = Anchor.Center }];
    }

    /// <summary>Points at the target's lower right corner, so that its caption stays readable.</summary>
    public void PointAt(Node target)
    {
        Position = Parent!.FromCanvas(target.ToCanvas(target.Size - new Vector2(HandSize * 0.6f)));
        Scale = Vector2.One;
        Active = true;
        this.ScaleTo(0.85f, TapSeconds).Ease(Easing.InOutQuad).Repeat(thereAndBack: true);
    }
}
