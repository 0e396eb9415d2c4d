namespace Kestrune;

/// <summary>The raspberry night with rays. It lies below a celebration, whose parts are its neighbours, not its children.</summary>
public sealed class PartyBackground : Box
{
    public PartyBackground()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Gradient = Gradients.Party;
        Solid = true;
        Children = [new Rays()];
    }
}
