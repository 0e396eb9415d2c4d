/*
 * Lays out the wheel page and turns its taps into events, leaving the decisions to the subscriber.
 * The Init methods fill the page, and the Update methods animate later changes. A spin locks the
 * buttons, and they stay locked through WheelStopEvent and the reward screen until UnlockButtons
 * is called. The spin button also needs energy, so _isLocked and _hasEnergy are kept apart and
 * combined in SetLocked. The energy countdown runs as a task that ends when it is replaced or the
 * popup's lifetime ends.
 */
namespace Kestrune.Views.Popups;

/// <summary>The wheel of fortune with its balances, fragments and energy, and the screen that presents each reward.</summary>
public sealed partial class WheelGameViewPopup : BasePopupView
{
    /// <summary>
    /// Shared by the background gradient and the rays, so that both spread from the same point.
    /// </summary>
    private static readonly Vector2 LightFrom = new(0.5f, 0.485f);

    private static readonly Gradient Night = Gradient.Radial(LightFrom,
        (0, new(0xB0, 0x22, 0x68)), (0.45f, new(0x7A, 0x20, 0x6C)), (0.7f, new(0x4E, 0x18, 0x60)), (1, new(0x32, 0x10, 0x3C)));

    private readonly BalancePill _coinButton;
    private readonly BalancePill _giftButton;
    private readonly WheelMeter _fragments;
    private readonly WheelMeter _energy;
    private readonly Label _timerText;
    private readonly WheelView _wheel;
    private readonly RoundButton _backButton;
    private readonly RoseButton _spinButton;
    private readonly WhiteButton _energyAdsButton;
    private readonly LoveGameButton _amurGameButton;
    /// <summary>
    /// Comes last among the children, after the page itself, so that it lies over the wheel and the
    /// buttons.
    /// </summary>
    private readonly PrizeScreen _rewardOverlay;
    private Tween? _coinsCount;
    private Tween? _giftsCount;
    /// <summary>
    /// Belongs to the countdown now running; InitTimer cancels it before starting the next.
    /// </summary>
    private CancellationTokenSource? _timerRoutine;
    private bool _isLocked;
    /// <summary>
    /// Remembered apart from the lock, so that unlocking after a spin that used the last energy
    /// leaves the spin button disabled.
    /// </summary>
    private bool _hasEnergy;

    public event Action? SpinButtonTapEvent;

    public event Action? BackButtonTapEvent;

    public event Action? AmurButtonTapEvent;

    public event Action? FragmentRewardCollectButtonTapEvent;

    public event Action? EnergyButtonTapEvent;

    public event Action? CollectButtonTapEvent;

    public event Action<Currency>? ShopButtonTapEvent;

    public event Action? FinishTimeLoveGame;

    public event Action<WheelRewardData>? WheelStopEvent;

