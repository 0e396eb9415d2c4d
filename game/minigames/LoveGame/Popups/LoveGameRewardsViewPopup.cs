/*
 * Plays a stage's reward as a chain of steps: the box arrives, a tap opens it, the cards and the
 * ribbon appear, and the collect buttons pop in. InitPopup and Show2Buttons have to run before
 * ShowPopup, which starts Arrive; OnBoxButtonTapEvent carries on from there. Taps on the buttons
 * only raise events, and the subscriber pays and then awaits CollectRewards for the flights and
 * the fade. Most awaited steps return a bool, and a false ends the chain at that point.
 */
namespace Kestrune.Views.Popups;

/// <summary>A stage's box flies out of its marker, opens on a tap and shows four cards. Only collecting closes it.</summary>
public sealed class LoveGameRewardsViewPopup : BasePopupView
{
    /// <summary>
    /// The ribbon's vertical offset while it is out of sight; it slides between this and 0.
    /// </summary>
    private const float TapeHidden = -160;

    /// <summary>Between the balances and the upper cards, where the ribbon was.</summary>
    private const float LevelPanelTop = 72;

    private const double TapeSeconds = 0.5;
    /// <summary>
    /// After this wait the box arrives even if the player has not tapped.
    /// </summary>
    private const double FinishWaitSeconds = 10;

    private static readonly Vector2 CardSize = new(132, 152);
    /// <summary>
    /// Measured from centre to centre, so cards of 132 by 152 lie 14 apart sideways and 16 apart
    /// vertically.
    /// </summary>
    private static readonly Vector2 CardsApart = new(146, 168);

    private readonly PrizeBackground _back;
    private readonly PartyConfetti _confetti;
    private readonly WrappedBox _box;
    private readonly Container _cards;
    private readonly Button _continueButton;
    private readonly Box _continuePanel;
    private readonly Label _continueText;
    private readonly Ribbon _tape;
    private readonly CollectButtons _buttonsNode;
    private readonly ExperienceChip _experience;
    private readonly PrizePanel _prizePanel;
    private readonly Container _flights;
    /// <summary>
    /// In the order of the rewards given to InitPopup, which uses the same index for both.
    /// </summary>
    private readonly List<BaseRewardView> _tiles = [];
    private Vector2 _startPosition;
    private bool _isFinish;
    /// <summary>
    /// Set by a tap or by the timer, whichever is first, and polled by Arrive.
    /// </summary>
    private bool _isClickTapToContinue;
    private bool _hasCollectButton;
    /// <summary>
    /// Set at the first collect and not reset, so a view raises its collect event once.
    /// </summary>
    private bool _isCollecting;

    public event Action? CollectButtonTapEvent;

    public event Action? CollectX2ButtonTapEvent;

