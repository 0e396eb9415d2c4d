/*
 * Shows the week's cards and plays their animations, while the payment is left to the listener of
 * its events. InitRewards fills the cards, selects the current one and starts a timer that raises
 * ScreenTapEvent just as the collect button does. The listener answers with ShowCurrentDayRewards
 * and, on a later tap, with CollectRewards, which flies the rewards into the shared header and
 * then raises CollectAnimationFinishedEvent. The popup can close during a flight, so the code
 * looks at Closing after its waits, and OnRequestCloseEvent clears the header.
 */
namespace Kestrune.Views.Popups;

/// <summary>The week's seven cards. In a special week a character's photo lies behind them, and each collected day uncovers a piece.</summary>
public sealed class DailyRewardsViewPopup : AnimatedPopupView
{
    private const double AutoRevealSeconds = 3;
    private const int Columns = 3;
    private const float Gap = 10;

    /// <summary>
    /// Must stay above GridSize, because static fields are initialised in the order of the text.
    /// </summary>
    private static readonly Vector2 CardSize = new(97, 116);
    /// <summary>
    /// Three cards and two gaps each way: 3 * 97 + 20 = 311 wide and 3 * 116 + 20 = 368 high. Seven
    /// days fill two rows of three, and the last card takes the third row.
    /// </summary>
    private static readonly Vector2 GridSize = (CardSize * Columns) + new Vector2(Gap * (Columns - 1));

    private readonly List<DailyDayView> _dayViews = [.. Enumerable.Range(0, DailyRewardsWeekData.Days).Select(CreateCard)];
    private readonly FromToVFX _rewardOverlayVFX = new() { Count = 5 };
    private readonly PopupPaper _paper;
    private readonly Label _title;
    private readonly Label _subtitle;
    private readonly Container _grid;
    private readonly Image _specialGridImage;
    private readonly Tag _specialTapeImage;
    private readonly Tag _specialOfferImage;
    private readonly RoseButton _collectButton;
    private readonly RoundButton _closeButton;
    private readonly DailyExtraRewardPaper _extraRewardsPopup;
    private DailyDayView _currentDayView;
    private Tween? _collectTimer;
    private Tween? _reveal;
    /// <summary>
    /// True while CollectRewards uses the header. It stays true when closing cuts the flights
    /// short, and so tells OnRequestCloseEvent that there are panels to hide.
    /// </summary>
    private bool _usesHeader;

    /// <summary>The collect button was tapped, or the time for the automatic reveal has come.</summary>
    public event Action<DailyDayView>? ScreenTapEvent;

    public event Action<DailyDayView>? X2AdsTapEvent;

    /// <summary>Not raised if the popup is closed before.</summary>
    public event Action? CollectAnimationFinishedEvent;

