/*
 * Lays out a scrolling grid of avatar slots and a second, initially hidden column for an embedded
 * gallery, and shows one of the two at a time. Init fits the slots to the profiles it is given,
 * adding some when short and reusing the rest, then starts a portrait load for each without
 * waiting for it. Taps on the portraits and on the back bar are only passed on as events;
 * returning to the list takes a call to HideGallery.
 */
namespace Kestrune.Views.Tabs;

/// <summary>The Gallery page: two columns of portraits. It can also show a gallery panel in their place.</summary>
public sealed class GalleryTabView : BaseTabView
{
    private const float TopRoom = Sizes.HeaderTop + Sizes.Header + 8;

    private readonly Column _list;
    private readonly ScrollView _avatarsScrollRect;
    private readonly Grid _content;
    private readonly Column _panel;
    private readonly TopBar _panelBar;
    /// <summary>
    /// In grid order, and it only grows: surplus slots are hidden, not removed, so the index is the
    /// slot's position.
    /// </summary>
    private readonly List<GalleryAvatarView> _avatarsList = [];

    public event Action<ProfileData>? AvatarTapEvent;

    public event Action? BackButtonTapEvent;

    public GalleryTabView()
    {
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    _list = new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Padding = new(0, TopRoom, 0, 0),
                        Children =
                        [
                            Header = new Row
                            {
                                Width = Length.Fill, Height = Sizes.Touch, Align = Align.Center, Padding = new(Sizes.PageMargin + 4, 0),
                                Children = [new Label { Text = Localization.Get("loc_tab_Gallery"), Style = TextStyle.Title, MaxLines = 1 }],
                            },
                            _avatarsScrollRect = new ScrollView
                            {
                                Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 4, Sizes.PageMargin, Sizes.TabBar + Sizes.PageMargin),
                                Children = [_content = new Grid { Width = Length.Fill, Columns = 2, Spacing = 12, RowSpacing = 12 }],
                            },
                        ],
                    },
                    _panel = new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Padding = new(0, TopRoom - 12, 0, Sizes.TabBar), Active = false,
                        Children = [_panelBar = new TopBar()],
                    },
                ],
            },
        ];
        _panelBar.BackEvent += OnBackButtonTapEvent;
    }

    /// <summary>The embedded panel, built on first use. The game opens galleries as popups.</summary>
    public GalleryView GalleryView => field ??= new();

    public override void Activate()
    {
        base.Activate();
        ShowHeader(true);
        _avatarsScrollRect.Offset = 0;
    }

    /// <summary>Slots after the last character show a placeholder; those beyond <paramref name="slotCount"/> are hidden.</summary>
    public void Init(AssetBundleManager assetBundleManager, IReadOnlyList<ProfileData> profiles, int slotCount)
    {
        // Slot counts of 4, then 6, then 4 create four slots, add two, and then hide those two.
        while (_avatarsList.Count < slotCount)
        {
            var avatar = new GalleryAvatarView();
            // Subscribed once, when the slot is made, so refilling it does not multiply the event.
            avatar.AvatarTapEvent += OnAvatarTapEvent;
            _avatarsList.Add(avatar);
            _content.Add(avatar);
        }

        foreach (var (index, avatar) in _avatarsList.Index())
        {
            avatar.Active = index < slotCount;
            // Past the end of the list this gives null, which makes a locked slot: 3 profiles in 4
            // slots leave index 3 as the placeholder.
            avatar.Init(profiles.ElementAtOrDefault(index));
            LoadPortrait(avatar, assetBundleManager);
        }
    }

    public void ShowGallery()
    {
        // Reading the property builds the panel on first use, and the parent check keeps it from
        // being added twice. HideGallery does not read it, so hiding never builds one.
        if (GalleryView.Parent is null)
            _panel.Add(GalleryView);
        (_panel.Active, _list.Active) = (true, false);
    }

    public void HideGallery() => (_panel.Active, _list.Active) = (false, true);

    private static async void LoadPortrait(GalleryAvatarView avatar, AssetBundleManager assetBundleManager)
    {
        if (avatar.Profile is not { } profile)
            return;

        var sprite = await assetBundleManager.GetSprite(Photo.MiniIdOf(profile.ProfilePic));
        // The slot may have been refilled or disposed during the load. If the picture of A arrives
        // after the slot has passed to B, it is dropped, and the load started for B fills the
        // slot.
        if (!avatar.Disposed && avatar.Profile == profile)
            avatar.SetSprite(sprite);
    }

    private void OnAvatarTapEvent(ProfileData profile) => AvatarTapEvent?.Invoke(profile);

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();
}
