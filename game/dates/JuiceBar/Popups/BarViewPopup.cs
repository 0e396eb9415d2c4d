/*
 * Draws the juice bar and reports taps as events, leaving decisions to its controller. The
 * constructor builds the whole tree once and keeps the nodes that change later. The controller
 * then calls InitPairs if there is a choice, and InitCards and InitDates for the shown pair,
 * before ShowPopup. The last two are called again whenever another pair is selected. The
 * invitation and the note about more dates share one place, and ShowNextUpdateMessage swaps them
 * for a few seconds.
 */
namespace Kestrune.Views.Popups;

/// <summary>The juice bar: the two partners, their evenings, and the button that starts the next one.</summary>
public sealed class BarViewPopup : BasePopupView
{
    /// <summary>
    /// With the invitation's fade, which reuses the closing time, one showing lasts 0.5 + 5 + 0.25
    /// + 0.25 = 6 seconds.
    /// </summary>
    private const double MessageOpenSeconds = 0.5;
    private const double MessageSeconds = 5;
    private const double MessageCloseSeconds = 0.25;

    private readonly JuicePairView _pair = new(drinkSize: 56) { Height = Length.Fill, MaxSize = new(maxHeight: 340) };
    /// <summary>
    /// Kept because InitPairs adds the pair selector to it after construction.
    /// </summary>
    private readonly Column _page;
    private readonly Row _boxes;
    private readonly Button _nextUpdateButton;
    private readonly Box _nextUpdateMessage;
    private readonly Label _invitation;
    /// <summary>
    /// The latest run of the note; null until the first tap on the button for more dates.
    /// </summary>
    private Tween? _sequence;

