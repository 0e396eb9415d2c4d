/*
 * Builds the tutorial popup: a veil and a paper sheet holding a title, three picture lines made by
 * Line, and an Ok button. The view only reports the tap through OkButtonTapEvent; the popup
 * controller subscribes to it in Prepare, records the tap and closes the view.
 */
namespace Kestrune.Views.Popups;

/// <summary>Explains in three lines how a spin leads to a date.</summary>
public sealed class HowItWorksViewPopup : AnimatedPopupView
{
    /// <summary>
    /// The picture inside is 34 wide and high and centred, which leaves a rim of (56 - 34) / 2 = 11
    /// on each side.
    /// </summary>
    private const float PictureSize = 56;

    public event Action? OkButtonTapEvent;

    public HowItWorksViewPopup()
    {
        var okButton = new RoseButton { Name = "Ok", Text = Localization.Get("loc_how_it_works_ok"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Spacing = 16, Padding = new(Sizes.PopupMargin),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_how_it_works_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center, Width = Length.Fill, Margin = new(0, 4) },
                            Line("heart_full", "loc_how_it_works_match"),
                            Line("letter", "loc_how_it_works_chat"),
                            Line("date", "loc_how_it_works_date"),
                            okButton,
                        ],
                    },
                ],
            },
        ];
        okButton.ClickEvent += OnOkButtonTapEvent;
    }

    /// <summary>
    /// One key yields both labels: "loc_how_it_works_match" gives the heading and
    /// "loc_how_it_works_match_text" the smaller text below it. A new line therefore needs two
    /// localization entries, besides a sprite that InlineSprites can find.
    /// </summary>
    private static Row Line(string picture, string text) => new()
    {
        Width = Length.Fill, Spacing = 16, Align = Align.Center,
        Children =
        [
            new Box
            {
                Width = PictureSize, Height = PictureSize, Color = Colors.Blush, Corners = Corners.Round,
                Children = [new Image { Sprite = InlineSprites.Find(picture), Width = 34, Height = 34, Anchor = Anchor.Center }],
            },
            new Column
            {
                Width = Length.Fill,
                Children =
                [
                    new Label { Text = Localization.Get(text), Style = TextStyle.Number, Width = Length.Fill },
                    new Label { Text = Localization.Get(text + "_text"), Style = TextStyle.Small.In(Colors.InkSoft) with { Weight = 600 }, Width = Length.Fill },
                ],
            },
        ],
    };

    /// <summary>
    /// Does nothing without a subscriber, so the popup stays open unless a handler closes it.
    /// </summary>
    private void OnOkButtonTapEvent() => OkButtonTapEvent?.Invoke();
}
