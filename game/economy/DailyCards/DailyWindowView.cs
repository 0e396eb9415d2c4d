/*
 * Shows the card table and, over it, the won prize, and reports taps without deciding or paying
 * anything. For each deal the cards are prepared, given their rewards and faded in; the first tap
 * locks the choice and is passed on. The chosen card then flips, its picture flies onto the large
 * prize, and only after that flight can the prize be collected. Collecting sends the picture to
 * the header, whose shared instance supplies the panels and flight targets. Another deal in the
 * same window needs ResetView and then InitCards, as each restores a different part of the state.
 */
namespace Kestrune.Views.Popups;

/// <summary>Three face-down cards, and then the one that was won with its collect button. The only way out is to pick one.</summary>
public sealed class DailyWindowView : AnimatedPopupView
{
    /// <summary>
    /// Must match the number of cards below: rewards are paired with cards by position, and the
    /// pairing stops at the shorter list.
    /// </summary>
    public const int CardCount = 3;

    private const double FadeSeconds = 0.5;

    private readonly DailyTapCardView[] _cardsList =
    [
        new() { Name = "Top card", Anchor = Anchor.Center, Position = new(0, -88) },
        new() { Name = "Left card", Anchor = Anchor.Center, Position = new(-86, 118), Rotation = -6 },
        new() { Name = "Right card", Anchor = Anchor.Center, Position = new(86, 118), Rotation = 6 },
    ];

    private readonly DailyCardFace _prize = new(pictureSize: 124) { Width = 198, Height = 236, Anchor = Anchor.Center };
    private readonly PartyConfetti _confetti = new();
    private readonly Label _wonTitle;
    /// <summary>
    /// Carries a picture to the header's balance, while the second one carries it from the picked
    /// card to the large prize.
    /// </summary>
    private readonly FromToVFX _fromToVFX = new();
    private readonly FromToVFX _fromToVFX2 = new() { Ease = Easing.InOutQuad };
    /// <summary>
    /// Starts transparent and not interactable, so no card can be tapped before ShowCards(true).
    /// </summary>
    private readonly Container _cards;
    private readonly Container _overlayNode;
    private readonly RoseButton _collectButton;
    /// <summary>
    /// Null until a card is picked in this deal. While it is set, further taps are ignored.
    /// </summary>
    private DailyTapCardView? _selectedCard;

    public event Action? CollectButtonTap;

    /// <summary>Raised once for each deal.</summary>
    public event Action<DailyTapCardView>? CardTapEvent;