    public BarViewPopup()
    {
        FadesAway = true;
        var light = TextStyle.Body.In(SKColors.White);
        var backButton = new RoundButton(Icons.Back) { Name = "Back", Margin = new(12, Sizes.HeaderTop, 0, 0) };
        var dateButton = new RoseButton { Name = "Start the date", Text = Localization.Get("loc_juice_start"), Width = Length.Fill, Margin = new(24, 0) };
        // Held in a field because InitDates replaces the row's children and has to put this same
        // button, with its click handler, back at the end.
        _nextUpdateButton = new Button
        {
            Name = "More dates", Width = Length.Fill, Height = Length.Fill,
            Children =
            [
                new Box { Width = Length.Fill, Height = Length.Fill, Color = SKColors.White.WithAlpha(0x33), Corners = Sizes.CardCorner },
                new Icon(Icons.Clock) { Color = SKColors.White, Anchor = Anchor.Top, Margin = new(0, 16, 0, 0) },
                new Label { Text = Localization.Get("loc_juice_soon"), Style = TextStyle.Small.In(SKColors.White), Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 22) },
            ],
        };
        // The note starts with a horizontal scale of 0, so it takes up its place in the shared
        // container without being seen. Its pivot is at the right edge, from which it unrolls to
        // the left.
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night },
            new Picture { SpriteId = "party_background", Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover },
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night.WithAlpha(0x99) },
            _page = new Column
            {
                Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 12, Sizes.PageMargin, 28), Spacing = 20, Justify = Justify.Center,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center,
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_header_juice_bar"), Style = TextStyle.Title.In(SKColors.White) },
                            new Label { Text = Localization.Get("loc_juice_subtitle"), Style = TextStyle.Small.In(SKColors.White) },
                        ],
                    },
                    _pair,
                    _boxes = new Row { Width = Length.Fill, Height = 94, Spacing = 10, Children = [_nextUpdateButton] },
                    new Container
                    {
                        Width = Length.Fill, Height = 64,
                        Children =
                        [
                            _invitation = new Label { Style = light, TextAlign = TextAlign.Center, Anchor = Anchor.Center, Margin = new(12, 0) },
                            _nextUpdateMessage = new Card
                            {
                                Width = Length.Fill, Height = Length.Fill, Pivot = new(1, 0.5f), Scale = new(0, 1),
                                Children =
                                [
                                    new Label
                                    {
                                        Text = Localization.Get("loc_juice_next_update"), Style = TextStyle.Small, TextAlign = TextAlign.Center,
                                        Anchor = Anchor.Center, Margin = new(16, 0),
                                    },
                                ],
                            },
                        ],
                    },
                    dateButton,
                ],
            },
            backButton,
        ];

        backButton.ClickEvent += Close;
        // The event is looked up at the moment of the click, so handlers added after construction
        // are reached, and a click without any handler does nothing.
        dateButton.ClickEvent += () => StartDateTapEvent?.Invoke();
        _nextUpdateButton.ClickEvent += () => NextUpdateTapEvent?.Invoke();
    }

    /// <summary>
    /// Carries an index into the names given to InitPairs, so the subscriber must keep its pairs in
    /// that same order.
    /// </summary>
    public event Action<int>? SelectPairEvent;

    public event Action? NextUpdateTapEvent;

    /// <summary>
    /// Raised on each tap, even when a level is missing: the button is not disabled, and the
    /// controller answers with the level popup.
    /// </summary>
    public event Action? StartDateTapEvent;

    public override void ShowPopup(bool instant)
    {
        // An instant showing stops after the base call and skips the fade. Otherwise the view is
        // made transparent first, so that the fade has a range to run through.
        base.ShowPopup(instant);
        if (instant)
            return;

        Alpha = 0;
        this.FadeTo(1, Motion.Scene);
    }

    /// <summary>For a player who has met two pairs.</summary>
    public void InitPairs(IReadOnlyList<string> names, int selected)
    {
        var pairs = new Segments { Texts = names, Selected = selected };
        pairs.SelectEvent += index => SelectPairEvent?.Invoke(index);
        // Inserting at the pair's own index puts the selector directly before it. Each call adds
        // another selector, so call this once for a view.
        _page.Add(pairs, _page.IndexOf(_pair));
    }

    /// <param name="missingLevel">The level that the next evening still needs; null when it can start.</param>
    public void InitCards(ProfileData left, ProfileData right, int? missingLevel)
    {
        _pair.Show(left, right);
        // Profile names are localization keys and must be looked up before they go into the
        // sentence.
        var (leftName, rightName) = (Localization.Get(left.ProfileName), Localization.Get(right.ProfileName));
        // A missing level of 5 selects the text that names both partners and the 5; null selects
        // the plain invitation.
        _invitation.Text = missingLevel is { } level
            ? Localization.Get("loc_juice_invitation_level", leftName, rightName, level)
            : Localization.Get("loc_juice_invitation", leftName, rightName);
    }

    public void InitDates(MultipleDatesSave save)
    {
        // The whole row is rebuilt, so boxes of the pair shown before do not remain. A save with
        // three dates gives four children, the button being the last.
        _boxes.Children = [.. save.DatesData.Select(CreateBox), _nextUpdateButton];

        DateBoxView CreateBox(DateBoxData box)
        {
            var view = new DateBoxView();
            // The active date is an object from this same list, so comparing references marks at
            // most one box. With levels 2, 4 and 6 and the first finished, the box for 4 is next;
            // once all are finished, none is.
            view.Init(box, isNext: box == save.GetActiveDate);
            return view;
        }
    }

    /// <summary>Unrolls the note that more dates are coming, in place of the invitation. Ignored until it has rolled up again.</summary>
    public void ShowNextUpdateMessage()
    {
        // Both a missing and an ended sequence pass this test. The fade of the invitation belongs
        // to the sequence, so taps during it are ignored too.
        if (_sequence is { Ended: false })
            return;

        // The invitation vanishes at once, since the note opens over the same place, and returns
        // as the last step, after the note has closed. A change of pair meanwhile alters only its
        // text, not its transparency.
        _invitation.Alpha = 0;
        _sequence = this.Sequence()
            .Then(_nextUpdateMessage.ScaleTo(Vector2.One, MessageOpenSeconds))
            .Wait(MessageSeconds)
            .Then(_nextUpdateMessage.ScaleTo(new Vector2(0, 1), MessageCloseSeconds))
            .Then(_invitation.FadeTo(1, MessageCloseSeconds))
            .Play();
    }
}
