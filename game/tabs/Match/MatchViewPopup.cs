/*
 * Builds the match announcement and animates its picture, reward tiles and confetti, while its
 * controller decides what is shown. The controller fills in or hides both reward groups and sets
 * the texts before showing the popup. Tiles and heart start at scale zero and pop in once the
 * entrance has ended. A tap only raises an event; for the chat, the controller then disables the
 * buttons, pays the gifts, lets them fly to their balances and closes the popup. The tile list
 * links these stages: the groups fill it, and both the entrance and the collecting read it.
 */
namespace Kestrune.Views.Popups;

/// <summary>Announces a match: the character's picture, the rewards and the button that opens the chat.</summary>
public sealed class MatchViewPopup : AnimatedPopupView
{
    private const float Inset = 8;
    /// <summary>
    /// Caps the paper, which otherwise fills the height, so a tall screen does not stretch it.
    /// </summary>
    private const float MostHeight = 650;
    /// <summary>
    /// With the margin of -6 on both sides a tile takes 56 - 12 = 44 of the row, so six take 264
    /// before spacing.
    /// </summary>
    private const float TileWidth = 56;

    private readonly PartyConfetti _confetti = new();
    private readonly Picture _photo;
    private readonly Button _photoButton;
    private readonly Container _heart;
    private readonly Label _text;
    /// <summary>
    /// Lies over the picture but ignores taps, so they can reach the photo button beneath.
    /// </summary>
    private readonly TicketsPill _ticketsBalance = new() { Margin = new(Inset, Inset, 0, 0), TakesTaps = false, Active = false };
    private readonly Row _tickets = new() { Spacing = 16 };
    private readonly Box _divider = new() { Width = 1.5f, Height = 44, Color = Colors.Line };
    private readonly Row _photoGifts = new();
    private readonly Box _rewardsPaper;
    private readonly RoundButton _closeButton;
    private readonly RoseButton _chatButton;
    private readonly PrizePanel _prizePanel = new();
    /// <summary>
    /// Holds the gifts while they fly. It covers the whole popup, so it must not take taps.
    /// </summary>
    private readonly Container _flights = new() { Width = Length.Fill, Height = Length.Fill, TakesTaps = false };
    /// <summary>
    /// Tiles of both groups in the order they were added. The controller adds tickets first, so
    /// they also pop in first.
    /// </summary>
    private readonly List<BaseRewardView> _tiles = [];
    /// <summary>
    /// Empty until InitScorePanel, which the controller calls only when there are photo gifts.
    /// </summary>
    private IReadOnlyDictionary<string, int> _giftBalances = new Dictionary<string, int>();

    public event Action? CloseButtonTapEvent;

    /// <summary>
    /// Raised by the chat button and, when it is enabled, by the picture. The controller
    /// unsubscribes on the first tap, so the gifts are paid and the chat opened once.
    /// </summary>
    public event Action? ChatButtonTapEvent;

