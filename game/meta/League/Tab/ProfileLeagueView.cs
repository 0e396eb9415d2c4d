/*
 * Builds the button once, with a LeagueBanner as its single child that holds the tier's icon, its
 * name and a forward arrow. Show then only swaps the two pictures and the name, so it can be
 * called again whenever the tier may have changed.
 */
namespace Kestrune.Views;

/// <summary>The tier's banner as a strip on the profile card.</summary>
public sealed class ProfileLeagueView : Button
{
    private readonly Picture _icon = new() { Width = 34, Height = 34 };
    private readonly Label _nameText = new() { Style = TextStyle.Number.In(SKColors.White), Width = Length.Fill, MaxLines = 1 };
    private readonly LeagueBanner _banner;

    public ProfileLeagueView()
    {
        Name = "League banner";
        Width = Length.Fill;
        Height = Sizes.Touch;
        PressedScale = 0.98f;
        var content = new Row
        {
            Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(10, 0),
            Children = [_icon, _nameText, new Icon(Icons.Forward) { Color = SKColors.White, Width = 16, Height = 16 }],
        };
        // The row is made first because the banner takes its content in the constructor.
        Children = [_banner = new LeagueBanner(Sizes.SmallCorner, content) { Height = Length.Fill }];
    }

    public void Show(LeagueLook league) => (_icon.SpriteId, _banner.SpriteId, _nameText.Text) = (league.Icon, league.Banner, league.Name);
}
