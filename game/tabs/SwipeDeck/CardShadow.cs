namespace Kestrune.Views;

/// <summary>The deep shadow of a lifted card.</summary>
internal sealed class CardShadow : Box
{
    public CardShadow()
    {
        Width = Height = Length.Fill;
        Corners = CardView.Corner;
        Shadow = new(Colors.Night.WithAlpha(0x40), 28, 14);
        CacheAsPicture = true;
    }
}
