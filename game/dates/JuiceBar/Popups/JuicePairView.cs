/*
 * Puts two partner cards in a row and centres a round drink badge over the gap between them; Show
 * fills both cards, and its argument order decides the sides.
 */
namespace Kestrune.Views;

/// <summary>The two partners' cards side by side, with a drink between them.</summary>
internal sealed class JuicePairView : Container
{
    private readonly JuiceCharCardView _cardLeft = new();
    private readonly JuiceCharCardView _cardRight = new();

    /// <summary>
    /// The size is the badge's width and height. At 44, with a gap of 12, it overlaps each card by
    /// (44 - 12) / 2 = 16.
    /// </summary>
    public JuicePairView(float drinkSize)
    {
        Width = Length.Fill;
        Children =
        [
            new Row { Width = Length.Fill, Height = Length.Fill, Spacing = 12, Children = [_cardLeft, _cardRight] },
            new Box
            {
                Width = drinkSize, Height = drinkSize, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small,
                Children = [new Label { Text = RichText.Sprite("cocktail"), Style = TextStyle.Title, Anchor = Anchor.Center }],
            },
        ];
    }

    public void Show(ProfileData left, ProfileData right)
    {
        _cardLeft.InitCard(left.Level, left.ProfileName, left.ProfilePic);
        _cardRight.InitCard(right.Level, right.ProfileName, right.ProfilePic);
    }
}
