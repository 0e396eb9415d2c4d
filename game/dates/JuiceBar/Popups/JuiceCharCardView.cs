/*
 * Draws a partner as a picture that fills the card, with a dark gradient at the bottom that keeps
 * the white row of name, heart and level readable. The constructor builds the elements and keeps
 * the three that change, and InitCard fills them.
 */
namespace Kestrune.Views;

/// <summary>One partner of the juice bar: picture, name and relationship level.</summary>
public sealed class JuiceCharCardView : Box
{
    /// <summary>
    /// Width of the paper edge around the picture. The shade uses it as its margin too, so that it
    /// ends exactly where the picture does.
    /// </summary>
    private const float Frame = 3;

    private static readonly Gradient Shade = Gradient.Down(Colors.Night.WithAlpha(0), Colors.Night.WithAlpha(0xE0));

    private readonly Picture _avatar;
    private readonly Label _name;
    private readonly Label _level;

    public JuiceCharCardView()
    {
        // The inner radius is the outer one less the frame, which keeps both curves parallel: a
        // card corner of 20 would give 17.
        const float Corner = Sizes.CardCorner - Frame;
        Width = Length.Fill;
        Height = Length.Fill;
        Color = Colors.Paper;
        Corners = Sizes.CardCorner;
        Shadow = Shadows.Card;
        Children =
        [
            _avatar = new Picture { Width = Length.Fill, Height = Length.Fill, Margin = Frame, Fit = Fit.Cover, Focus = new(0.5f, 0.35f), Corners = Corner },
            new Box { Width = Length.Fill, Height = 72, Anchor = Anchor.Bottom, Margin = Frame, Gradient = Shade, Corners = new(0, 0, Corner, Corner) },
            new Row
            {
                Width = Length.Fill, Anchor = Anchor.Bottom, Margin = new(13, 0, 12, 12), Spacing = 3, Align = Align.Center,
                Children =
                [
                    _name = new Label { Style = TextStyle.Number.In(SKColors.White), Width = Length.Fill, MaxLines = 1, MinScale = 0.7f },
                    new Icon(Icons.Heart) { Width = 15, Height = 15, Color = new(0xFF, 0x7A, 0x9C) },
                    _level = new Label { Style = TextStyle.Tiny.In(SKColors.White) },
                ],
            },
        ];
    }

    /// <summary>
    /// The name arrives as a localization key and is looked up here.
    /// </summary>
    public void InitCard(int level, string nameKey, string avatarSpriteId)
    {
        _level.Text = $"Lvl{level}";
        _name.Text = Localization.Get(nameKey);
        _avatar.SpriteId = avatarSpriteId;
    }
}
