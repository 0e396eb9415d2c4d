namespace Kestrune;

/// <summary>The raspberry night with rays. It lies below a celebration, whose parts are its neighbours, not its children.</summary>
public sealed class PartyBackground : Box
{
    /// <summary>Where love is celebrated. All else has golden rays.</summary>
    public static readonly SKColor RosyRays = new(0xFF, 0xB4, 0xD2, 0x90);

    public PartyBackground()
        : this(null)
    {
    }

    public PartyBackground(SKColor? rays)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Gradient = Gradients.Party;
        Solid = true;
        Children = [rays is { } color ? new Rays { Color = color } : new Rays()];
    }
}
