/*
 * Shows the pack as a closed box on a violet stage, with an info panel that lists its contents and
 * a button that carries the price. InitPopup fills the price, the shelf and the list. After a
 * purchase the caller passes the old balances to InitCountPlayerCurrency and then awaits
 * CollectRewards, which opens the box, shows the rewards and sends them to the prize panel. Taps
 * only raise events; paying and closing are left to the subscriber.
 */
namespace Kestrune.Views.Popups;

/// <summary>The box that refills the lives. Once it is bought it bursts, and what was in it flies to the balances.</summary>
public sealed class LoveGameOfferViewPopup : AnimatedPopupView
{
    private const float StageHeight = 212;
    /// <summary>
    /// How far the box slides to the left while the info panel is open at the right of the stage.
    /// </summary>
    private const float BoxAside = -80;

    private static readonly Gradient Violet = Gradient.Radial(new(0.4f, 0.5f), (0, new(0x9F, 0x78, 0xEE)), (1, new(0x4B, 0x25, 0x9E)));

    private readonly WrappedBox _box;
    private readonly RoundButton _infoButton;
    private readonly RoundButton _close;
    private readonly Box _infoPanel;
    private readonly Column _contents;
    private readonly RewardsShelf _rewards;
    private readonly GoldButton _buyButton;
    private readonly PrizePanel _prizePanel;
    private readonly Container _flights;
    /// <summary>
    /// Empty until InitCountPlayerCurrency replaces it, which has to happen before CollectRewards
    /// reads it.
    /// </summary>
    private IReadOnlyDictionary<string, int> _balances = new Dictionary<string, int>();
    /// <summary>
    /// The latest slide of the box, kept so that the next toggle can stop it.
    /// </summary>
    private Tween? _boxMove;

    public event Action? CollectButtonTapEvent;

    public event Action? CloseButtonTapEvent;

    public LoveGameOfferViewPopup()
    {
        DefaultEscape = false;
        HoldsNotices = true;
        _close = RoundButton.CrossOverPicture();
        var stage = new Box
        {
            Width = Length.Fill, Height = StageHeight, Margin = new(8, 8, 8, 4), Gradient = Violet, Corners = 22, Mask = Mask.Round(22),
            Children =
            [
                new Rays { Color = SKColors.White.WithAlpha(0x48), Center = new(0.5f), Reach = 240 },
                _box = new WrappedBox(176) { Anchor = Anchor.Center, Active = true },
                _rewards = new RewardsShelf { Anchor = Anchor.Center },
                _infoPanel = new Box
                {
                    Width = 108, Anchor = Anchor.BottomRight, Margin = new(0, 0, 58, 14), Color = Colors.Paper, Corners = Sizes.CardCorner, Active = false,
                    Children = [_contents = new Column { Width = Length.Fill, Padding = new(16, 12), Spacing = 8 }],
                },
                _infoButton = new RoundButton(Icons.Info) { Name = "Info", Anchor = Anchor.BottomRight, Margin = new(0, 0, 8, 14), IconColor = Colors.Rose },
            ],
        };
        var words = new Column
        {
            Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, 16, Sizes.PopupMargin, Sizes.PopupMargin),
            Children =
            [
                new Label { Text = Localization.Get("loc_lovegame_pack_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                new Label { Text = Localization.Get("loc_lovegame_pack_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                _buyButton = new GoldButton { Text = Localization.Get("loc_lovegame_pack_buy"), Width = Length.Fill, Margin = new(0, 14, 0, 0) },
            ],
        };
        // The prize panel's area and the layer for the flights cover the popup but take no taps,
        // which leaves the buttons below within reach.
        Children =
        [
            new PopupVeil(),
            new PopupPaper { Anchor = Anchor.Center, Children = [new Column { Width = Length.Fill, Children = [stage, words] }, _close] },
            new SafeArea { Children = [_prizePanel = new PrizePanel()], TakesTaps = false },
            _flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];
        _box.SetPictures("lovegame_gift4", "");
        _infoButton.ClickEvent += OnInfoButtonTapEvent;
        _buyButton.ClickEvent += OnCollectButtonTapEvent;
        _close.ClickEvent += OnCloseButtonTapEvent;
        // Escape clicks the cross, so it ends in the same CloseButtonTapEvent as a tap does.
        OnEscape += _close.Click;
    }

    /// <summary>
    /// Meant to be called once for each view: the lines are added to the info panel without
    /// removing earlier ones.
    /// </summary>
    public void InitPopup(IReadOnlyList<CurrencyPrice> rewards, CurrencyPrice price)
    {
        _buyButton.Price = $"{RichText.Sprite(price.SpriteName)} {price.Price}";
        _rewards.PrepareRewards(rewards);
        // Each reward gets a line, even one of zero, which reads "x0".
        foreach (var reward in rewards)
        {
            var line = new PriceView { Spacing = 12 };
            var (sprite, color) = ChatVariantResources.PriceLook(reward.CurrentCurrency);
            line.Init(RichText.Sprite(sprite), $"x{reward.Price}", color);
            _contents.Add(line);
        }
    }

    /// <summary>Sets the balances, by sprite name, that the collect animation counts up from.</summary>
    public void InitCountPlayerCurrency(IReadOnlyDictionary<string, int> balances) => _balances = balances;

    /// <param name="after">The balances after the grant.</param>
    public async Task CollectRewards(IReadOnlyDictionary<string, int> after)
    {
        // Turned off before the first await and not turned on again here, so the view is closed by
        // its caller once the animation is over.
        Interactable = false;
        // Hides the info panel and slides the box back to the middle, where it is to open.
        ShowContents(false);
        // The tweens are not awaited: the buttons shrink while the box is already opening.
        foreach (var button in new Node[] { _buyButton, _infoButton, _close })
            _ = button.ScaleTo(0, Motion.Tab);

        // Each step starts only if the one before it returned true. After a false the rest is
        // skipped, but the method still completes normally, so the caller goes on to close the
        // view.
        if (await _box.Open(static () => { }) && await _rewards.ShowRewardsAnimation() && await _prizePanel.CollectRewards(_rewards.Tiles, _flights, _balances, after))
            _ = _prizePanel.Leave();
    }

    private void OnCollectButtonTapEvent() => CollectButtonTapEvent?.Invoke();

    private void OnInfoButtonTapEvent() => ShowContents(!_infoPanel.Active);

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();

    private void ShowContents(bool isShown)
    {
        _infoPanel.Active = isShown;
        // Without the stop, a quick second tap would leave two tweens pulling the box to different
        // places.
        _boxMove?.Stop();
        _boxMove = _box.MoveXTo(isShown ? BoxAside : 0, Motion.Tab);
    }
}
