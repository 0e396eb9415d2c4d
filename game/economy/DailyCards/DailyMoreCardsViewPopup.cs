/*
 * Asks whether the player wants another card and reports the choice through events; the listener
 * takes the payment and closes the popup. Two confirm buttons with the same text share one place,
 * and SetButton shows one and hides the other. The Init with three parameters chooses between them
 * by video and network and then follows network changes, while the Init with only a price settles
 * on coins. The end of the view's lifetime also ends the subscription, so the network checker
 * holds no handler of a view that is gone.
 */
namespace Kestrune.Views.Popups;

/// <summary>"One more card?": for a video while there is a network, otherwise for coins.</summary>
public sealed class DailyMoreCardsViewPopup : AnimatedPopupView
{
    private readonly GoldButton _coinsButton;
    private readonly RoseButton _videoButton;
    /// <summary>
    /// Set only while the view is subscribed to network changes; null means that there is nothing
    /// to unsubscribe.
    /// </summary>
    private CheckNetworkReachability? _checkNetworkReachability;

    public event Action? CloseButtonTapEvent;

    /// <summary>True for a video, false for coins.</summary>
    public event Action<bool>? ConfirmButtonTapEvent;

    public DailyMoreCardsViewPopup()
    {
        // The card window waits below for the answer.
        hidePreviosWindow = false;
        var yes = Localization.Get("loc_offline_notification_button_yes");
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 60, 0, 0),
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, 72, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_cards_again_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get("loc_cards_again_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Margin = new(0, 0, 0, 16) },
                            _coinsButton = new GoldButton { Text = yes, Width = Length.Fill },
                            _videoButton = new RoseButton { Text = yes, Price = RichText.Sprite("Ads"), Width = Length.Fill },
                        ],
                    },
                    FanCard(-1), FanCard(1), FanCard(0),
                    closeButton,
                ],
            },
        ];
        closeButton.ClickEvent += OnCloseButtonTapEvent;
        // The pressed button itself tells the listener how the player wants to pay, so nobody has
        // to ask which one was visible.
        _coinsButton.ClickEvent += () => OnConfirmButtonTapEvent(isVideo: false);
        _videoButton.ClickEvent += () => OnConfirmButtonTapEvent(isVideo: true);
        Lifetime.OnEnd(StopFollowingNetwork);
    }

    public void Init(string price, CheckNetworkReachability checkNetworkReachability, bool isVideoAvailable)
    {
        // The shorter overload sets the price and ends an earlier subscription, so calling Init
        // again does not subscribe twice. Its choice of the coins button is replaced on the next
        // line.
        Init(price);
        SetButton(isVideoAvailable && checkNetworkReachability.IsNetworkAvailable);
        _checkNetworkReachability = checkNetworkReachability;
        _checkNetworkReachability.NetworkReachabilityChanged += OnNetworkReachabilityChanged;
    }

    /// <summary>Coins only, whatever the network does.</summary>
    public void Init(string price)
    {
        SetPrice(price);
        SetButton(isVideo: false);
        // Without this, a network change would bring the video button back.
        StopFollowingNetwork();
    }

    public void SetPrice(string price) => _coinsButton.Price = $"{RichText.Sprite("Coins")} {price}";

    public void SetButton(bool isVideo) => (_videoButton.Active, _coinsButton.Active) = (isVideo, !isVideo);

    /// <param name="side">-1 for the left card, 0 for the middle one, 1 for the right one.</param>
    private static DailyCardBack FanCard(int side) => new()
    {
        Width = 90, Height = 108, Anchor = Anchor.Top, Position = new(side * 56, side == 0 ? -66 : -56), Rotation = side * 14,
    };

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();

    private void OnConfirmButtonTapEvent(bool isVideo) => ConfirmButtonTapEvent?.Invoke(isVideo);

    private void OnNetworkReachabilityChanged(NetworkReachability reachability) => SetButton(reachability != NetworkReachability.NotReachable);

    private void StopFollowingNetwork()
    {
        // May run more than once, for example from Init and again at the end of the lifetime: the
        // field is null after the first run, and the removal is then skipped.
        _checkNetworkReachability?.NetworkReachabilityChanged -= OnNetworkReachabilityChanged;
        _checkNetworkReachability = null;
    }
}
