/*
 * Takes one calendar card from covered to revealed to collected. InitReward comes first: it builds
 * a slot for each reward and, unless the day is past, lays a cover over them. ShowRewards then
 * dissolves the cover while the slots animate in, and CollectRewards marks the card and puts the
 * doubling button away. The button only reports a tap with this card as its argument; a new amount
 * arrives through UpdateRewards. Slots and rewards are matched by position, so both lists must
 * keep the same order.
 */
namespace Kestrune.Views;

/// <summary>One day's card in the reward calendar: covered, then revealed, then collected.</summary>
public sealed class DailyDayView : Container
{
    private const double DissolveSeconds = 1;
    private const double SecondsPerReward = 1;
    private const double ButtonSeconds = 0.3;

    private static readonly SKColor PastColor = new(0xF6, 0xE6, 0xEB);
    private static readonly Shadow TodayGlow = new(Colors.Gold.WithAlpha(0xB0), 14);

    private readonly Vector2 _cardSize;
    private readonly Box _face;
    private readonly Row _slots;
    private readonly Label _dayText;
    private readonly WhiteButton _x2Button;
    private List<DailyRewardView> _rewardViews = [];
    private DailyCover? _cardImage;
    private Tween? _x2Animation;

    public event Action<DailyDayView>? AdsButtonTapEvent;

    public DailyDayView(Vector2 size)
    {
        _cardSize = size;
        (Width, Height) = (size.X, size.Y);
        Children =
        [
            _face = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Sizes.CardCorner },
            _slots = new Row { Anchor = Anchor.Bottom, Spacing = 8, Margin = new(0, 0, 0, 9) },
            _dayText = new Label { Style = TextStyle.Small, Anchor = Anchor.Top, Margin = new(0, 8, 0, 0), MaxLines = 1 },
            _x2Button = new WhiteButton
            {
                Name = "Double", Text = $"{RichText.Sprite("Ads")} x2", ButtonSize = ButtonSize.Small, Width = 77,
                Anchor = Anchor.Top, Position = new(0, -14), Active = false,
            },
        ];
        _x2Button.ClickEvent += () => AdsButtonTapEvent?.Invoke(this);
    }

    public IReadOnlyList<CurrencyPrice> Rewards { get; private set; } = [];

    public bool IsShowed { get; private set; }

    public bool IsCollected { get; private set; }

    public bool IsSpecial { get; private set; }

    /// <param name="day">This card's day in the week, from 0.</param>
    /// <param name="isSpecial">A collected card disappears and uncovers the character's photo behind it.</param>
    public void InitReward(IReadOnlyList<CurrencyPrice> rewards, int day, int currentDay, bool isSpecial)
    {
        var (isPast, isToday) = (day < currentDay, day == currentDay);
        (Rewards, IsSpecial) = (rewards, isSpecial);
        _slots.Children = _rewardViews = [.. rewards.Select(static _ => new DailyRewardView())];
        foreach (var (slot, reward) in _rewardViews.Zip(rewards))
        {
            // A slot starts invisible. On a past special day it stays so, which leaves the photo
            // behind the card uncovered.
            slot.InitReward(reward, isPast, isSpecial);
            if (isPast && !isSpecial)
                slot.ShowReward();
        }

        // Inserted at the day label's index, the cover goes between the slots and the label, so
        // the label and the doubling button stay in front of it.
        if (!isPast)
            Add(_cardImage = new DailyCover(_cardSize, isToday), IndexOf(_dayText));
        _dayText.Text = Localization.Get("loc_daily_day", day + 1);
        _dayText.Color = isPast ? Colors.InkSoft : Colors.Ink;
        _dayText.Active = !(isPast && isSpecial);

        // A special card has no colour of its own, except today, when the next lines give it paper
        // that CollectRewards has to fade.
        _face.Color = isSpecial ? SKColors.Transparent : PastColor;
        if (isToday)
            (_face.Color, _face.Gradient, _face.Border, _face.Shadow) = (Colors.Paper, Gradients.GoldCard, new(Colors.Gold, 3), TodayGlow);
    }

    /// <summary>Stopping the returned animation only cancels what waits for it: the cover still dissolves.</summary>
    public Tween ShowRewards()
    {
        // Set at the start of the reveal, not at its end.
        IsShowed = true;
        HideCard();
        foreach (var slot in _rewardViews)
            slot.ShowRewardAnimation();
        // Only a timer, separate from the animations started above. With two rewards it lasts 1 +
        // 2 * 1 = 3 seconds.
        return this.Sequence().Wait(DissolveSeconds + (_rewardViews.Count * SecondsPerReward)).Play();
    }

    /// <summary>
    /// Needs a cover, so it throws for a past day or before InitReward. The cover is deactivated
    /// once it has dissolved.
    /// </summary>
    public Tween HideCard()
    {
        var cover = _cardImage ?? throw new InvalidOperationException("A past day has no cover.");
        _dayText.FadeTo(0, seconds: 0.5);
        return cover.ValueTo(() => cover.DisolveValue, 1, value => cover.DisolveValue = value, DissolveSeconds).Then(() => cover.Active = false);
    }

    public void ShowAdsButton()
    {
        // A button animation that is still running, in either direction, makes this call do
        // nothing, so repeated calls don't restart the growth from zero.
        if (_x2Animation is { Ended: false })
            return;

        _x2Button.Scale = Vector2.Zero;
        _x2Button.Active = _x2Button.Interactable = true;
        _x2Animation = _x2Button.ScaleTo(1, ButtonSeconds);
    }

    public void HideAdsButton()
    {
        // The earlier animation is stopped first, so that two don't set the scale at once. Taps
        // end immediately, while the button itself stays active until it has shrunk.
        _x2Animation?.Stop();
        _x2Button.Interactable = false;
        _x2Animation = _x2Button.ScaleTo(0, ButtonSeconds).Then(() => _x2Button.Active = false);
    }

    public void CollectRewards()
    {
        // The slots are not touched here; each has its own CollectRewardAnimation, reached through
        // GetTarget.
        IsCollected = true;
        HideAdsButton();
        if (IsSpecial)
            _face.FadeTo(0, DissolveSeconds);
    }

    /// <summary>
    /// The multiplier affects only the text shown: Rewards keeps the prices exactly as passed in.
    /// If the lists differ in length, the surplus slots or rewards are skipped.
    /// </summary>
    public void UpdateRewards(IReadOnlyList<CurrencyPrice> rewards, int multiplier)
    {
        Rewards = rewards;
        foreach (var (slot, reward) in _rewardViews.Zip(rewards))
            slot.UpdateReward(reward, multiplier);
        HideAdsButton();
    }

    /// <summary>
    /// The index follows the order of Rewards; one outside the list throws.
    /// </summary>
    public DailyRewardView GetTarget(int index) => _rewardViews[index];
}