    public LoveGameRewardsViewPopup()
    {
        DefaultEscape = false;
        HoldsNotices = true;
        CanvasGroup = this;
        Children =
        [
            _back = new PrizeBackground { Alpha = 0 },
            _confetti = new PartyConfetti(),
            _cards = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },

            // Invisible: it is the source of the header's experience flight.
            _experience = new ExperienceChip { Text = RichText.Sprite(nameof(Currency.Exp)), Anchor = Anchor.Center, Alpha = 0, TakesTaps = false },
            _box = new WrappedBox(220) { Name = "Box", Anchor = Anchor.Center },
            _continueButton = new Button { Name = "Show prize", Width = Length.Fill, Height = Length.Fill, PressedScale = 1, IsDefault = true, Active = false },
            _continuePanel = new Box
            {
                Anchor = Anchor.Bottom, Margin = new(Sizes.PageMargin, 0, Sizes.PageMargin, 44), Color = Colors.Night.WithAlpha(0xB0), Corners = Corners.Round, Active = false, TakesTaps = false,
                Children = [_continueText = new Label { Style = TextStyle.Head.In(SKColors.White), TextAlign = TextAlign.Center, Margin = new(20, 8) }],
            },
            _tape = new Ribbon { Anchor = Anchor.Top, Margin = new(0, 58, 0, 0), Position = new(0, TapeHidden) },
            _buttonsNode = new CollectButtons { Height = 56, Anchor = Anchor.Bottom, Margin = new(40, 36), HintColor = SKColors.White },
            new SafeArea { Children = [_prizePanel = new PrizePanel()], TakesTaps = false },
            _flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];
        // The chip is assigned inside the Children initializer above, so this cannot move ahead of
        // it.
        XpView = new(_experience) { PanelTop = LevelPanelTop };
        _continueButton.ClickEvent += () => _isClickTapToContinue = true;
        _box.ClickEvent += OnBoxButtonTapEvent;
        _buttonsNode.CollectButtonTapEvent += OnCollectButtonTapEvent;
        _buttonsNode.CollectX2ButtonTapEvent += OnCollectX2ButtonTapEvent;
    }

    public XpView XpView { get; }

    /// <param name="startPosition">Where the box comes from, on the canvas.</param>
    /// <param name="isFinish">After the top stage the player may first look at the last outfit.</param>
    public void InitPopup(IReadOnlyList<CurrencyPrice> rewards, string boxSprite, Vector2 startPosition, bool isFinish)
    {
        (_startPosition, _isFinish) = (startPosition, isFinish);
        _box.SetPictures(boxSprite, "");
        _tape.Text = Localization.Get(isFinish ? "loc_lovegame_rewards_top" : "loc_lovegame_rewards_title");
        foreach (var (i, reward) in rewards.Index())
        {
            // Fills a grid two cards wide around the centre, moved down by 10. Index 2 gives
            // (-0.5, 0.5), which becomes (-73, 84) and then (-73, 94), the lower left card. A
            // fifth reward would start a third row.
            var place = new Vector2(i % 2 - 0.5f, i / 2 - 0.5f) * CardsApart + new Vector2(0, 10);
            // The sign of X times Y differs between neighbours, so cards next to each other tilt
            // opposite ways, while diagonal ones match. At scale zero they stay unseen until the
            // box has opened.
            _tiles.Add(new(reward, CardSize)
            {
                Anchor = Anchor.Center, Position = place, Rotation = place.X * place.Y > 0 ? -2.5f : 2.5f, Scale = Vector2.Zero,
                Border = new(Colors.Gold, 4), CountStyle = TextStyle.Title,
            });
            _cards.Add(_tiles[i]);
            // Puts the invisible chip where the experience card lies, so its flight starts from
            // that card.
            if (reward.CurrentCurrency == Currency.Exp)
                _experience.Position = place;
        }
    }

    public void ShowX2CollectButton(bool isOffered) => _buttonsNode.ShowX2CollectButton(isOffered);

    /// <param name="hasCollectButton">Otherwise a tap anywhere collects, once the box has opened.</param>
    public void Show2Buttons(bool hasCollectButton)
    {
        // Kept for OnBoxButtonTapEvent, which decides only after the opening whether a tap on the
        // background collects.
        _hasCollectButton = hasCollectButton;
        _buttonsNode.Show2Buttons(hasCollectButton);
    }

    /// <summary>Counts every amount except the experience up to its multiple.</summary>
    public void UpdateReward(int factor)
    {
        // Experience is left out because the controller grants it without the multiplier. A card
        // of 50 coins counts to 100 at a factor of 2.
        foreach (var tile in _tiles.Where(static tile => tile.CurrencyPriceData.CurrentCurrency != Currency.Exp))
            _ = tile.CountTo(tile.CurrencyPriceData.Price * factor);
    }

    public override void ShowPopup(bool instant)
    {
        base.ShowPopup(instant);
        // Arrive runs on the stage's frames, so the view must already be on a stage here.
        Stage!.Frames.Run(Arrive);
    }

    /// <param name="before">The balances by sprite name.</param>
    public async Task CollectRewards(IReadOnlyDictionary<string, int> before, IReadOnlyDictionary<string, int> after)
    {
        // The ribbon makes room for the balances.
        _buttonsNode.PopOut();
        // Not awaited: the ribbon leaves while the rewards are already flying.
        _ = _tape.MoveYTo(TapeHidden, TapeSeconds);
        if (!await _prizePanel.CollectRewards(_tiles, _flights, before, after))
            return;

        _ = _prizePanel.Leave();
        // Awaited, so a caller that closes the view afterwards does so only once it has faded out.
        await this.FadeTo(0, Motion.Panel);
    }

    private async Task Arrive()
    {
        if (_isFinish)
        {
            ShowHint("loc_lovegame_rewards_continue");
            _continueButton.Active = true;
            _ = this.Sequence().Wait(FinishWaitSeconds).Do(() => _isClickTapToContinue = true).Play();
            // Ends with false if the lifetime is cancelled while waiting, and then the box never
            // sets off.
            if (!await Stage!.Frames.Until(() => _isClickTapToContinue, Lifetime.Token))
                return;

            // The button fills the whole view, so it has to go before the box and the background
            // can be tapped.
            _continuePanel.Active = _continueButton.Active = false;
        }

        if (!await _box.Arrive(_startPosition))
            return;

        _ = _back.FadeTo(1, seconds: 1);
        ShowHint("loc_lootbox_open");
        // Subscribed only once the box has landed; from then on a tap beside the box opens it too.
        SubscribeBackgroundButton(OnBoxButtonTapEvent);
    }

    private void OnBoxButtonTapEvent() => Stage!.Frames.Run(async () =>
    {
        _continuePanel.Active = false;
        UnsubscribeBackButton();
        // The confetti is handed over as a callback, so the box chooses the moment of the burst
        // during its opening.
        if (!await _box.Open(() => _ = _confetti.Burst(Size / 2, seconds: 2, Stage!.Random)))
            return;

        _box.Active = false;
        // All the cards start together and are not awaited, so the ribbon comes down at the same
        // time.
        foreach (var tile in _tiles)
            _ = tile.PlayAnimation();
        // Collecting is offered only after the ribbon is in place, so neither the buttons nor the
        // background tap appear earlier.
        if (!await _tape.MoveYTo(0, TapeSeconds))
            return;

        _ = _buttonsNode.PopIn();
        if (!_hasCollectButton)
            SubscribeBackgroundButton(OnCollectButtonTapEvent);
    });

    private void OnCollectButtonTapEvent()
    {
        if (_isCollecting)
            return;

        // Set before the event is raised, so a second tap during the payout cannot pay the stage
        // again.
        _isCollecting = true;
        CollectButtonTapEvent?.Invoke();
    }

    private void OnCollectX2ButtonTapEvent() => CollectX2ButtonTapEvent?.Invoke();

    private void ShowHint(string key)
    {
        _continueText.Text = Localization.Get(key);
        _continuePanel.Active = true;
    }
}