    public WheelGameViewPopup()
    {
        CanvasGroup = this;
        FadesAway = true;
        // The default handling is switched off because OnBackKey, assigned to OnEscape below, has
        // to act differently while the buttons are locked.
        DefaultEscape = false;
        Children =
        [
            new Box
            {
                Width = Length.Fill, Height = Length.Fill, Gradient = Night, CacheAsPicture = true,
                Children = [new Rays { Center = LightFrom, Reach = 400, Color = new(0xFF, 0xB4, 0xD2, 0x48) }],
            },
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Padding = new(Sizes.PageMargin, Sizes.HeaderTop, Sizes.PageMargin, 20),
                        Children =
                        [
                            new Row
                            {
                                Width = Length.Fill, Align = Align.Center, Spacing = 8,
                                Children =
                                [
                                    _backButton = new RoundButton(Icons.Back) { Name = "Back" },
                                    new Container { Width = Length.Fill },
                                    _coinButton = new BalancePill { Name = "Wheel coins", Currency = nameof(Currency.Coins) },
                                    _giftButton = new BalancePill { Name = "Wheel gifts", Currency = nameof(Currency.Gifts) },
                                ],
                            },
                            new Row
                            {
                                Width = Length.Fill, Spacing = 10, Margin = new(0, 14, 0, 0),
                                Children =
                                [
                                    _fragments = new WheelMeter(Currency.Fragments, Gradient.Linear(90, (0, new(0xB4, 0xE8, 0x6C)), (1, new(0x7C, 0xC8, 0x3C))),
                                        new Picture { SpriteId = PrizeScreen.BoxSprite, Width = 22, Height = 22 }) { Name = "Fragments" },
                                    _energy = new WheelMeter(Currency.Energy, Gradient.Linear(90, (0, new(0xFF, 0xD8, 0x70)), (1, new(0xFF, 0xA0, 0x2B))),
                                        _timerText = new Label { Style = TextStyle.Tiny.In(SKColors.White), MaxLines = 1 }) { TakesTaps = false },
                                ],
                            },
                            new Container { Width = Length.Fill, Height = Length.Fill, Children = [_wheel = new WheelView { Anchor = Anchor.Center, Margin = new(0, 10, 0, 0) }] },
                            _spinButton = new RoseButton { Name = "Spin the wheel", Width = 247, CentersWords = true, Text = Localization.Get("loc_spin"), Price = $"{RichText.Sprite("Energy")} 1" },
                            new Row
                            {
                                Width = Length.Fill, Spacing = 10, Margin = new(0, 28, 0, 0),
                                Children =
                                [
                                    _energyAdsButton = new WhiteButton
                                    {
                                        Width = Length.Fill, ButtonSize = ButtonSize.Medium, Text = $"{RichText.Sprite("Energy")} {Localization.Get("loc_wheel_free_energy")}",
                                    },
                                    _amurGameButton = new LoveGameButton(),
                                ],
                            },
                        ],
                    },
                ],
            },
            _rewardOverlay = new PrizeScreen(),
        ];

        _spinButton.ClickEvent += OnSpinButtonTapEvent;
        _backButton.ClickEvent += OnBackButtonTapEvent;
        _energyAdsButton.ClickEvent += OnEnergyButtonTapEvent;
        _amurGameButton.Button.ClickEvent += OnAmurButtonTapEvent;
        // When the love game's time runs out, the subscriber can set the button anew, for example
        // from the game's time to the offer's.
        _amurGameButton.Timer.StopTimer += () => FinishTimeLoveGame?.Invoke();
        _fragments.ClickEvent += OnFragmentRewardCollectButtonTapEvent;
        _coinButton.ClickEvent += CoinButtonOnClick;
        _giftButton.ClickEvent += GiftButtonOnClick;
        _rewardOverlay.CollectButtonTapEvent += () => CollectButtonTapEvent?.Invoke();
        OnEscape = OnBackKey;
    }

    /// <summary>
    /// The overlay counts as an inner page only while it is active; otherwise there is none.
    /// </summary>
    public override Node? InnerPage => _rewardOverlay.Active ? _rewardOverlay : null;

    /// <summary>
    /// Sets the texts at once, without counting, as suits a popup that is just opening.
    /// </summary>
    public void InitCurrency(int coinsCount, int giftsCount) => (_coinButton.Amount, _giftButton.Amount) = ($"{coinsCount}", $"{giftsCount}");

    /// <summary>Counts both balances up or down to their new values.</summary>
    public void UpdateCurrency(int coinsCount, int giftsCount)
    {
        // Two changes in quick succession would otherwise leave two counts writing different
        // numbers to the same label.
        _coinsCount?.Stop();
        _giftsCount?.Stop();
        _coinsCount = _coinButton.AmountLabel.CountTo(coinsCount, Motion.Count);
        _giftsCount = _giftButton.AmountLabel.CountTo(giftsCount, Motion.Count);
    }

    public void InitRewardsBar(int rewardsProgress, int progressMax) => _fragments.Init(rewardsProgress, progressMax);

    /// <summary>
    /// The number changes only when the bar has arrived, and the returned tween lets the caller go
    /// on after that, as the controller does to request a box.
    /// </summary>
    public Tween UpdateRewardsBar(int value) => _fragments.SlideTo(value).Then(() => _fragments.ShowCount(value));

    public void SetEffectFragmentRewardButton(bool state) => _fragments.SetGlow(state);

    public void InitEnergyBar(int energyProgress, int progressMax)
    {
        // IsFull is given only the value, so the meter has to know its maximum before ShowEnergy
        // asks.
        _energy.Init(energyProgress, progressMax);
        ShowEnergy(energyProgress);
    }

    /// <summary>
    /// Unlike the fragments, the number changes at once while the bar is still sliding, and the
    /// spin button follows without waiting.
    /// </summary>
    public void UpdateEnergyBar(int value)
    {
        _energy.ShowCount(value);
        _energy.SlideTo(value);
        ShowEnergy(value);
    }

    /// <summary>Counts down to the next point of energy.</summary>
    public void InitTimer(TimeSpan remaining, bool isActive)
    {
        _timerText.Active = isActive;
        // The old countdown has to stop first, or two would write to the same label. Linking the
        // new source to the popup's lifetime also ends the countdown when the popup goes away.
        _timerRoutine?.Cancel();
        var stop = (_timerRoutine = CancellationTokenSource.CreateLinkedTokenSource(Lifetime.Token)).Token;
        Stage!.Frames.Run(() => CountDown(Stage, remaining, stop));
    }

    public void InitWheelRewards(IReadOnlyList<WheelRewardData> rewards) => _wheel.Init(rewards);

    public void InitLoveGameButton(bool isNormal) => _amurGameButton.IsOffer = !isNormal;

    /// <param name="finishTime">In UTC.</param>
    public void InitTimerLoveGame(DateTime finishTime, int warningHours) => _amurGameButton.InitTimer(finishTime, warningHours);

    public void InitTimerLoveGameOffer(DateTime finishTime, int warningHours) => _amurGameButton.InitTimer(finishTime, warningHours);

    public void SetEffectLoveGameButton(bool on) => _amurGameButton.SetEffect(on);

    public void Spin(WheelRewardData reward)
    {
        // Locked before the wheel turns, so a second tap can't start another spin. Nothing here
        // unlocks it: the reward screen that follows does so once the reward has been collected.
        SetLocked(true);
        _wheel.Spin(reward.SectorNumber).Then(() => OnWheelStopEvent(reward));
    }

    public void UnlockButtons() => SetLocked(false);

    private void OnSpinButtonTapEvent() => SpinButtonTapEvent?.Invoke();

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnAmurButtonTapEvent() => AmurButtonTapEvent?.Invoke();

    private void OnEnergyButtonTapEvent() => EnergyButtonTapEvent?.Invoke();

    private void OnFragmentRewardCollectButtonTapEvent() => FragmentRewardCollectButtonTapEvent?.Invoke();

    private void OnWheelStopEvent(WheelRewardData reward) => WheelStopEvent?.Invoke(reward);

    private void CoinButtonOnClick() => ShopButtonTapEvent?.Invoke(Currency.Coins);

    private void GiftButtonOnClick() => ShopButtonTapEvent?.Invoke(Currency.Gifts);

    /// <summary>
    /// Unlocked with no energy, the spin button stays disabled while the others work. The fragments
    /// meter is not in the list, so it can be tapped during a spin; the controller then keeps the
    /// request for a box until the wheel is idle.
    /// </summary>
    private void SetLocked(bool locked)
    {
        _isLocked = locked;
        _spinButton.Enabled = !locked && _hasEnergy;
        foreach (var button in new Button[] { _backButton, _energyAdsButton, _amurGameButton.Button, _coinButton, _giftButton })
            button.Enabled = !locked;
    }

    private void ShowEnergy(int value)
    {
        // A full meter has no next point to wait for, so its timer is hidden.
        _timerText.Active = !_energy.IsFull(value);
        _hasEnergy = value > 0;
        // Applies the current lock again so that the spin button takes up the new _hasEnergy:
        // going from 0 to 1 enables it on an idle page but not during a spin.
        SetLocked(_isLocked);
    }

    /// <summary>The back key is locked together with the back button; it then collects a reward that is waiting.</summary>
    private void OnBackKey()
    {
        // The lock also holds while the wheel turns, so the key can't close the popup in the
        // middle of a spin.
        if (_isLocked)
            _rewardOverlay.OnCollectButtonTapEvent();
        else
            OnBackButtonTapEvent();
    }

    private async Task CountDown(Stage stage, TimeSpan remaining, CancellationToken stop)
    {
        // Measured against the clock: one-second waits each run a little over, which would add up.
        var end = stage.Clock.GameTime + remaining;
        // A remaining time of zero or less skips the loop and just clears the text.
        for (var left = remaining; left > TimeSpan.Zero; left = end - stage.Clock.GameTime)
        {
            // Rounding up keeps the last second at 1 instead of 0. With 61.4 seconds left it shows
            // 1 minute and 02 seconds, then waits 1 - 0.6 = 0.4 seconds, so the next change falls
            // on the whole second 61. A wait that runs over to 60.98 still shows 61, and the next
            // one is shortened to 0.98.
            var shown = TimeSpan.FromSeconds(Math.Ceiling(left.TotalSeconds));
            _timerText.Text = Localization.Get("loc_wheel_timer", shown.Minutes, $"{shown.Seconds:00}");
            // A cancelled countdown leaves without clearing the label, which may already show the
            // text of its replacement.
            if (!await stage.Frames.Delay(1 - (shown - left).TotalSeconds, stop))
                return;
        }

        _timerText.Text = "";
    }
}
