/*
 * Builds the layout shared by popups that name a chapter: a heart with the number, overhanging a
 * paper with a title, a text and an OK button. The constructor leaves the number, title and text
 * unset, so a derived class has to call Show to supply them. It can also reach the paper through
 * Paper. The button closes the popup without help from the derived class.
 */
namespace Kestrune.Views.Popups;

/// <summary>A chapter number in a locked heart, above a title, an optional text and one button.</summary>
public abstract class ChapterNeededViewPopup : AnimatedPopupView
{
    /// <summary>
    /// Half of it, 84, is how far the heart rises above the paper, and the column's top padding is
    /// also 84, so the title starts below the heart. That padding is a separate literal and has to
    /// change along with this value. Inside, a rose heart with a margin of 8 lies over a full-size
    /// one in the paper's colour, which shows as a rim.
    /// </summary>
    private const float HeartSize = 168;

    private readonly Label _lvlText;
    private readonly Label _title;
    private readonly Label _popupText;
    private readonly RoseButton _buttonOk;

    protected ChapterNeededViewPopup()
    {
        hidePreviosWindow = false;
        EscapeOnBackPressed = true;
        Children =
        [
            new PopupVeil(),
            Paper = new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 48, 0, 0),
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 6, Padding = new(Sizes.PopupMargin, 84, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                        Children =
                        [
                            _title = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            _popupText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            _buttonOk = new RoseButton { Text = Localization.Get("loc_button_ok"), Width = Length.Fill, Margin = new(0, 16, 0, 0) },
                        ],
                    },
                    new Box
                    {
                        Color = SKColors.Transparent, Width = HeartSize, Height = HeartSize, Anchor = Anchor.Top, Margin = new(0, -HeartSize / 2, 0, 0),
                        Children =
                        [
                            new Icon(Icons.Heart) { Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper },
                            new Icon(Icons.Heart) { Width = Length.Fill, Height = Length.Fill, Margin = 8, Color = Colors.Rose },
                            new Column
                            {
                                Anchor = Anchor.Center, Align = Align.Center,
                                Children =
                                [
                                    new Label { Text = Localization.Get("loc_symp_req_chapter"), Style = TextStyle.Small.In(SKColors.White), MaxLines = 1 },
                                    _lvlText = new Label { Style = TextStyle.Hero.In(SKColors.White), MaxLines = 1 },
                                ],
                            },
                            new Box
                            {
                                Width = 48, Height = 48, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Floating, Anchor = Anchor.BottomRight, Margin = new(0, 0, 8, 22),
                                Children = [new Image { Sprite = InlineSprites.Find("lock"), Width = 28, Height = 28, Anchor = Anchor.Center }],
                            },
                        ],
                    },
                ],
            },
        ];
        _buttonOk.ClickEvent += Close;
    }

    /// <summary>
    /// Assigned while this constructor runs, so it is already set when a derived constructor's body
    /// starts.
    /// </summary>
    protected PopupPaper Paper { get; }

    protected void Show(int chapter, string title, string text = "")
    {
        _lvlText.Text = $"{chapter}";
        _title.Text = title;
        _popupText.Text = text;
        // Without a text the label is switched off, and a later call with one switches it on
        // again. The text may be empty but not null, because its length is read.
        _popupText.Active = text.Length > 0;
    }
}
