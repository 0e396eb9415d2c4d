namespace Kestrune;

/// <summary>A white card with round corners and a soft shadow.</summary>
public class Card : Box
{
    public Card()
    {
        Color = Colors.Paper;
        Corners = Sizes.CardCorner;
        Shadow = Shadows.Card;
    }
}
