/*
 * Builds a small card from a poster, with its picture, title and slogan in a row beside a tag that
 * marks it as an advert. The whole tree is made in the constructor and the texts are looked up
 * there, so a different poster needs a new view.
 */
namespace Kestrune.Views;

/// <summary>A slim made-up advert at the bottom edge.</summary>
internal sealed class BannerView : Box
{
    /// <summary>
    /// IronSourceAdsController also returns this from GetBannerHeight as the space to leave free,
    /// so the banner and the gap for it change together.
    /// </summary>
    public const int LayoutHeight = 90;

    public BannerView(AdvertPoster poster)
    {
        Name = nameof(BannerView);
        Anchor = Anchor.Bottom;
        Width = Length.Fill;
        Height = LayoutHeight;
        Color = Colors.Cream;
        Solid = true;
        Children =
        [
            new Card
            {
                Width = Length.Fill, Height = Length.Fill, Margin = new(8, 8, 8, 12), Corners = Sizes.SmallCorner,
                Children =
                [
                    new Row
                    {
                        // The text column fills the width that the picture and the tag leave. Its
                        // labels are limited to one and two lines because the banner's height is
                        // fixed and cannot grow with a longer translation.
                        Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(8, 0, 12, 0),
                        Children =
                        [
                            new Picture { SpriteId = poster.SpriteId, Fit = Fit.Cover, Width = 54, Height = 54, Corners = Sizes.SmallCorner },
                            new Column
                            {
                                Width = Length.Fill,
                                Children =
                                [
                                    new Label { Text = Localization.Get(poster.Title), Style = TextStyle.Small, MaxLines = 1 },
                                    new Label { Text = Localization.Get(poster.Text), Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 2 },
                                ],
                            },
                            new Tag(Colors.Blush, Colors.InkSoft) { Text = Localization.Get("loc_advert") },
                        ],
                    },
                ],
            },
        ];
    }
}
