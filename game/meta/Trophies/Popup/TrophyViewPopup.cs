/*
 * Lays out the trophies page and passes its taps on as events. InitPopup builds a row for each
 * trophy and files it by id in _trophyViews, where UpdateTrophyView, ShowAdsReward and
 * ScrollToTrophies look it up, so it has to run before them. A collect tap goes from the row
 * through OnCollectButtonTapEvent to the subscribers, and changed progress comes back through
 * UpdateTrophyView. The rows share a single info bubble, which a scroll or a row update hides.
 */
namespace Kestrune.Views.Popups;

/// <summary>The player's level above the list of trophies, with the offerwall's button at the bottom.</summary>
public sealed partial class TrophyViewPopup : AnimatedPopupView
{
    private const double ScrollDelay = 0.35;
    private const double ScrollSeconds = 0.5;

    /// <summary>Rows this close to the bottom are hidden by the offerwall's button and its fade, so they take no taps.</summary>
    private const float HiddenListHeight = 76;

    /// <summary>The page's colour at the top of the list, where rows fade out.</summary>
    private static readonly Gradient ListEdge = Gradient.Down(new(0xFF, 0xF4, 0xF2), new(0xFF, 0xF4, 0xF2, 0));

    /// <summary>
    /// Keyed by trophy id and filled only by InitPopup. A trophy that was not in its list has no
    /// row.
    /// </summary>
    private readonly Dictionary<string, TrophyView> _trophyViews = [];
    private readonly Avatar _avatar;
    private readonly ScrollView _scroll;
    private readonly Column _content;
    private readonly Container _offerwallNode;
    private readonly BubbleInfoView _bubbleInfoView;

    public event Action? BackButtonTapEvent;

    public event Action? OfferwallTapEvent;

    /// <summary>The argument is the trophy's id.</summary>
    public event Action<string>? CollectButtonTapEvent;

    public TrophyViewPopup()
    {
        AnimationType = PopupShowAnimation.Right;

        // The trophy notice can open it over any popup, which must stay open.
        hidePreviosWindow = false;

        var topBar = new TopBar { Title = Localization.Get("loc_profile_trophies") };
        var offerwallButton = new WhiteButton
        {
            Text = $"{RichText.Sprite("Ads")} {Localization.Get("loc_shop_offerwall")}", Width = Length.Fill, Anchor = Anchor.Bottom, Margin = new(24, 0, 24, 20),
        };
        var player = new Row
        {
            Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(12, 12, 16, 12),
            Children = [_avatar = new Avatar(48), PlayerStatus = new PlayerSimpleView { Width = Length.Fill }],
        };
        // The bottom padding of 96 is HiddenListHeight plus 20, so the last row can be scrolled
        // clear of the offerwall's button. Change the two together.
        _scroll = new ScrollView
        {
            Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 12, Sizes.PageMargin, 96),
            Children = [_content = new Column { Width = Length.Fill, Spacing = 8 }],
        };
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill,
                        Children =
                        [
                            topBar,
                            new Card { Width = Length.Fill, Margin = new(Sizes.PageMargin, 8, Sizes.PageMargin, 0), Children = [player] },
                            new Container
                            {
                                Width = Length.Fill, Height = Length.Fill,
                                Children = [_scroll, new Box { Width = Length.Fill, Height = 12, Gradient = ListEdge, TakesTaps = false }],
                            },
                        ],
                    },
                ],
            },
            _offerwallNode = new Container
            {
                Width = Length.Fill, Anchor = Anchor.Bottom,
                Children = [new PageFade(), new Container { Width = Length.Fill, Height = HiddenListHeight, Anchor = Anchor.Bottom, Solid = true }, offerwallButton],
            },
            _bubbleInfoView = new BubbleInfoView(),
            CreateRewardOverlay(),
        ];

        topBar.BackEvent += OnBackButtonTapEvent;
        offerwallButton.ClickEvent += OnOfferwallTapEvent;
        // The bubble is not part of the scrolled content, so it would stay behind while its medal
        // moves away.
        _scroll.ScrollEvent += _bubbleInfoView.Hide;
    }

    public PlayerSimpleView PlayerStatus { get; }

    public void SetAvatar(Sprite? avatar) => _avatar.Picture = avatar;

    /// <summary>
    /// Meant to run once per popup: a second call would add new rows below the old ones, and
    /// updates would reach only the new ones. Each trophy needs its definition attached, since
    /// Definition throws without one.
    /// </summary>
    public void InitPopup(IReadOnlyList<TrophyProgressData> trophies)
    {
        foreach (var trophy in trophies)
        {
            var row = _trophyViews[trophy.Id] = new TrophyView(trophy.Definition.Stages.Count);
            _content.Add(row);
            row.InitTrophy(trophy);
            row.CollectTrophyRewardEvent += OnCollectButtonTapEvent;
            row.MedalTapEvent += _bubbleInfoView.Show;
        }
    }

    /// <summary>
    /// The id must be one given to InitPopup, otherwise the lookup throws. ScrollToTrophies, in
    /// contrast, ignores an unknown id.
    /// </summary>
    public void UpdateTrophyView(TrophyProgressData trophy)
    {
        _bubbleInfoView.Hide();
        _trophyViews[trophy.Id].UpdateTrophyProgress(trophy);
    }

    public void ShowAdsReward(TrophyProgressData trophy, CurrencyPrice reward) => _trophyViews[trophy.Id].ShowAdsReward(reward);

    /// <summary>Scrolls to the trophy's row and pulses it.</summary>
    public async Task ScrollToTrophies(string trophyId)
    {
        if (!_trophyViews.TryGetValue(trophyId, out var row))
            return;

        // Keeps the player from dragging the list against the automatic scroll. The lock also
        // covers the delay and the pulse, and is lifted as well when the delay or the scroll
        // reports false and the pulse is skipped.
        _scroll.Locked = true;
        if (await Stage!.Frames.Delay(ScrollDelay, Lifetime.Token) && await _scroll.ScrollToObjectSmoothly(row, ScrollSeconds))
            await row.PlayAnimation();
        _scroll.Locked = false;
    }

    /// <summary>The layout for a build without an offerwall.</summary>
    public void DisabledOfferwalls()
    {
        // With the button's container gone, nothing covers the last rows, so the list needs only
        // the ordinary page margin below it instead of 96.
        _offerwallNode.Active = false;
        _scroll.Padding = _scroll.Padding with { Bottom = Sizes.PageMargin };
    }

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnOfferwallTapEvent() => OfferwallTapEvent?.Invoke();

    /// <summary>
    /// Rows subscribe this method rather than the event's current handlers, so a handler added
    /// after InitPopup still receives their taps.
    /// </summary>
    private void OnCollectButtonTapEvent(string trophyId) => CollectButtonTapEvent?.Invoke(trophyId);
}
