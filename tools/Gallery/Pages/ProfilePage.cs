/*
 * Composes a profile screen from the game's own parts: a column with pills, a player card, a totem
 * card and a menu, and a tab bar next to that column in the same container. Build is one
 * expression that calls Pill, Me and Totem for the pieces that take several steps or deep nesting.
 * The level, progress and counts are literals and not read from a player's progress, so values
 * that appear in more than one place have to be kept equal by hand.
 */
namespace Kestrune.Gallery;

/// <summary>Header pills, level ring, menu, celebration rays and tab bar, placed as on the profile tab.</summary>
public sealed class ProfilePage : GalleryPage
{
    /// <summary>
    /// The tab bar is a sibling of the column and not one of its children, so the column's padding
    /// and spacing do not apply to it.
    /// </summary>
    public override Node Build() => new Container
    {
        Width = Length.Fill, Height = Length.Fill,
        Children =
        [
            new Column
            {
                Width = Length.Fill, Padding = new(16, 12), Spacing = 12,
                Children =
                [
                    new Row
                    {
                        // The bottom margin of 4 adds to the column's spacing of 12, which leaves
                        // 16 between the pills and the player card.
                        Width = Length.Fill, Spacing = 8, Margin = new(0, 0, 0, 4),
                        Children = [Pill("Shop", "marks/shop", 2), Pill("Juice bar", "marks/cocktail", 0), Pill("Wheel", "prizes/ferris_wheel", 0)],
                    },
                    Me(),
                    Totem(),
                    new MenuCard
                    {
                        Rows =
                        [
                            new MenuRow(Icons.Trophy) { Text = "Trophies", Count = 4 },
                            new MenuRow(Icons.Gallery) { Text = "My gallery" },
                            new MenuRow(Icons.People) { Text = "Follow us" },
                            new MenuRow(Icons.Settings) { Text = "Settings" },
                        ],
                    },
                ],
            },
            new TabBar
            {
                Tabs =
                [
                    new TabButton(Icons.Profile) { Text = "Profile", Open = true },
                    new TabButton(Icons.Heart) { Text = "Match" },
                    new TabButton(Icons.Chat) { Text = "Messages", Count = 3 },
                    new TabButton(Icons.Gallery) { Text = "Gallery", Marked = true },
                    new TabButton(Icons.Trophy) { Text = "League" },
                ],
            },
        ],
    };

    private static HeaderPill Pill(string text, string icon, int count)
    {
        var pill = new HeaderPill { Text = text, Count = count };
        // The icon is a path below the icons folder without its extension: "marks/shop" becomes
        // "icons/marks/shop.webp".
        pill.Picture.Sprite = Content.Picture($"icons/{icon}.webp");
        return pill;
    }

    private static Card Me()
    {
        var avatar = new LevelAvatar(88) { Picture = Content.Picture("avatars/avatar_1.webp"), Level = 7 };
        // Stands for 78 / 185, which is about 0.42. The bar and the text below repeat this
        // progress, and the text "Level 7" repeats the avatar's level, so change them together.
        avatar.Ring.Value = 0.42f;
        return new Card
        {
            Width = Length.Fill, Height = 116,
            Children =
            [
                new Row
                {
                    // Centring the avatar of 88 in the card's height of 116 leaves 14 above and
                    // below it. The text column takes the width that the avatar, the spacing and
                    // the padding leave over.
                    Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 16, Padding = new(16, 0),
                    Children =
                    [
                        avatar,
                        new Column
                        {
                            Width = Length.Fill, Spacing = 4,
                            Children =
                            [
                                new Row
                                {
                                    // The name fills the spare width, which pushes the edit icon
                                    // to the right end of the row.
                                    Width = Length.Fill, Align = Align.Center,
                                    Children = [new Label { Text = "Alex", Style = TextStyle.Title, Width = Length.Fill }, new Icon(Icons.Edit) { Color = Colors.Rose }],
                                },
                                new RoseProgress { Value = 0.42f, Margin = new(0, 4, 0, 0) },
                                new Row
                                {
                                    Width = Length.Fill, Justify = Justify.Between,
                                    Children =
                                    [
                                        new Label { Text = "Level 7", Style = TextStyle.Tiny.In(Colors.InkSoft) },
                                        new Label { Text = "78 / 185", Style = TextStyle.Tiny.In(Colors.InkSoft) },
                                    ],
                                },
                            ],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// The rays reach 200 from a point a quarter of the way across, further than the card's height
    /// of 148, so the mask cuts them off at the rounded edge. The picture is anchored left and the
    /// texts right, independently of each other: on a card 343 wide, 110 and 181 with margins of 16
    /// leave a gap of 20.
    /// </summary>
    private static Card Totem() => new()
    {
        Width = Length.Fill, Height = 148, Mask = Mask.Round(Sizes.CardCorner),
        Gradient = Gradient.Linear(100, (0, new(0x43, 0x20, 0x6B)), (1, new(0x84, 0x4B, 0xC2))),
        Children =
        [
            new Rays { Center = new(0.25f, 0.5f), Reach = 200 },
            new Image { Sprite = Content.Picture("icons/totems/totem.webp"), Width = 110, Height = 110, Anchor = Anchor.Left, Margin = new(16, 0, 0, 0) },
            new Column
            {
                Width = 181, Anchor = Anchor.Right, Margin = new(0, 0, 16, 0), Spacing = 6, Align = Align.Stretch,
                Children =
                [
                    new Label { Text = "Lucky totem", Style = TextStyle.Head.In(SKColors.White) },
                    new Label { Text = "A gift is waiting inside", Style = TextStyle.Small.In(SKColors.White) },
                    new RoseButton { Text = "Open", ButtonSize = ButtonSize.Medium },
                ],
            },
        ],
    };
}
