/*
 * Moves profiles along one path: from the queue to the second card, to the top card, into flight
 * and back to the pool. InitCards starts a deck, AddCards lengthens it, and PlaceSecondCard asks
 * for more whenever it fills the second place. Only the top card is connected to the drag
 * handlers, whose release ends in SendOff or SpringBack. SendOff takes the top card, reports the
 * choice, promotes the second card and places a new one, in that order.
 */
namespace Kestrune.Views.Tabs;

/// <summary>The swipe deck: two cards over a queue of profiles, with a pass and a like button. It reports every choice and decides nothing.</summary>
public sealed partial class MatchTabView : MatchPageView
{
    private const float ButtonsBottom = Sizes.TabBar + 11;

    private readonly CardView.Pool _pool;
    private readonly CardSwipeParams _settings;
    private readonly Container _cardsArea;
    private readonly Row _buttons;
    private readonly DeckButton _likeButton;
    private readonly DeckButton _dislikeButton;
    private readonly Icon _emptyMark;
    private readonly Queue<ProfileData> _profiles = new();
    /// <summary>
    /// Neither on the deck nor back in the pool. They hold IsEmpty at false, so that Fly shows the
    /// empty deck only when the last of them has landed.
    /// </summary>
    private readonly List<CardView> _flyingCards = [];
    private CardView? _mainCard;
    private CardView? _secondCard;

    /// <summary>For a swipe as well as for the button.</summary>
    public event Action<ProfileData>? LikeButtonTapEvent;

    /// <inheritdoc cref="LikeButtonTapEvent"/>
    public event Action<ProfileData>? DislikeButtonTapEvent;

    /// <summary>A premium card was liked. It stays on the deck.</summary>
    public event Action<ProfileData>? PaidProfileLikeEvent;

    public event Action<ProfileData>? InfoButtonTapEvent;

    /// <summary>The second card has moved to the top.</summary>
    public event Action<ProfileData>? ShowCardEvent;

    public MatchTabView(CardView.Pool pool, CardSwipeParams settings)
        : base(EverybodyMetView.WithoutTickets)
    {
        (_pool, _settings) = (pool, settings);
        var cardMargin = new Edges(28, 84, 28, ButtonsBottom + 84);
        // Later children lie on top: the cards cover the buttons, the hint covers the cards and
        // the two sheets cover everything.
        Children =
        [
            new PageBackground(),
            _emptyMark = new Icon(Icons.Heart) { Width = 96, Height = 96, Color = Colors.Empty, Anchor = Anchor.Top, Margin = new(0, 130, 0, 0), Active = false },
            _buttons = new Row
            {
                Anchor = Anchor.Bottom, Spacing = 40, Margin = new(0, 0, 0, ButtonsBottom),
                Children =
                [
                    _dislikeButton = new DeckButton(Icons.Close, ButtonColors.White with { Text = Colors.InkSoft }) { Name = "Pass card" },
                    _likeButton = new DeckButton(Icons.Heart, ButtonColors.Rose) { Name = "Like card" },
                ],
            },
            new SafeArea
            {
                Children =
                [
                    _cardsArea = new Container { Width = Length.Fill, Height = Length.Fill, Margin = cardMargin },
                    CardTutorialOverlayView = new CardTutorialOverlayView { Anchor = Anchor.Bottom, Margin = new(0, 0, 0, cardMargin.Bottom + 110) },
                ],
            },
            OutOfProfilesView,
            EverybodyMet,
        ];
        _likeButton.ClickEvent += Like;
        _dislikeButton.ClickEvent += Dislike;
        Updating = false;
    }

    public CardTutorialOverlayView CardTutorialOverlayView { get; }

    /// <summary>The character on the top card.</summary>
    public ProfileData? MainProfile => _mainCard?.GetProfile();

    /// <summary>No card is left, not even one that is flying off.</summary>
    public bool IsEmpty => _mainCard is null && _flyingCards.Count == 0;

    public override Node MainButton => _likeButton;

    public Node GetLikeButtonTransform() => _likeButton;

