/*
 * Shows two tiles side by side, the remaining points and the experience they became, under a disc
 * with the event's picture. The constructor builds the tree without numbers;
 * HolidayEventsExchangeController fills them in with SettingsPopup and hands XpView to
 * ProgressManager, first as the source of the delayed experience and then to collect it when
 * closing is requested. The view changes no progress itself, and both of its buttons only close
 * it.
 */
namespace Kestrune.Views.Popups;

/// <summary>The end of a holiday event: the hearts that were left, and the experience they became.</summary>
public sealed class HolidayEventsExchangeViewPopup : AnimatedPopupView
{
    /// <summary>
    /// HeroDisc sets its top margin to minus half its size, so of the 132 units 66 rise over the
    /// paper and 66 reach down into it.
    /// </summary>
    private const float HalfDisc = 66;

    private readonly Picture _evntsCurrency = new() { SpriteId = "EventPoints" };
    private readonly Label _countEventsCurrency = new() { Style = TextStyle.Head };
    private readonly Label _countExp = new() { Style = TextStyle.Head };

    public HolidayEventsExchangeViewPopup()
    {
        // One picture with two roles: it stands in the right tile and is also the XpImage of
        // XpView, so both must get this same object.
        var star = new Picture { SpriteId = "Exp" };
        var okButton = new RoseButton { Text = Localization.Get("loc_daily_button_collect"), Width = Length.Fill };
        var closeButton = RoundButton.Cross();
        XpView = new() { XpImage = star, ExperienceSource = ExperienceSource.EventFinish };
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, HalfDisc, 0, 0),
                Children =
                [
                    new Column
                    {
                        // The top padding of 66 + 14 = 80 starts the title 14 units below the
                        // disc's lower edge.
                        Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, HalfDisc + 14, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_holiday_end_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get("loc_holiday_end_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            new Row
                            {
                                Spacing = 16, Align = Align.Center, Margin = new(0, 12, 0, 16),
                                Children = [Tile(_evntsCurrency, _countEventsCurrency), new Icon(Icons.Forward) { Color = Colors.Rose }, Tile(star, _countExp)],
                            },
                            okButton,
                        ],
                    },
                    new HeroDisc(2 * HalfDisc, HeroDisc.PictureOf("eventCurrencyBig")),
                    closeButton,
                ],
            },
        ];
        okButton.ClickEvent += Close;
        closeButton.ClickEvent += Close;
    }

    /// <summary>The experience flies from its star.</summary>
    public XpView XpView { get; }

    public void SettingsPopup(string points, string experience) => (_countEventsCurrency.Text, _countExp.Text) = (points, experience);

    /// <summary>
    /// Swaps the sprite of the left tile before filling in the numbers; the shorter overload keeps
    /// "EventPoints".
    /// </summary>
    public void SettingsPopup(string currencySpriteId, string points, string experience)
    {
        _evntsCurrency.SpriteId = currencySpriteId;
        SettingsPopup(points, experience);
    }

    private static Box Tile(Picture picture, Label amount)
    {
        // Sizes the picture that was passed in instead of making a new one, so the star in the
        // tile stays the one that XpView knows.
        picture.Width = picture.Height = 52;
        return new()
        {
            Width = 96, Height = 104, Color = Colors.Cream, Corners = Sizes.CardCorner,
            Children = [new Column { Anchor = Anchor.Center, Align = Align.Center, Spacing = 2, Children = [picture, amount] }],
        };
    }
}