    public MatchViewPopup()
    {
        // Makes notices, such as that of the match trophy, wait until this popup has closed.
        HoldsNotices = true;
        Children =
        [
            new Backdrop { Blur = 9 },
            new PartyBackground(PartyBackground.RosyRays) { TakesTaps = false },
            _confetti,
            new PopupPaper
            {
                Anchor = Anchor.Center, Height = Length.Fill, Margin = new(0, 24), MaxSize = new(maxHeight: MostHeight),
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Padding = new(Inset, Inset, Inset, Sizes.PopupMargin),
                        Children =
                        [
                            new Container
                            {
                                // Takes the height left by the texts, rewards and button, so the
                                // picture's place is known only after layout. The close button
                                // comes after the photo button, so that a tap on it closes the
                                // popup instead of opening the chat.
                                Width = Length.Fill, Height = Length.Fill,
                                Children =
                                [
                                    _photo = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.42f), Corners = Sizes.CardCorner },
                                    _photoButton = new Button { Name = "Photo", Width = Length.Fill, Height = Length.Fill, PressedScale = 1, Active = false },
                                    _heart = Heart(),
                                    _ticketsBalance,
                                    _closeButton = new RoundButton(Icons.Close)
                                    {
                                        Name = "Close", Anchor = Anchor.TopRight, Margin = new(0, Inset, Inset, 0),
                                        Color = new(0x2A, 0x0E, 0x2C, 0x9C), IconColor = SKColors.White, IconSize = 18,
                                    },
                                ],
                            },
                            new Label { Text = Localization.Get("loc_match_title"), Style = TextStyle.Hero.In(Colors.Rose), MaxLines = 1, Margin = new(16, 32, 16, 0) },
                            _text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, MaxLines = 1, Margin = new(16, 0) },
                            _rewardsPaper = new Box
                            {
                                Width = Length.Fill, Height = 72, Margin = new(16, 16, 16, 0), Color = Colors.Cream, Corners = Sizes.CardCorner,
                                Children = [new Row { Anchor = Anchor.Center, Align = Align.Center, Children = [_tickets, _divider, _photoGifts] }],
                            },
                            _chatButton = new RoseButton
                            {
                                Name = "Chat", Text = Localization.Get("loc_match_button"), Icon = Icons.Chat, Width = Length.Fill, Margin = new(16, 20, 16, 4),
                            },
                        ],
                    },
                ],
            },
            new SafeArea { Children = [_prizePanel], TakesTaps = false },
            _flights,
        ];

        _closeButton.ClickEvent += OnCloseButtonTapEvent;
        _chatButton.ClickEvent += OnChatButtonTapEvent;
        _photoButton.ClickEvent += OnChatButtonTapEvent;
    }

    /// <summary>
    /// Expects a name that is already localized; it is inserted into the text as it is.
    /// </summary>
    public void SetProfileName(string name) => _text.Text = Localization.Get("loc_match_text", name);

    public void SetProfilePhoto(string spriteId) => _photo.SpriteId = spriteId;

    public void SetExperience(int experience) => _chatButton.Experience = ExperienceChip.TextOf(experience);

    /// <summary>The player's tickets for this character. Hidden at 0.</summary>
    public void SetTicketsBalance(string bookId, int count) => (_ticketsBalance.BookId, _ticketsBalance.Count, _ticketsBalance.Active) = (bookId, count, count > 0);

    /// <summary>
    /// Adds to the tiles already there, so call it once for each popup.
    /// </summary>
    public void InitRewards(IReadOnlyList<CurrencyPrice> tickets) => AddTiles(_tickets, tickets);

    /// <summary>
    /// Both groups now share one row, so the gap of 16 between tickets goes. Three tickets alone
    /// take 3 × 44 + 2 × 16 = 164; without the gaps they take 132, which leaves room for up to
    /// three gifts.
    /// </summary>
    public void InitRewardsPhotoGift(IReadOnlyList<CurrencyPrice> photoGifts)
    {
        _tickets.Spacing = 0;
        AddTiles(_photoGifts, photoGifts);
    }

    /// <summary>The balances from which <see cref="CollectRewards"/> counts up, keyed by the gifts' sprite names.</summary>
    public void InitScorePanel(IReadOnlyDictionary<string, int> balances) => _giftBalances = balances;

    public void HideTickets() => HideGroup(_tickets);

    public void HidePhotoGiftRewards() => HideGroup(_photoGifts);

    /// <summary>Lets a tap on the picture open the chat, for the tutorial's characters.</summary>
    public void SetBackButtonState(bool isOn) => _photoButton.Active = isOn;

    /// <summary>Disables every way out while the chat is being opened.</summary>
    public void HideButtons()
    {
        // Escape would otherwise still close the popup while the gifts fly. The controller closes
        // it itself when the chat has been opened or has failed to open.
        OnEscape = null;
        _closeButton.Active = false;
        _photoButton.Active = false;
        // Made inert but left active, so that it can be seen shrinking.
        _chatButton.Interactable = false;
        _ = _chatButton.ScaleTo(0, Motion.Tab);
    }

    /// <summary>The photo gifts fly to their balances, which count up.</summary>
    /// <param name="balances">After the grant, keyed as in <see cref="InitScorePanel"/>.</param>
    public Task<bool> CollectRewards(IReadOnlyDictionary<string, int> balances) => _prizePanel.CollectRewards(_tiles, _flights, _giftBalances, balances);

    protected override void Initialize()
    {
        base.Initialize();
        // The picture has no final place before layout, and both the area kept free and the
        // burst's centre come from it. The controller must have filled or hidden the rewards by
        // now, as they affect the layout.
        LayoutNow();
        var photo = _photo.CanvasRect;
        // Widened by 8 to the left and right only, the paper's side padding: a picture 300 wide
        // keeps 316 free at the same height.
        _confetti.KeepsFree = SKRect.Inflate(photo, Inset, 0);
        _ = _confetti.Burst(new(photo.MidX, photo.MidY), seconds: 2, Stage!.Random);
    }

    protected override void OnPopupShowAnimationFinished()
    {
        base.OnPopupShowAnimationFinished();
        _ = _heart.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack);
        var steps = this.Sequence();
        // Starts the tiles one after another, PrizesApart between them. Without rewards the
        // sequence is empty.
        foreach (var tile in _tiles)
            steps.Do(() => tile.PlayAnimation()).Wait(Motion.PrizesApart);
        _ = steps.Play();
    }

    /// <summary>
    /// A divider needs a group on both sides, so hiding either one removes it. The paper goes only
    /// with the second: after HideTickets alone it stays for the gifts, and after
    /// HidePhotoGiftRewards as well it disappears.
    /// </summary>
    private void HideGroup(Row group)
    {
        group.Active = _divider.Active = false;
        _rewardsPaper.Active = _tickets.Active || _photoGifts.Active;
    }

    private void AddTiles(Row group, IReadOnlyList<CurrencyPrice> rewards)
    {
        // The negative margin removes the tiles' own padding, so that six fit in the row.
        foreach (var reward in rewards)
        {
            // Scale zero keeps the tile unseen until its entrance animation, while the row already
            // reserves its place.
            var tile = new BaseRewardView(reward, new(TileWidth, 64)) { Color = SKColors.Transparent, Margin = new(-6, 0), Scale = Vector2.Zero };
            _tiles.Add(tile);
            group.Add(tile);
        }
    }

    /// <summary>
    /// The larger paper-coloured heart behind the rose one leaves a rim of (78 - 68) / 2 = 5 at the
    /// sides. It starts at scale zero and grows when the popup's entrance has ended.
    /// </summary>
    private static Container Heart() => new()
    {
        Width = 64, Height = 64, Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f, 0.5f)), Scale = Vector2.Zero, TakesTaps = false,
        Children =
        [
            new Icon(Icons.Heart) { Color = Colors.Paper, Width = 78, Height = 78, Anchor = Anchor.Center },
            new Icon(Icons.Heart) { Color = Colors.Rose, Width = 68, Height = 68, Anchor = Anchor.Center },
        ],
    };

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();

    private void OnChatButtonTapEvent() => ChatButtonTapEvent?.Invoke();
}