    public DailyRewardsViewPopup()
    {
        HoldsNotices = true;
        // Keeps the field from being null until InitRewards selects the card of the day.
        _currentDayView = _dayViews[0];
        // The order of the children matters: the photo comes first and lies under the cards, the
        // offer tag comes last and lies over them. The grid takes no taps until the reveal has
        // ended.
        _grid = new Container
        {
            Width = GridSize.X, Height = GridSize.Y, Anchor = Anchor.Top, Margin = new(0, 92, 0, 0), Interactable = false,
            Children =
            [
                _specialGridImage = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.2f), Corners = Sizes.CardCorner, Active = false },
                .. _dayViews,
                _specialOfferImage = new Tag(Colors.Violet, SKColors.White)
                {
                    Text = Localization.Get("loc_daily_special_offer"), Height = 24, Anchor = Anchor.BottomRight, Position = new(-8, 16), Active = false,
                },
            ],
        };
        // The grid is built before this, because it is placed inside the paper. The extra reward
        // window starts inactive and transparent, ready for the fade in ShowExtraRewardsWindow.
        Children =
        [
            new PopupVeil(),
            _paper = new PopupPaper
            {
                Width = GridSize.X + (2 * Sizes.PageMargin), Height = GridSize.Y + 196, Anchor = Anchor.Center, Gradient = Gradients.Page,
                Children =
                [
                    _title = new Label { Text = Localization.Get("loc_daily_title"), Style = TextStyle.Title, Anchor = Anchor.Top, Margin = new(56, 20, 56, 0), MaxLines = 1 },
                    _subtitle = new Label { Text = Localization.Get("loc_daily_text"), Style = TextStyle.Body.In(Colors.InkSoft), Anchor = Anchor.Top, Margin = new(16, 53, 16, 0), MaxLines = 1 },
                    _specialTapeImage = new Tag(Colors.Violet, SKColors.White)
                    {
                        Text = Localization.Get("loc_daily_special_tape"), Height = 26, Anchor = Anchor.Top, Position = new(0, -13), Active = false,
                    },
                    _collectButton = new RoseButton { Text = Localization.Get("loc_daily_button_collect"), Width = Length.Fill, Anchor = Anchor.Bottom, Margin = new(Sizes.PopupMargin) },
                    _closeButton = RoundButton.Cross(),
                    _grid,
                ],
            },
            _extraRewardsPopup = new DailyExtraRewardPaper { Alpha = 0, Active = false },
        ];
        _collectButton.ClickEvent += OnScreenTapEvent;
        _closeButton.ClickEvent += Close;
        _extraRewardsPopup.CloseButtonTapEvent += Close;
        foreach (var day in _dayViews)
            day.AdsButtonTapEvent += OnX2AdsTapEvent;
    }

    /// <summary>The x2 button is offered after the reveal.</summary>
    public bool HasAds { get; set; }

    private static CurrencyHeaderManager Header => CurrencyHeaderManager.Instance;

    public void InitRewards(DailyRewardsWeekData week, int currentDay, bool isSpecial)
    {
        // Zip ends with the shorter list, so a week with fewer entries than cards leaves the last
        // cards without rewards. The index counts from 0, like currentDay.
        foreach (var (day, (card, rewards)) in _dayViews.Zip(week.WeekRewardsList).Index())
            card.InitReward(rewards.DayRewardsList, day, currentDay, isSpecial);
        _currentDayView = _dayViews[currentDay];

        _specialGridImage.Active = _specialTapeImage.Active = _specialOfferImage.Active = isSpecial;
        if (isSpecial)
            (_title.Text, _subtitle.Text) = (Localization.Get("loc_daily_special_title"), Localization.Get("loc_daily_special_text"));
        _collectTimer = this.Sequence().Wait(AutoRevealSeconds).Play().Then(OnScreenTapEvent);
    }

    public void SetDailySpecialPhoto(Sprite? photo)
    {
        // The photo is loaded in the background and can arrive when the popup is already gone.
        if (!Disposed)
            _specialGridImage.Sprite = photo;
    }

    public void ShowCurrentDayRewards()
    {
        // If the player taps after one second, a timer left running would raise ScreenTapEvent at
        // three seconds, and the controller would take that as the tap that collects.
        _collectTimer?.Stop();
        _reveal = _currentDayView.ShowRewards().Then(() =>
        {
            // Read when the reveal ends, so a value set after InitRewards still counts.
            if (HasAds)
                _currentDayView.ShowAdsButton();
            // The x2 button sits on a card inside the grid, so it can be tapped only from here on.
            _grid.Interactable = true;
        });
    }

    public void UpdateCurrentReward(IReadOnlyList<CurrencyPrice> rewards, int multiplier) => _currentDayView.UpdateRewards(rewards, multiplier);

    /// <summary>Flies the rewards to the header, one after the other.</summary>
    /// <param name="balances">One for each reward of the day, in order.</param>
    public async Task CollectRewards(IReadOnlyList<CurrencySpanData> balances)
    {
        // The player may collect while the card is still turning, and the reveal should not run on
        // during the collection.
        _reveal?.Stop();
        _currentDayView.CollectRewards();
        // Neither a second collect nor the cross can disturb the flights. Closing is checked all
        // the same, because Close can also be called from code.
        _collectButton.Enabled = false;
        _closeButton.Active = false;

        _usesHeader = true;
        foreach (var (index, balance) in balances.Index())
        {
            var slot = _currentDayView.GetTarget(index);
            // The index of a balance is also the slot of its reward on the card, which is why the
            // order of the list matters. Experience goes to the player panel, the other currencies
            // to the currency panel.
            await (balance.Currency == Currency.Exp ? FlyExperience(slot) : FlyCurrency(slot, balance));
            if (Closing)
                return;
        }

        _usesHeader = false;
        OnCollectAnimationFinishedEvent();
    }

    /// <summary>The uncovered photo pulses three times.</summary>
    public Tween ShowSpecialRewardAnimation()
    {
        // One pulse waits, grows and shrinks for 0.15 seconds each, so it takes 0.45 seconds and
        // all three take 1.35.
        const double step = 0.15;
        _specialOfferImage.Active = false;
        var pulses = _grid.Sequence();
        for (var pulse = 0; pulse < 3; pulse++)
            pulses.Wait(step).Then(_grid.ScaleTo(1.15f, step)).Then(_grid.ScaleTo(1, step));
        return pulses.Play();
    }

    public void ShowSpecialRewardAnimation2() => _grid.ScaleTo(2.3f, seconds: 0.3);

    public void HideGrid() => _grid.FadeTo(0, seconds: 0.25);

    public void SetExtraReward(string amount) => _extraRewardsPopup.SetAmount(amount);

    public void ShowExtraRewardsWindow()
    {
        // The paper, and the grid with it, vanishes at once, while the extra window fades in over
        // the veil.
        _paper.Active = false;
        _extraRewardsPopup.Active = true;
        _extraRewardsPopup.FadeTo(1, Motion.Popup);
    }

    protected override void OnRequestCloseEvent()
    {
        // The timer must not reveal a card in a popup that is closing.
        _collectTimer?.Stop();

        // The header outlives the popup: a panel that is on the screen now would stay there.
        if (_usesHeader)
        {
            Header.HideCurrencyPanel();
            Header.HidePLayerPanel();
        }

        base.OnRequestCloseEvent();
    }

    /// <summary>The last day takes a whole row.</summary>
    private static DailyDayView CreateCard(int day) => new(day == DailyRewardsWeekData.Days - 1 ? CardSize with { X = GridSize.X } : CardSize)
    {
        // The remainder gives the column and the whole-number quotient the row, in steps of 107 by
        // 126. Day 4 lies in column 1 of row 1, at (107, 126); day 6 starts row 2, at (0, 252).
        Position = new Vector2(day % Columns, day / Columns) * (CardSize + new Vector2(Gap)),
    };

    private void OnScreenTapEvent() => ScreenTapEvent?.Invoke(_currentDayView);

    private void OnX2AdsTapEvent(DailyDayView day) => X2AdsTapEvent?.Invoke(day);

    private void OnCollectAnimationFinishedEvent() => CollectAnimationFinishedEvent?.Invoke();

    private async Task FlyExperience(DailyRewardView slot)
    {
        await Header.ShowPlayerPanel();
        if (Closing)
            return;

        // Not awaited, so the card's own animation plays together with the flight.
        _ = slot.CollectRewardAnimation();
        await Header.ShowFlyingAnimation2(new XpView { XpImage = slot.GetTarget() }, isClone: true);
    }

    private async Task FlyCurrency(DailyRewardView slot, CurrencySpanData balance)
    {
        // The reward is already in the player's balance, so the header is first set back to the
        // count from before the grant. It can then climb to NewValue when the flight lands, for
        // example from 100 to 200.
        Header.SetCurrencyCount(balance.Currency, balance.BaseValue);
        await Header.ShowCurrencyPanel(CurrencyPanelPositions.DailyWindow);
        if (Closing)
            return;

        _rewardOverlayVFX.SetFrom(slot.GetTarget());
        _rewardOverlayVFX.SetTo(Header.Target);
        _rewardOverlayVFX.SetParent(Header.Flights);
        _ = slot.CollectRewardAnimation();
        await _rewardOverlayVFX.TaskPlay();
        // Once the popup is closing, OnRequestCloseEvent has taken care of the panel, and the
        // remaining steps are skipped.
        if (!Closing)
            await Header.SetCurrencyCountAnimation(balance.NewValue);
        if (!Closing)
            await Header.HideCurrencyPanel();
    }
}
