/*
 * Frames a GiftsGalleryView with a top bar and a card of balance counters. The owner fills the bar
 * through the setters, adds one pooled counter per gift kind and, where event points apply, turns
 * on the built-in event counter. The gift counters are borrowed: ReleasePool has to hand them back
 * to the pool they came from. Back and shop taps are passed on as events, while the gallery's own
 * events are reached through GalleryView.
 */
namespace Kestrune.Views.Popups;

/// <summary>A gift gallery on the full screen: the character, the shop button and the balances above the gallery's body.</summary>
public sealed class GiftsGalleryViewPopup : BasePopupView
{
    private readonly TopBar _topBar;
    private readonly Avatar _avatar = new(40) { Margin = new(-8, 0, 0, 0) };
    private readonly RoundButton _shopButton;
    private readonly Row _giftsCountParent;
    private readonly EventsCountObject _eventCounter;
    /// <summary>
    /// Counters on loan from the pool, in row order. The event counter is not among them, since the
    /// popup owns it.
    /// </summary>
    private readonly List<GiftsCountObject> _giftsCountObjects = [];

    public event Action? BackButtonTapEvent;

    /// <summary>The shop button.</summary>
    public event Action? StartChatButtonTapEvent;

    public GiftsGalleryViewPopup()
    {
        CanvasGroup = this;
        FadesAway = true;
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
                            _topBar = new TopBar { More = [_shopButton = new RoundButton(Icons.Shop) { Name = "Gift shop", IconColor = Colors.Rose }] },
                            new Card
                            {
                                Width = Length.Fill, Height = Sizes.Touch, Corners = Corners.Round, Margin = new(Sizes.PageMargin, 6, Sizes.PageMargin, 12),
                                Children =
                                [
                                    _giftsCountParent = new Row
                                    {
                                        Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Padding = new(8, 0),
                                        Children = [_eventCounter = new EventsCountObject { Active = false }],
                                    },
                                ],
                            },
                            GalleryView = new GiftsGalleryView(),
                        ],
                    },
                ],
            },
        ];
        _topBar.Add(_avatar, at: 1);
        _topBar.BackEvent += OnBackButtonTapEvent;
        _shopButton.ClickEvent += OnStartChatButtonTapEvent;
    }

    public GiftsGalleryView GalleryView { get; }

    public void InitGiftsPlayerCount(GiftsCountObject.Pool pool, PhotoGiftsType kind, bool playAnimation)
    {
        var counter = pool.Spawn();
        counter.Init(kind);
        // The list's size before the new counter joins it is the insert position, so gift counters
        // keep their call order and the event counter stays last: the first goes to 0, the second
        // to 1, and the event counter ends at 2.
        _giftsCountParent.Add(counter, _giftsCountObjects.Count);
        _giftsCountObjects.Add(counter);
        if (playAnimation)
            counter.PlayAnimation();
    }

    public void InitEventPlayerCount(int count, bool playAnimation)
    {
        // The event counter starts hidden and only this call shows it; UpdateEventPoint changes
        // the number but not the visibility.
        _eventCounter.Active = true;
        _eventCounter.Init(count);
        if (playAnimation)
            _eventCounter.PlayAnimation();
    }

    public void UpdateEventPoint(int count) => _eventCounter.Init(count);

    public void ReleasePool(GiftsCountObject.Pool pool)
    {
        // Returning and clearing belong together: with stale entries left in the list, a second
        // call would return the same counters twice, and new ones would be inserted at too high a
        // position.
        _giftsCountObjects.ForEach(pool.Despawn);
        _giftsCountObjects.Clear();
    }

    public void SetPersonName(string name) => _topBar.Title = name;

    public void SetAvatarSprite(Sprite? sprite) => _avatar.Picture = sprite;

    public void SetProfileStatus(bool online) => _avatar.Online = online;

    /// <summary>The badge on the shop button; hidden at zero.</summary>
    public void SetPaidPhotoCounter(int count) => _shopButton.Count = count;

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnStartChatButtonTapEvent() => StartChatButtonTapEvent?.Invoke();
}
