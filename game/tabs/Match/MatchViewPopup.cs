namespace Kestrune.Views.Popups;

/// <summary>Somebody likes the player too: their picture first, the prizes small, and one way on.</summary>
public sealed class MatchViewPopup : AnimatedPopupView
{
    private const float Inset = 8;
    private const float MostHeight = 650;
    private const float TileWidth = 56;

    private readonly PartyConfetti _confetti = new();
    private readonly Picture _photo;
    private readonly Button _photoButton;
    private readonly Container _heart;
    private readonly Label _text;
    private readonly Row _rewards;
    private readonly Box _rewardsPaper;
    private readonly RoundButton _closeButton;
    private readonly RoseButton _chatButton;
    private readonly PrizePanel _prizePanel = new();
    private readonly Container _flights = new() { Width = Length.Fill, Height = Length.Fill, TakesTaps = false };
    private readonly List<BaseRewardView> _tiles = [];

    public event Action? CloseButtonTapEvent;

    public event Action? ChatButtonTapEvent;

    public MatchViewPopup()
    {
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
                                Width = Length.Fill, Height = Length.Fill,
                                Children =
                                [
                                    _photo = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.42f), Corners = Sizes.CardCorner },
                                    _photoButton = new Button { Width = Length.Fill, Height = Length.Fill, PressedScale = 1, Active = false },
                                    _heart = Heart(),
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
                                Children = [_rewards = new Row { Anchor = Anchor.Center, Align = Align.Center }],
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

        _closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        _chatButton.ClickEvent += () => ChatButtonTapEvent?.Invoke();
        _photoButton.ClickEvent += () => ChatButtonTapEvent?.Invoke();
    }

    public void SetProfile(string name, string photo)
    {
        _text.Text = Localization.Get("loc_match_text", name);
        _photo.SpriteId = photo;
    }

    /// <summary>What comes with the match, and after a thin line what comes with the first words.</summary>
    public void InitRewards(IReadOnlyList<CurrencyPrice> tickets, IReadOnlyList<CurrencyPrice> photoGifts, int experience)
    {
        _rewardsPaper.Active = tickets.Count + photoGifts.Count > 0;
        _chatButton.Experience = ExperienceChip.TextOf(experience);
        _rewards.Spacing = photoGifts.Count > 0 ? 0 : 16;
        AddTiles(tickets);
        if (tickets.Count > 0 && photoGifts.Count > 0)
            _rewards.Add(new Box { Width = 1.5f, Height = 44, Color = Colors.Line });
        AddTiles(photoGifts);
    }

    /// <summary>In the first session the picture leads to the chat, too.</summary>
    public void SetBackButtonState(bool isOn) => _photoButton.Active = isOn;

    /// <summary>The player is on the way to the chat: nothing else can be chosen any more.</summary>
    public void HideButtons()
    {
        OnEscape = null;
        _closeButton.Active = false;
        _photoButton.Active = false;
        _chatButton.Interactable = false;
        _ = _chatButton.ScaleTo(0, Motion.Tab);
    }

    /// <summary>The photo gifts fly to their balances, which count up.</summary>
    /// <param name="before">By the name of their picture.</param>
    public Task<bool> CollectRewards(IReadOnlyDictionary<string, int> before, IReadOnlyDictionary<string, int> after) =>
        _prizePanel.CollectRewards(_tiles, _flights, before, after);

    protected override void Initialize()
    {
        base.Initialize();
        LayoutNow();
        var photo = _photo.CanvasRect;
        _confetti.KeepsFree = SKRect.Inflate(photo, Inset, 0);
        _ = _confetti.Burst(new(photo.MidX, photo.MidY), seconds: 2, Stage!.Random);
    }

    protected override void OnPopupShowAnimationFinished()
    {
        base.OnPopupShowAnimationFinished();
        _ = _heart.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack);
        var steps = this.Sequence();
        foreach (var tile in _tiles)
            steps.Do(() => tile.PlayAnimation()).Wait(Motion.PrizesApart);
        _ = steps.Play();
    }

    private void AddTiles(IReadOnlyList<CurrencyPrice> rewards)
    {
        // They stand closer than their own frames would let them.
        foreach (var reward in rewards)
        {
            var tile = new BaseRewardView(reward, new(TileWidth, 64)) { Color = SKColors.Transparent, Margin = new(-6, 0), Scale = Vector2.Zero };
            _tiles.Add(tile);
            _rewards.Add(tile);
        }
    }

    private static Container Heart() => new()
    {
        Width = 64, Height = 64, Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f, 0.5f)), Scale = Vector2.Zero, TakesTaps = false,
        Children =
        [
            new Icon(Icons.Heart) { Color = Colors.Paper, Width = 78, Height = 78, Anchor = Anchor.Center },
            new Icon(Icons.Heart) { Color = Colors.Rose, Width = 68, Height = 68, Anchor = Anchor.Center },
        ],
    };
}
