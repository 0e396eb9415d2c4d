namespace Kestrune.Views;

/// <summary>Covers the Match page while the deck is empty: a countdown to the next free deck, and offers to skip the wait.</summary>
public sealed class OutOfProfilesView : SpinnerSheet
{
    private const float SheetHeight = 401;

    private readonly Label _timer;
    private readonly GoldButton _packButton;
    private readonly WhiteButton _videoButton;
    private readonly GoldButton _singleButton;
    private readonly TextButton _notificationButton;
    private CheckNetworkReachability? _network;
    private bool _canIgnoreAds;

    /// <summary>True if the player pays with a video.</summary>
    public event Action<bool>? Profile1ButtonTapEvent;

    public event Action? Profile10ButtonTapEvent;

    public event Action? RequestNotificationButtonTapEvent;

    public OutOfProfilesView()
    {
        Height = SheetHeight;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 14, Padding = new(Sizes.PopupMargin, 24, Sizes.PopupMargin, Sizes.TabBar + 8),
                Children =
                [
                    new Label { Text = Localization.Get("loc_out_of_profiles_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center, MaxLines = 1, Margin = new(0, 0, 0, -10) },
                    new Row
                    {
                        Spacing = 8, Align = Align.Center, Margin = new(0, 0, 0, 6),
                        Children =
                        [
                            new Icon(Icons.Clock) { Width = 20, Height = 20, Color = Colors.Rose },
                            _timer = new Label { Style = TextStyle.Body.In(Colors.InkSoft), MaxLines = 1 },
                        ],
                    },
                    _packButton = new GoldButton { Name = "Pack", Width = Length.Fill },
                    _videoButton = new WhiteButton
                    {
                        Name = "Single for a video", Width = Length.Fill, Text = $"<color=#3A1231>{Localization.Get("loc_out_of_profiles_single")}</color>",
                        Price = $"{RichText.Sprite("Ads")} {Localization.Get("loc_out_of_profiles_video")}",
                    },
                    _singleButton = new GoldButton { Name = "Single for coins", Width = Length.Fill, Text = Localization.Get("loc_out_of_profiles_single") },
                    _notificationButton = new TextButton { Name = "Remind me", Icon = Icons.Bell, ButtonSize = ButtonSize.Small },
                ],
            },
        ];

        _packButton.ClickEvent += OnProfile10ButtonTapEvent;
        _videoButton.ClickEvent += OnProfile1ButtonTapEvent;
        _singleButton.ClickEvent += OnProfile1ButtonTapEvent;
        _notificationButton.ClickEvent += OnRequestNotificationButtonTapEvent;
        Lifetime.OnEnd(StopFollowingNetwork);
    }

    /// <summary>The experience shown on the single offer. Fill it before setting up the button.</summary>
    public XpView XpViewSingle { get; } = new() { ExperienceSource = ExperienceSource.PurchaseProfilesSingle };

    /// <summary>The experience shown on the pack. Fill it before setting up the button.</summary>
    public XpView XpViewPack { get; } = new() { ExperienceSource = ExperienceSource.PurchaseProfilesPack };

    /// <summary>Counts down while the panel is visible. A time in the past finishes the timer at once.</summary>
    /// <param name="endTime">In local time.</param>
    public void InitTimer(DateTime endTime) => CountDown(_timer, "loc_out_of_profiles_timer", endTime);

    public void ResetButtonPanel()
    {
        StopFollowingNetwork();
        foreach (var button in new GameButton[] { _packButton, _videoButton, _singleButton, _notificationButton })
            button.Active = false;
    }

    public void InitNotificationsButton() => _notificationButton.Active = true;

    /// <summary>Offers one more card: for a video while the device is online, for the price otherwise.</summary>
    /// <param name="canIgnoreAds">Asks for the price also while online.</param>
    public void InitProfileSinglePurchase(Currency currency, int price, CheckNetworkReachability network, bool canIgnoreAds)
    {
        InitProfileSinglePurchase(currency, price);
        (_network, _canIgnoreAds) = (network, canIgnoreAds);
        network.NetworkReachabilityChanged += NetworkOnReachabilityChanged;
        ShowSingleButton(network.IsNetworkAvailable);
    }

    /// <summary>Offers one more card for the price, whatever the connection does.</summary>
    public void InitProfileSinglePurchase(Currency currency, int price)
    {
        StopFollowingNetwork();
        _singleButton.Price = PriceText(currency, price);
        _singleButton.Experience = _videoButton.Experience = ExperienceChip.TextOf(XpViewSingle.Experience);
        ShowSingleButton(isOnline: false);
    }

    public void InitProfilePackPurchase(Currency currency, int price, int count)
    {
        _packButton.Active = true;
        _packButton.Text = Localization.Get("loc_out_of_profiles_pack", count);
        _packButton.Price = PriceText(currency, price);
        _packButton.Experience = ExperienceChip.TextOf(XpViewPack.Experience);
    }

    /// <summary>The first session's variant of the pack offer. It looks the same.</summary>
    public void InitTutorialProfilePackPurchase(Currency currency, int price, int count) => InitProfilePackPurchase(currency, price, count);

    /// <param name="active">The player can still ask for a reminder.</param>
    public void SetNotificationButtonState(bool active)
    {
        _notificationButton.Enabled = active;
        _notificationButton.Text = Localization.Get(active ? "loc_out_of_profiles_remind" : "loc_out_of_profiles_reminds");
    }

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (!active)
            StopFollowingNetwork();
    }

    private static string PriceText(Currency currency, int price) => $"{RichText.Sprite(currency.ToString())} {price}";

    private void StopFollowingNetwork()
    {
        _network?.NetworkReachabilityChanged -= NetworkOnReachabilityChanged;
        _network = null;
    }

    private void NetworkOnReachabilityChanged(NetworkReachability reachability) => ShowSingleButton(reachability != NetworkReachability.NotReachable);

    private void ShowSingleButton(bool isOnline)
    {
        _videoButton.Active = isOnline && !_canIgnoreAds;
        _singleButton.Active = !_videoButton.Active;
    }

    private void OnProfile1ButtonTapEvent() => Profile1ButtonTapEvent?.Invoke(_videoButton.Active);

    private void OnProfile10ButtonTapEvent() => Profile10ButtonTapEvent?.Invoke();

    private void OnRequestNotificationButtonTapEvent() => RequestNotificationButtonTapEvent?.Invoke();
}
