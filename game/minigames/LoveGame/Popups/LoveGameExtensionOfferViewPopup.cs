/*
 * Builds the popup that offers more days in return for a video, and reports what happens in it
 * through three events: the buy button, the cross and the end of the countdown. The constructor
 * lays out the whole tree and wires the controls to those events. InitPopup then fills in the
 * amount and chooses between the countdown row and the last-chance label. The view neither grants
 * anything nor closes itself in these handlers, so the subscriber has to act on each event.
 */
namespace Kestrune.Views.Popups;

/// <summary>More days and six lives for a video, with the time for which the offer stands.</summary>
public sealed class LoveGameExtensionOfferViewPopup : AnimatedPopupView
{
    /// <summary>
    /// Half of it, 72, is also the paper's top margin and part of the column's top padding, so a
    /// new size moves the paper and its text along with the disc.
    /// </summary>
    private const float DiscSize = 144;

    private readonly Label _dayAddText;
    /// <summary>
    /// Shares its place with _lastChanceText: InitPopup makes exactly one of the two active.
    /// </summary>
    private readonly Row _timerText;
    private readonly TimerView _timerView;
    private readonly Label _lastChanceText;

    public event Action? CollectButtonTapEvent;

    public event Action? CloseButtonTapEvent;

    /// <summary>
    /// Raised when the timer view reports its stop. The popup stays as it is until a subscriber
    /// reacts.
    /// </summary>
    public event Action? TimeUpEvent;

    public LoveGameExtensionOfferViewPopup()
    {
        // The wheel opens it too, and stays below.
        hidePreviosWindow = false;
        var closeButton = RoundButton.Cross();
        var buyButton = new RoseButton { Text = Localization.Get("loc_lovegame_extend_watch"), Price = RichText.Sprite("Ads"), Width = Length.Fill, Margin = new(0, 8, 0, 0) };
        var disc = new HeroDisc(DiscSize, new Picture { SpriteId = "lovegame_offer_icon", Width = 88, Height = 88, Anchor = Anchor.Center }, Colors.RoseTint);
        disc.Add(new Box
        {
            Width = 50, Height = 50, Anchor = Anchor.BottomRight, Margin = new(0, 0, -6, 2), Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small,
            Children = [new Picture { SpriteId = "clock", Width = 32, Height = 32, Anchor = Anchor.Center }],
        });
        var amount = new Column
        {
            Width = Length.Fill, Align = Align.Center, Spacing = 2, Padding = new(12),
            Children =
            [
                _dayAddText = new Label { Style = TextStyle.Hero.In(Colors.Rose), MaxLines = 1 },
                _timerText = new Row
                {
                    Align = Align.Center, Spacing = 6,
                    Children =
                    [
                        new Icon(Icons.Clock) { Width = 18, Height = 18, Color = Colors.Rose },
                        new Label { Text = Localization.Get("loc_lovegame_extend_ends"), Style = TextStyle.Body.In(Colors.InkSoft), MaxLines = 1 },
                        _timerView = new TimerView { Style = TextStyle.Strong, MaxLines = 1, Separator = " " },
                    ],
                },
                _lastChanceText = new Label { Text = Localization.Get("loc_lovegame_extend_last"), Style = TextStyle.Strong, TextAlign = TextAlign.Center },
            ],
        };
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, DiscSize / 2, 0, 0),
                Children =
                [
                    new Column
                    {
                        // The top padding is half the disc plus 14, 86 in all, which keeps the
                        // title clear of the disc.
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(Sizes.PopupMargin, (DiscSize / 2) + 14, Sizes.PopupMargin, Sizes.PopupMargin),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_lovegame_extend_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get("loc_lovegame_extend_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            new Box { Width = Length.Fill, Color = Colors.Cream, Corners = Sizes.CardCorner, Children = [amount] },
                            buyButton,
                        ],
                    },
                    disc,
                    closeButton,
                ],
            },
        ];
        buyButton.ClickEvent += OnCollectButtonTapEvent;
        closeButton.ClickEvent += OnCloseButtonTapEvent;
        // The event is read when the timer stops, not here, so handlers added after construction
        // are still reached.
        _timerView.StopTimer += () => TimeUpEvent?.Invoke();
    }

    /// <param name="finish">The end of the offer in UTC, or null for the last chance, which has no countdown.</param>
    public void InitPopup(string amount, DateTime? finish = null)
    {
        // Shown exactly as passed, so the caller supplies the finished text, with any unit or
        // sign.
        _dayAddText.Text = amount;
        _timerText.Active = finish is not null;
        _lastChanceText.Active = finish is null;
        // Without a finish the timer is not started here, and the row that holds it was hidden
        // above.
        if (finish is { } time)
            _timerView.InitTimer(time, DateFormatView.DayLetter);
    }

    private void OnCollectButtonTapEvent() => CollectButtonTapEvent?.Invoke();

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();
}
