/*
 * Plays the opening of one box as a chain of awaited steps, and a step that reports false ends the
 * chain. InitPopup must supply the name, pictures and cards before ShowPopup, which lets the box
 * arrive and then accepts taps. A tap runs OpenBox, which bursts the box, fans out the cards and
 * brings up the collect button. The button or the timeout raises CollectButtonTapEvent, whose
 * handler calls CollectRewards with the balances and then closes the popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>
/// The opening of a loot box: the box arrives, cards fly out of it on a tap, and their rewards fly to the balances on collect.
/// The back key is disabled, because the box has been paid for.
/// </summary>
public sealed class LootBoxRewardsViewPopup : BasePopupView
{
    private const float BoxSize = 220;
    private const float OpenBoxDown = 92;
    private const float TitleHidden = -400;
    private const double BackSeconds = 1;
    private const double TitleSeconds = 0.5;
    private const double CardSeconds = 0.3;
    private const double CollectBySelfSeconds = 5;

    /// <summary>
    /// Shared by the gradient and the rays, so that both spread from the same point.
    /// </summary>
    private static readonly Vector2 LightFrom = new(0.5f, 0.45f);

    /// <summary>Brighter than other celebrations: the light comes from the box.</summary>
    private static readonly Gradient Light = Gradient.Radial(LightFrom,
        (0, new(0xE0, 0x50, 0x7C)), (0.15f, new(0xCC, 0x2F, 0x6B)), (0.4f, new(0xA8, 0x1C, 0x61)), (0.75f, new(0x6C, 0x14, 0x55)), (1, Colors.Night));

    private readonly Container _back;
    private readonly PartyConfetti _confetti;
    private readonly Column _tape;
    private readonly Label _nameBox;
    private readonly Label _continueText;
    private readonly WrappedBox _box;
    private readonly CardFan _rewards;
    private readonly RoseButton _collectButton;
    private readonly PrizePanel _prizePanel;
    private readonly Container _flights;
    /// <summary>
    /// Canvas point kept from InitPopup until ShowPopup, where Arrive converts it to the box's own
    /// coordinates.
    /// </summary>
    private Vector2 _startPosition;
    /// <summary>
    /// Never reset, so one view instance can collect only one box.
    /// </summary>
    private bool _isCollecting;

    public event Action? CollectButtonTapEvent;

    public LootBoxRewardsViewPopup()
    {
        DefaultEscape = false;
        HoldsNotices = true;
        hidePreviosWindow = false;
        Children =
        [
            _back = new Box { Width = Length.Fill, Height = Length.Fill, Alpha = 0, TakesTaps = false, Gradient = Light, Children = [new Rays { Center = LightFrom, Reach = 420 }] },
            _confetti = new PartyConfetti(),
            _box = new WrappedBox(BoxSize) { Name = "Box", Anchor = Anchor.Center },
            _rewards = new CardFan { Anchor = Anchor.Center, Position = new(0, -OpenBoxDown) },
            _continueText = new Label
            {
                Text = Localization.Get("loc_lootbox_open"), Style = TextStyle.Head.In(SKColors.White), TextAlign = TextAlign.Center,
                Anchor = Anchor.Center, Margin = new(0, BoxSize + 40, 0, 0), Active = false,
            },
            _tape = new Column
            {
                Width = Length.Fill, Align = Align.Center, Anchor = Anchor.Top, Margin = new(Sizes.PageMargin, 56, Sizes.PageMargin, 0), Position = new(0, TitleHidden),
                Children =
                [
                    _nameBox = new Label { Style = TextStyle.Hero.In(SKColors.White), TextAlign = TextAlign.Center, MaxLines = 2 },
                    new Label { Text = Localization.Get("loc_lootbox_yours"), Style = TextStyle.Body.In(SKColors.White), TextAlign = TextAlign.Center },
                ],
            },
            _collectButton = new RoseButton { Text = Localization.Get("loc_daily_button_collect"), Width = 247, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 36), Active = false },
            new SafeArea { Children = [_prizePanel = new PrizePanel()], TakesTaps = false },
            _flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];
        // The box's own click and the background tap end in the same handler.
        _box.ClickEvent += OnBoxButtonTapEvent;
        _collectButton.ClickEvent += OnCollectButtonTapEvent;
    }

    /// <param name="startPosition">Where the box comes from, on the canvas.</param>
    /// <param name="imageReward">The sprite of the open box.</param>
    public void InitPopup(ShopPhotoGifts box, IReadOnlyList<CurrencyPrice> rewards, Vector2 startPosition, string imageReward)
    {
        _startPosition = startPosition;
        _nameBox.Text = Localization.Get(box.NameBox);
        _box.SetPictures(box.PurchaseSprite, imageReward);
        _rewards.Init(rewards);
    }

    public override void ShowPopup(bool instant)
    {
        base.ShowPopup(instant);
        _ = _back.FadeTo(1, BackSeconds);
        // Taps count only after the landing: the box becomes interactable at the end of Arrive,
        // and the prompt and the background tap follow once it has reported success.
        Stage!.Frames.Run(async () =>
        {
            if (!await _box.Arrive(_startPosition))
                return;

            // A tap anywhere opens the box.
            _continueText.Active = true;
            SubscribeBackgroundButton(OnBoxButtonTapEvent);
        });
    }

    /// <param name="before">The balances by sprite name.</param>
    public async Task CollectRewards(IReadOnlyDictionary<string, int> before, IReadOnlyDictionary<string, int> after)
    {
        // Makes room for the balances.
        _ = _tape.MoveYTo(TitleHidden, TitleSeconds);
        _ = _collectButton.ScaleTo(0, Motion.Tab);
        _ = _rewards.FadeTo(0, CardSeconds).Delay(Motion.Fly);
        // The panel takes the card views themselves, not just the rewards, so Cards must still be
        // the list that Init built. On false the rest of the exit is skipped, and the controller
        // closes the popup at once.
        if (!await _prizePanel.CollectRewards(_rewards.Cards, _flights, before, after))
            return;

        _ = _prizePanel.Leave();
        _ = _box.ScaleTo(0, TitleSeconds);
        _ = _confetti.FadeTo(0, TitleSeconds);
        // Only this fade is awaited, the others run beside it. The controller closes the popup
        // when this task ends, so the fade's length sets that moment.
        await _back.FadeTo(0, Motion.Panel);
    }

    private void OnBoxButtonTapEvent() => Stage!.Frames.Run(OpenBox);

    private async Task OpenBox()
    {
        UnsubscribeBackButton();
        _continueText.Active = false;
        _ = _box.MoveYTo(OpenBoxDown, 0.38);
        // The cards start only after the whole opening has ended, and not at all if it reports
        // false. Celebrate runs within it, after the two swelling steps of 0.1 and 0.06 seconds.
        if (!await _box.Open(Celebrate) || !await _rewards.FlyOut())
            return;

        _collectButton.Active = true;
        _collectButton.Scale = Vector2.Zero;
        _ = _collectButton.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack);
        // Collects by itself after five seconds. If the player has tapped the button by then, the
        // call is ignored, and the lifetime's token ends the wait together with the popup.
        if (await Stage!.Frames.Delay(CollectBySelfSeconds, Lifetime.Token))
            OnCollectButtonTapEvent();
    }

    private void Celebrate()
    {
        _ = _tape.MoveYTo(0, TitleSeconds);
        // A full-width strip from y 40 to y 120, around the place where the title comes to rest
        // under its top margin of 56.
        _confetti.KeepsFree = SKRect.Create(0, 40, Size.X, 80);
        _ = _confetti.Burst(Size / 2, seconds: 2, Stage!.Random);
    }

    /// <summary>Called by the button and by the timeout; only the first call counts.</summary>
    private void OnCollectButtonTapEvent()
    {
        if (_isCollecting)
            return;

        // Set before the event is raised. The controller takes a box off its queue on each raise,
        // so a second one would use up the next box or fail on an empty queue.
        _isCollecting = true;
        CollectButtonTapEvent?.Invoke();
    }
}
