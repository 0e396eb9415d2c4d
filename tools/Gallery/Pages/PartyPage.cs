namespace Kestrune.Gallery;

/// <summary>A celebration: night, rays, a level and its prizes on paper.</summary>
public sealed class PartyPage : GalleryPage
{
    public override Node Build()
    {
        var avatar = new LevelAvatar(148) { Picture = Content.Picture("avatars/avatar_1.webp"), Level = 8, Anchor = Anchor.Top, Margin = new(0, 118, 0, 0) };
        avatar.Ring.Value = 1;
        return new Container
        {
            Width = Length.Fill, Height = Length.Fill,
            Children =
            [
                new PartyBackground(),
                new Label { Text = "Level up!", Style = TextStyle.Hero.In(SKColors.White), Anchor = Anchor.Top, Margin = new(0, 56, 0, 0) },
                avatar,
                new PopupPaper
                {
                    Anchor = Anchor.Top, Margin = new(0, 318, 0, 0),
                    Children =
                    [
                        new Column
                        {
                            Width = Length.Fill, Padding = new(24), Spacing = 24, Align = Align.Center,
                            Children =
                            [
                                new Label { Text = "Your rewards", Style = TextStyle.Head },
                                new Row { Spacing = 12, Children = [Prize("Coins", 30), Prize("Gifts", 5), Prize("GiftNecklace", 1)] },
                                new Row
                                {
                                    Width = Length.Fill, Spacing = 12,
                                    Children = [new WhiteButton { Text = "<sprite name=Ads> x2", Width = 96 }, new RoseButton { Text = "Collect", Width = Length.Fill }],
                                },
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private static Box Prize(string name, int count) => new()
    {
        Width = 84, Height = 96, Corners = Sizes.CardCorner, Color = Colors.Cream,
        Children =
        [
            new Label { Text = RichText.Sprite(name), Style = TextStyle.Body with { Size = 38, LineHeight = 50 }, Anchor = Anchor.Top, Margin = new(0, 12, 0, 0) },
            new Label { Text = $"x{count}", Style = TextStyle.Small with { Weight = 800 }, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 12) },
        ],
    };
}
