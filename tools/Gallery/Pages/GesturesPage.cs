/*
 * Puts gesture controls and moving views on one page, filled with sample people. Build makes the
 * parts that need calls after construction first, namely the strip, the zoom image and the timer,
 * and then places them in a column. The pinned list comes from NewPinnedList, which links a
 * scrolling row with a copy of it. Random numbers, the clock and the frames come from the running
 * game, so the game has to be built before the page.
 */
using Kestrune.Data.Enums;
using Kestrune.Views;

namespace Kestrune.Gallery;

/// <summary>Scratch, zoom and drag gestures, and a list row that stays pinned while the others scroll.</summary>
public sealed class GesturesPage : GalleryPage
{
    private static readonly string[] People = ["amelie", "yuna", "priya", "freya", "zoe"];

    public override Node Build()
    {
        // A step of 72 leaves 8 units between avatars that are 64 wide.
        var strip = new WrappingStrip
        {
            Step = 72, Width = Length.Fill, Height = 64,
            Children = [.. People.Select(static name => new Avatar(64) { Picture = Face(name) })],
        };
        var spin = new WhiteButton { Text = "Run past", ButtonSize = ButtonSize.Medium, Width = Length.Fill };
        // Next(5) gives 0 to 4, one index for each of the people in the strip.
        spin.ClickEvent += () => strip.SpinTo(RunningGame.Get<Random>().Next(People.Length), rounds: 2, seconds: 2);

        var zoom = new ZoomImage { Width = Length.Fill, Height = Length.Fill, Content = [Photo("yuna")] };
        zoom.SetActive(true);
        var timer = new TimerView { Style = TextStyle.Number };
        // The end is reckoned from the game's clock at the time of building, so opening the page
        // again starts a new minute.
        timer.InitTimer(RunningGame.Get<IClock>().Utc() + TimeSpan.FromMinutes(1), DateFormatView.HouseClear, timeWarning: 1);

        return new Column
        {
            Width = Length.Fill, Height = Length.Fill, Padding = new(16), Spacing = 12, Align = Align.Stretch,
            Children =
            [
                new Row
                {
                    Spacing = 12, Height = 190,
                    Children =
                    [
                        new Container
                        {
                            Width = Length.Fill, Height = Length.Fill,
                            Children = [Photo("amelie"), new ScratchLayer { Color = Colors.Violet, Corners = Sizes.SmallCorner, Width = Length.Fill, Height = Length.Fill }],
                        },
                        zoom,
                    ],
                },
                strip,
                spin,
                new Row
                {
                    Justify = Justify.Between, Align = Align.Center,
                    Children =
                    [
                        timer,
                        new Image { Sprite = Face("zoe"), Width = 48, Height = 48 },
                    ],
                },
                NewPinnedList(),
            ],
        };
    }

    /// <summary>
    /// Shows twelve rows of which the fifth is the player's, with a second copy of that row lying
    /// over the scroll view.
    /// </summary>
    private static Node NewPinnedList()
    {
        var rows = Enumerable.Range(1, 12).Select(static place => NewRow(place, isPlayer: place == 5)).ToArray();
        var scroll = new ScrollView { Width = Length.Fill, Height = Length.Fill, Children = [new Column { Align = Align.Stretch, Children = rows }] };
        var pinned = new ScrollShowHideItem(scroll, NewRow(5, isPlayer: true));
        // Index 4 is place 5, the row that the pinned copy stands for. Both have to change
        // together if the player's place does.
        pinned.Init(rows[4]);
        // Posted instead of called, because the page joins the stage only after Build has
        // returned.
        RunningGame.Get<IFrames>().Post(pinned.InitValue);
        return new Container { Width = Length.Fill, Height = Length.Fill, Children = [scroll, pinned] };
    }

    /// <summary>
    /// Used for the list and for the pinned copy, so that the two look the same: a tint and "You"
    /// for the player, plain paper for the others.
    /// </summary>
    private static Box NewRow(int place, bool isPlayer) => new()
    {
        Height = 44, Width = Length.Fill, Color = isPlayer ? Colors.RoseTint : Colors.Paper,
        Children = [new Label { Text = isPlayer ? $"{place}  You" : $"{place}  Somebody", Style = TextStyle.Body, Anchor = Anchor.Left, Margin = new(16, 0) }],
    };

    private static Image Photo(string name) =>
        new() { Sprite = Content.Picture($"people/{name}/profile.webp"), Fit = Fit.Cover, Corners = Sizes.SmallCorner, Width = Length.Fill, Height = Length.Fill };

    /// <summary>
    /// Gives the bare sprite for avatars and images that set their own size, while Photo wraps the
    /// same picture in an image that fills its container.
    /// </summary>
    private static Sprite? Face(string name) => Content.Picture($"people/{name}/profile.webp");
}