    /// <summary>Rebuilds the deck. A card that is flying off finishes its flight.</summary>
    public void InitCards(IReadOnlyList<ProfileData> profiles)
    {
        ClearDeck();
        if (profiles.Count == 0)
        {
            ShowNoCards();
            return;
        }

        ShowSheets(outOfProfiles: false, everybodyMet: false);
        _emptyMark.Active = false;
        _buttons.Active = true;
        ResetButtonsState();
        // The top card comes first, because PlaceSecondCard deals nothing without one. It is set
        // directly, so ShowCardEvent is not raised for it.
        SetMainCard(SpawnCard(profiles[0], scale: 1));
        AddCards([.. profiles.Skip(1)]);
    }

    public void AddCards(IReadOnlyList<ProfileData> profiles)
    {
        foreach (var profile in profiles)
            _profiles.Enqueue(profile);
        // Does nothing while the second place is taken or no card is on top; the profiles then
        // wait in the queue.
        PlaceSecondCard();
    }

    public void HideCards()
    {
        ClearDeck();
        // Despawn stops the slide, which makes Fly give up instead of pooling the card a second
        // time.
        _flyingCards.ForEach(_pool.Despawn);
        _flyingCards.Clear();
    }

    public void ResetButtonsState() => SetButtonsEnabled(true);

    private void SetButtonsEnabled(bool enabled) => _likeButton.Enabled = _dislikeButton.Enabled = enabled;

    private void ClearDeck()
    {
        IsDragging = false;
        _profiles.Clear();
        foreach (var card in new[] { TakeMainCard(), _secondCard }.OfType<CardView>())
            _pool.Despawn(card);
        _secondCard = null;
    }

    private CardView SpawnCard(ProfileData profile, float scale)
    {
        var card = _pool.Spawn(profile, _cardsArea);
        // UpdateProfile resets position, alpha and angle of a reused card but not its scale.
        card.Scale = new(scale);
        return card;
    }

    private void PlaceSecondCard()
    {
        if (_mainCard is null || _secondCard is not null || !_profiles.TryDequeue(out var profile))
            return;

        _secondCard = SpawnCard(profile, _settings.BottomCardStartScale);
        // The second card's profile has left the queue by now, so it is added along with the top
        // one: two queued profiles make a count of four.
        List<ProfileData> held = [.. _profiles, profile, _mainCard.GetProfile()];
        // The handler may call AddCards, which comes back to this method, so _secondCard has to be
        // set before.
        OnPrepareCardsEvent(held.Count, held);
    }

    private void PromoteSecondCard()
    {
        // A choice handler may have rebuilt the deck meanwhile, and its new top card must stay.
        if (_mainCard is not null || _secondCard is not { } card)
            return;

        _secondCard = null;
        SetMainCard(card);
        card.GrowToFullSize();
        OnShowCardEvent(card.GetProfile());
    }

    /// <summary>
    /// Expects TakeMainCard to have removed the previous card. Cards are reused, so each handler
    /// added here has to be removed there, or a later drag would be handled twice.
    /// </summary>
    private void SetMainCard(CardView card)
    {
        _mainCard = card;
        card.TakesTaps = true;
        card.BeginCardDragEvent += CardOnBeginCardDragEvent;
        card.CardDragEvent += CardOnCardDragEvent;
        card.CardReleaseEvent += CardOnCardReleaseEvent;
        card.InfoButtonTapEvent += OnInfoButtonTapEvent;
    }

    private CardView? TakeMainCard()
    {
        if (_mainCard is not { } card)
            return null;

        _mainCard = null;
        card.TakesTaps = false;
        card.BeginCardDragEvent -= CardOnBeginCardDragEvent;
        card.CardDragEvent -= CardOnCardDragEvent;
        card.CardReleaseEvent -= CardOnCardReleaseEvent;
        card.InfoButtonTapEvent -= OnInfoButtonTapEvent;
        return card;
    }

    private void ShowNoCards()
    {
        _buttons.Active = false;
        _emptyMark.Active = true;
        // Comes last, because the handler may deal a new deck, which shows the buttons again and
        // hides the mark.
        OnOutOfCardsEvent();
    }

    private void OnInfoButtonTapEvent(ProfileData profile) => InfoButtonTapEvent?.Invoke(profile);

    private void OnShowCardEvent(ProfileData profile) => ShowCardEvent?.Invoke(profile);

    private void OnLikeButtonTapEvent(ProfileData profile) => LikeButtonTapEvent?.Invoke(profile);

    private void OnDislikeButtonTapEvent(ProfileData profile) => DislikeButtonTapEvent?.Invoke(profile);
}
