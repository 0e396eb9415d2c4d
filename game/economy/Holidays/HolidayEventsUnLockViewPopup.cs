/*
 * Announces a holiday event with a picture of two guests, a disc with the event's currency, a
 * title, a text and a countdown. The constructor builds the tree, keeps the nodes that change
 * later in fields and fills in the default texts through SettingsPopup.
 * HolidayEventsUnLockController then calls InitTimer with the end of the event, because the
 * constructor leaves the timer unset. Both buttons only close the popup; joining the event is done
 * by the controller.
 */
namespace Kestrune.Views.Popups;

/// <summary>The start of a holiday event: what earns its hearts, what they buy, and how long it runs.</summary>
public sealed class HolidayEventsUnLockViewPopup : AnimatedPopupView
{
    /// <summary>
    /// The disc's margin and the column's padding are both computed from this height, so the layout
    /// follows when it changes.
    /// </summary>
    private const float PictureHeight = 212;
    /// <summary>
    /// The strip of paper that stays visible around the picture at the top and the sides.
    /// </summary>
    private const float Frame = 8;
    private const float DiscSize = 88;

    /// <summary>
    /// Assigned inside the tree in the constructor, like the labels and the timer, so none of them
    /// can be used before Children is set.
    /// </summary>
    private readonly Picture _imageCurrency;
    private readonly Label _topContentText;
    private readonly Label _popupText;
    private readonly TimerView _timerView;

    public HolidayEventsUnLockViewPopup()
    {
        var okButton = new RoseButton { Text = Localization.Get("loc_holiday_start_button"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var closeButton = RoundButton.CrossOverPicture();
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center,
                Children =
                [
                    new Container
                    {
                        // The corner radius is smaller than the paper's by the width of the frame,
                        // which keeps the two curves parallel.
                        Width = Length.Fill, Height = PictureHeight, Margin = new(Frame, Frame, Frame, 0), Mask = Mask.Round(Sizes.PopupCorner - Frame), CacheAsPicture = true,
                        Children =
                        [
                            new Picture { SpriteId = "party_background", Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover },
                            Guest("kwame", x: 62, isMirrored: true),
                            Guest("priya", x: -62, isMirrored: false),
                        ],
                    },
                    new HeroDisc(DiscSize, _imageCurrency = new Picture { Width = 56, Height = 56, Anchor = Anchor.Center })
                    {
                        // Replaces the margin that HeroDisc sets for itself, which would put it on
                        // the paper's top edge. 8 + 212 - 44 = 176 is the disc's top, so its
                        // centre lies at 220, on the lower edge of the picture. The column below
                        // starts at 8 + 212 + 44 + 8 = 272, 8 units under the disc.
                        Margin = new(0, Frame + PictureHeight - (DiscSize / 2), 0, 0),
                    },
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 8,
                        Padding = new(Sizes.PopupMargin, Frame + PictureHeight + (DiscSize / 2) + 8, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                        Children =
                        [
                            _topContentText = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            _popupText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            new Row
                            {
                                Spacing = 6, Align = Align.Center, Margin = new(0, 4, 0, 0),
                                Children =
                                [
                                    new Icon(Icons.Clock) { Width = 20, Height = 20, Color = Colors.Rose },
                                    new Label { Text = Localization.Get("loc_holiday_ends_in"), Style = TextStyle.Body.In(Colors.InkSoft) },
                                    _timerView = new TimerView { Style = TextStyle.Number, Separator = " " },
                                ],
                            },
                            okButton,
                        ],
                    },
                    closeButton,
                ],
            },
        ];
        // Has to follow the tree, since the picture and the labels that it fills are created
        // there.
        SettingsPopup("eventCurrencyBig", Localization.Get("loc_holiday_start_title"), Localization.Get("loc_holiday_start_text"));
        okButton.ClickEvent += Close;
        closeButton.ClickEvent += Close;
    }

    /// <summary>
    /// Replaces all three values at once; the timer is not touched.
    /// </summary>
    public void SettingsPopup(string currencySpriteId, string topText, string text) =>
        (_imageCurrency.SpriteId, _topContentText.Text, _popupText.Text) = (currencySpriteId, topText, text);

    /// <param name="finishTime">In UTC.</param>
    public void InitTimer(DateTime finishTime) => _timerView.InitTimer(finishTime, DateFormatView.DayLetter);

    /// <summary>
    /// Stacks a face on a body, two sprites of one atlas that fill the same box and so line up. A
    /// scale of -1 across mirrors both together. At 375 units the guest is taller than the picture
    /// of 212, whose mask cuts off the lower part.
    /// </summary>
    private static Container Guest(string person, float x, bool isMirrored) => new()
    {
        Width = 250, Height = 375, Anchor = Anchor.Top, Position = new(x, -6), Scale = new(isMirrored ? -1 : 1, 1),
        Children =
        [
            new Picture { SpriteId = $"{person}_atlas[{person}_body]", Width = Length.Fill, Height = Length.Fill },
            new Picture { SpriteId = $"{person}_atlas[{person}_joy]", Width = Length.Fill, Height = Length.Fill },
        ],
    };
}
