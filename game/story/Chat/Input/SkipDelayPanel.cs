/*
 * Shows who is offline, a countdown and a button that offers to skip the wait. Show fills in the
 * texts, the price, the experience and the discount, while SetTime and SetEventCount update the
 * countdown and the holiday points on their own. None of the three activates the panel; when its
 * active state turns on, OnActiveChanged plays the entrance of the offer. The sale badge and the
 * points chip both sit on the skip button, so a change to either one recomputes the button's top
 * margin.
 */
namespace Kestrune.Views;

/// <summary>Takes the place of the answers while the character is offline: a line that could be sent at once, for gifts.</summary>
internal sealed class SkipDelayPanel : Column
{
    private readonly Label _skipDelayTitleText;
    private readonly TimerView _timerText;
    private readonly Label _skipDelayTitle2Text;
    private readonly ArrivingView _offer;
    private readonly VioletButton _skipDelayButton;
    private readonly SaleBadge _skipDelaySalePanel = new();

    public SkipDelayPanel()
    {
        Width = Length.Fill;
        Spacing = 10;
        Active = false;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center,
                Children =
                [
                    new Row
                    {
                        Spacing = 8,
                        Children =
                        [
                            _skipDelayTitleText = new Label { Style = TextStyle.Number, MaxLines = 1 },
                            _timerText = new TimerView { Style = TextStyle.Number.In(Colors.Rose), MaxLines = 1 },
                        ],
                    },
                    _skipDelayTitle2Text = new Label { Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1 },
                ],
            },
            _offer = new ArrivingView { Children = [_skipDelayButton = new VioletButton { Name = "Skip the wait", ButtonSize = ButtonSize.Medium, Width = Length.Fill }] },
        ];
        _skipDelayButton.Add(EventView);
        _skipDelayButton.Add(_skipDelaySalePanel);
        // The event is read at the moment of the tap, so handlers added after construction are
        // reached, and a tap without any handler does nothing.
        _skipDelayButton.ClickEvent += () => SkipTapEvent?.Invoke();
    }

    public event Action? SkipTapEvent;

    /// <summary>The node that shows the skip's experience, or null.</summary>
    public Node? ExperienceMark => _skipDelayButton.ExperienceMark;

    public EventPointsView EventView { get; } = new() { Anchor = ExperienceChip.OnTopEdge, Margin = new(0, 0, 8, 0) };

    /// <param name="price">In gifts.</param>
    /// <param name="characterName">The character who is offline.</param>
    /// <param name="messageNumber">Which of the lines would be sent.</param>
    /// <param name="sale">The discount; empty for none.</param>
    /// <param name="experience">What the skip earns.</param>
    public void Show(int price, string characterName, int messageNumber, string sale, int experience)
    {
        _skipDelaySalePanel.Show(sale);
        // Must follow the badge's own Show, because the margin is worked out from whether the
        // badge is active.
        MakeRoomForBadges();
        _skipDelayTitleText.Text = Localization.Get("loc_person_offline", characterName);
        _skipDelayTitle2Text.Text = Localization.Get("loc_skip_chapter_text3");
        // The number becomes part of the key: 2 looks up loc_skip_chapter_message2, so a new
        // number needs a text under its own key.
        _skipDelayButton.Text = Localization.Get($"loc_skip_chapter_message{messageNumber}");
        _skipDelayButton.Price = $"{RichText.Sprite(nameof(Currency.Gifts))} {price}";
        _skipDelayButton.Experience = ExperienceChip.TextOf(experience);
    }

    public void SetTime(TimeSpan wait) => _timerText.InitTimer(wait, DateFormatView.HouseClear);

    /// <summary>
    /// Null hides the chip, whereas 0 is a value and keeps it active, along with the room above the
    /// button.
    /// </summary>
    public void SetEventCount(int? points)
    {
        EventView.Show(points);
        MakeRoomForBadges();
    }

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (active)
            _offer.Arrive(delay: 0);
    }

    /// <summary>
    /// One badge or both give a top margin of 12, none gives 0. With a sale text and null points
    /// the margin is 12, and it stays 12 when points arrive, since the two share the same strip.
    /// </summary>
    private void MakeRoomForBadges() => _skipDelayButton.Margin = new(0, _skipDelaySalePanel.Active || EventView.Active ? 12 : 0, 0, 0);
}
