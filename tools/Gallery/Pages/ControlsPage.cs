/*
 * Puts the controls on one scrolling page, so that their looks can be compared and their input
 * tried. Build returns a single nested expression: a top bar, and below it a padded column from
 * the segments down to the text button. Field and Word prepare controls that need more than an
 * object initializer. The values are samples written into the page, and no control here is wired
 * to another or to the game's state.
 */
namespace Kestrune.Gallery;

/// <summary>The input controls.</summary>
public sealed class ControlsPage : GalleryPage
{
    /// <summary>
    /// One instance serves both sliders, so that they differ only in their values: the first has a
    /// single value, the second runs from 18 to 60 with a lower value of 24 and an upper one of 38.
    /// </summary>
    private static readonly SliderStyle Rose = new()
    {
        Track = Colors.Track, Filled = Colors.Rose, KnobShadow = Shadows.Small, KnobBorder = new(Colors.Rose, 2),
    };

    /// <summary>
    /// Several samples are there for their edge cases: a switch that is on beside one left at its
    /// default, an empty text field beside a filled one, a button with a price but no text, and a
    /// long German text in a button only 200 wide. Keep such cases when changing the samples, as a
    /// picture of this page shows them at once.
    /// </summary>
    public override Node Build() => new ScrollView
    {
        Width = Length.Fill, Height = Length.Fill, Padding = new(0, 0, 0, 24),
        Children =
        [
            new Column
            {
                // Stretch gives the children the full width. The side padding sits on the inner
                // column instead of the scroll view, so that the top bar reaches both edges.
                Spacing = 12, Align = Align.Stretch,
                Children =
                [
                    new TopBar
                    {
                        Title = "Settings",
                        More = [new BalancePill { Currency = "Coins", Amount = "240", HasPlus = false }, new BalancePill { Currency = "Gifts", Amount = "12" }],
                    },
                    new Column
                    {
                        Padding = new(16, 0), Spacing = 16, Align = Align.Stretch,
                        Children =
                        [
                            new Segments { Texts = ["<sprite name=Coins> Coins", "<sprite name=Gifts> Gifts"] },
                            new MenuCard
                            {
                                Rows =
                                [
                                    new MenuRow(Icons.Language) { Text = "Language", Value = "English" },
                                    new MenuRow(Icons.Bell) { Text = "Notifications", Switch = new Switch { On = true } },
                                    new MenuRow(Icons.Music) { Text = "Music", Switch = new Switch() },
                                ],
                            },
                            Field("Alex"),
                            Field(""),
                            new Slider { Value = 0.4f, Style = Rose },
                            new Slider { Min = 18, Max = 60, Value = 38, Low = 24, Style = Rose },
                            new RoseProgress { Value = 0.6f },
                            new Row
                            {
                                Spacing = 12, Align = Align.Center,
                                Children =
                                [
                                    new ProgressRing { Value = 0.7f, Track = Colors.Track, Color = Colors.Gold },
                                    new Avatar(60) { Picture = Content.Picture("avatars/avatar_3.webp"), Online = true, Ring = 4 },
                                    Word(Tag.New, "New"),
                                    Word(Tag.Vip, "<sprite name=vip> VIP"),
                                    new CheckMark(Colors.Rose),
                                    new CheckMark(Colors.MintText, 30),
                                ],
                            },
                            new Row
                            {
                                Spacing = 12, Width = Length.Fill,
                                Children =
                                [
                                    new WhiteButton { Text = "<sprite name=Ads> x2", Width = 96 },
                                    new RoseButton { Text = "Say hello", Icon = Icons.Chat, Width = Length.Fill, Experience = "<sprite name=Exp> +10" },
                                ],
                            },
                            new GoldButton { Text = "I'll bring the saxophone", Price = "<sprite name=Coins> 20", Experience = "<sprite name=Exp> +5", Width = Length.Fill },
                            new RoseButton { Text = "Spin", Price = "<sprite name=Energy> ∞", CentersWords = true, Width = 247 },
                            new GoldButton { Price = "<sprite name=Coins> 80", ButtonSize = ButtonSize.Small, Width = 145 },
                            new RoseButton { Text = "Benachrichtigungen später erlauben, bitte", Width = 200 },
                            new TextButton { Text = "Not now", ButtonSize = ButtonSize.Medium },
                        ],
                    },
                ],
            },
        ],
    };

    /// <summary>
    /// Called with a name and with an empty text, to show a filled field and one where the
    /// placeholder is visible. The placeholder and the text belong to the inner Input, so they are
    /// set after the field is constructed.
    /// </summary>
    private static TextField Field(string text)
    {
        var field = new TextField();
        field.Input.Placeholder = "Your name";
        field.Input.SetSilently(text);
        return field;
    }

    /// <summary>
    /// Changes the tag it is given and returns the same one. This lets a ready-made tag such as
    /// Tag.New get its text inside a list of children, where an object initializer could not
    /// follow.
    /// </summary>
    private static Tag Word(Tag tag, string text)
    {
        tag.Text = text;
        return tag;
    }
}