    public DailyWindowView()
    {
        DefaultEscape = false;
        HoldsNotices = true;
        Children =
        [
            new Backdrop { Blur = 9 },
            new PartyBackground(PartyBackground.RosyRays),
            _confetti,
            _cards = new Container
            {
                Width = Length.Fill, Height = Length.Fill, Alpha = 0, Interactable = false,
                Children =
                [
                    Caption("loc_cards_title", TextStyle.Hero, Anchor.Top, new(16, 52, 16, 0)),
                    Caption("loc_cards_text", TextStyle.Strong, Anchor.Top, new(16, 94, 16, 0)),
                    Caption("loc_cards_hint", TextStyle.Head, Anchor.Bottom, new(16, 0, 16, 46)),
                    .. _cardsList,
                ],
            },
            _overlayNode = new Container
            {
                Width = Length.Fill, Height = Length.Fill, Active = false,
                Children =
                [
                    _wonTitle = Caption("loc_cards_won", TextStyle.Hero, Anchor.Top, new(16, 132, 16, 0)),
                    _prize,
                    _collectButton = new RoseButton { Text = Localization.Get("loc_daily_button_collect"), Width = 247, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 36) },
                ],
            },
        ];
        _collectButton.ClickEvent += OnCollectButtonTap;
        foreach (var card in _cardsList)
            card.CardTapEvent += OnCardTapEvent;
    }

    private static CurrencyHeaderManager Header => CurrencyHeaderManager.Instance;

    public void InitCards()
    {
        foreach (var card in _cardsList)
            card.PrepareCard();
        // Unlocks the choice for the new deal. The collect button stays disabled until
        // ShowOverlay's flight has landed.
        _selectedCard = null;
        _collectButton.Enabled = false;
    }

    public void InitCardRewards(IReadOnlyList<CurrencyPrice> rewards)
    {
        // A list shorter than the cards leaves the remaining cards with the reward they already
        // had.
        foreach (var (card, reward) in _cardsList.Zip(rewards))
            card.SetScore(reward);
    }

    /// <summary>The cards that were not picked get the second and the third reward.</summary>
    public void InitOtherCardRewards(IReadOnlyList<CurrencyPrice> rewards, DailyTapCardView picked)
    {
        // The first reward is skipped because the picked card holds it. If the left card was
        // picked, the top card gets the second reward and the right card the third.
        foreach (var (card, reward) in _cardsList.Where(card => card != picked).Zip(rewards.Skip(1)))
            card.SetScore(reward);
    }

    public void SelectCard(DailyTapCardView card)
    {
        _selectedCard = card;
        card.Select();
    }

    public void ShowCards(bool isShown)
    {
        // Switches at once, ahead of the fade, so cards that are fading out can no longer be
        // tapped.
        _cards.Interactable = isShown;
        _cards.FadeTo(isShown ? 1 : 0, FadeSeconds);
    }

    /// <summary>Puts the other cards away and flips this one.</summary>
    public Tween ShowReward(DailyTapCardView card)
    {
        foreach (var other in _cardsList.Where(other => other != card))
            other.HideCard();
        // The flip lasts 0.8 seconds, 0.4 for each half, and the controller waits for it before it
        // fades the cards.
        return card.CompleteCardAnimation();
    }

    /// <summary>
    /// The flips start together, and the task ends when the last one has finished.
    /// </summary>
    public Task ShowAllCards() => Task.WhenAll(_cardsList.Select(static card => card.CompleteCardAnimation().Task));

    public void ShowRewardView(DailyTapCardView card)
    {
        // The panel is opened first, as its balance is where the prize will fly on collecting.
        Header.ShowCurrencyPanel(CurrencyPanelPositions.DailyWindow);
        ShowOverlay(card);
    }

    public void ShowRewardXpView(DailyTapCardView card)
    {
        Header.ShowPlayerPanel();
        ShowOverlay(card);
    }

    /// <summary>The prize flies to the balance in the header.</summary>
    public Tween CollectRewards()
    {
        HidePrize();
        return FlyToBalance(_prize.RewardImage);
    }

    public Task CollectXpRewards()
    {
        HidePrize();
        // The XpView only lends the picture as the source of the flight. Its numbers stay at zero,
        // because the controller has already added the experience.
        return Header.ShowFlyingAnimation2(new XpView { XpImage = _prize.RewardImage }, isClone: false);
    }

    /// <summary>A card's picture flies straight to the balance, without the overlay.</summary>
    public Tween CollectRewardAnimation(DailyTapCardView card, Action? action)
    {
        // The flight is started before the next line changes the picture it flies from.
        var flight = FlyToBalance(card.GetRewardImage());
        card.GetRewardImage().SpriteId = "";
        return flight.Then(() => action?.Invoke());
    }

    public void SetScore(int coins) => Header.SetCurrencyCount(Currency.Coins, coins);

    public Tween SetScoreWithAnimation(int balance) => Header.SetCurrencyCountAnimation(balance);

    public void ResetView()
    {
        // Undoes what HidePrize did to the button and takes the overlay away. The cards and the
        // button's Enabled state are left to InitCards.
        Header.ResetCurrencyPanel();
        _overlayNode.Active = false;
        (_collectButton.Interactable, _collectButton.Scale) = (true, Vector2.One);
    }

    private static Label Caption(string key, TextStyle style, Anchor anchor, Edges margin) => new()
    {
        Text = Localization.Get(key), Style = style.In(SKColors.White), TextAlign = TextAlign.Center, Anchor = anchor, Margin = margin,
    };

    private void OnCollectButtonTap() => CollectButtonTap?.Invoke();

    private void OnCardTapEvent(DailyTapCardView card)
    {
        if (_selectedCard is not null || card.IsCompleted)
            return;

        // The choice is recorded before the event is raised, so a tap that arrives during its
        // handlers is already refused.
        SelectCard(card);
        CardTapEvent?.Invoke(card);
    }

    /// <summary>The card's picture flies onto the large card; then the amount appears and it can be collected.</summary>
    private void ShowOverlay(DailyTapCardView card)
    {
        _prize.Show(card.GetRewards());
        // Replaces the amount text on the large card: a price of 50 reads "x50".
        _prize.Amount.Text = $"x{card.GetRewards().Price}";
        // Picture and amount stay hidden while the overlay fades in, or the prize would be seen
        // twice while its picture is still flying.
        _prize.RewardImage.Alpha = _prize.Amount.Alpha = _overlayNode.Alpha = 0;
        _overlayNode.Active = true;
        _overlayNode.FadeTo(1, FadeSeconds).Delay(Motion.Tab);

        _fromToVFX2.SetFrom(card.GetRewardImage());
        _fromToVFX2.SetTo(_prize.RewardImage);
        _fromToVFX2.SetParent(this);
        _fromToVFX2.PlayTween().Then(() =>
        {
            _prize.RewardImage.Alpha = _prize.Amount.Alpha = 1;
            // The only place that enables the button, so the prize cannot be collected before it
            // has arrived.
            _collectButton.Enabled = true;
            var prize = _prize.CanvasRect;
            // The title's area, grown by 12 on each side, is set before the burst starts from the
            // middle of the prize.
            _confetti.KeepsFree = SKRect.Inflate(_wonTitle.CanvasRect, 12, 12);
            _confetti.Burst(new(prize.MidX, prize.MidY), seconds: 2, Stage!.Random);
        });
    }

    private void HidePrize()
    {
        // Blocks a second tap while the button shrinks, which would start another flight.
        _collectButton.Interactable = false;
        _collectButton.ScaleTo(0, FadeSeconds);
        _prize.RewardImage.Alpha = 0;
        _overlayNode.FadeTo(0, FadeSeconds);
        _confetti.Fall(seconds: 1);
    }

    private Tween FlyToBalance(Node picture)
    {
        // The parent is the header's own flight layer, not this view, unlike the flight in
        // ShowOverlay.
        _fromToVFX.SetFrom(picture);
        _fromToVFX.SetTo(Header.Target);
        _fromToVFX.SetParent(Header.Flights);
        return _fromToVFX.PlayTween();
    }
}
