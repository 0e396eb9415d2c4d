/*
 * Lets the player edit the name, tap the avatar and see a row of gift counters. The name goes in
 * through Show and comes out through SetNameEvent when editing ends, which Hide also brings about
 * by taking the focus away. The counters are borrowed from a pool: InitGifts fills the row after
 * the screen opens, and ReleasePool has to return them before the next opening.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Views;

/// <summary>The edit-profile screen: the avatar, the name's field and the player's photo gifts.</summary>
public sealed class ProfileEditView : ProfileSubScreen
{
    private readonly Avatar _avatar;
    private readonly InputField _profileNameInput;
    private readonly Row _giftsParent;
    /// <summary>
    /// The counters now on loan from the pool, remembered so that ReleasePool can give back exactly
    /// these.
    /// </summary>
    private readonly List<GiftsCountObject> _giftsCountObjects = [];

    public event Action? AvatarButtonTapEvent;

    /// <summary>Raised with the field's text when it loses the focus.</summary>
    public event Action<string>? SetNameEvent;

    public ProfileEditView()
        : base(Localization.Get("loc_edit_profile_title"))
    {
        var field = new TextField { Name = "Your name", Margin = new(0, 4) };
        var avatarButton = new Button
        {
            Name = "Avatar", Margin = new(0, 8, 0, 0),
            Children =
            [
                _avatar = new Avatar(124) { Ring = 6 },
                new Box
                {
                    Width = 40, Height = 40, Anchor = Anchor.BottomRight, Corners = Corners.Round, Color = Colors.Rose, Border = new(Colors.Paper, 3),
                    Children = [new Icon(Icons.Camera) { Width = 20, Height = 20, Color = Colors.Paper, Anchor = Anchor.Center }],
                },
            ],
        };
        Content.Children =
        [
            avatarButton,
            field,
            new Label { Text = Localization.Get("loc_edit_profile_gifts"), Style = TextStyle.Head, Width = Length.Fill },
            new Card { Width = Length.Fill, Children = [_giftsParent = new Row { Width = Length.Fill, Padding = new(8, 18) }] },
        ];

        _profileNameInput = field.Input;
        // Shares the limit of the name-selection popup, so both places accept names of the same
        // length.
        _profileNameInput.MaxLength = SelectNameViewPopup.LongestName;
        _profileNameInput.Placeholder = Localization.Get("loc_name_placeholder");
        _profileNameInput.EndEditEvent += text => SetNameEvent?.Invoke(text);
        avatarButton.ClickEvent += () => AvatarButtonTapEvent?.Invoke();
    }

    public void SetAvatar(Sprite avatar) => _avatar.Picture = avatar;

    /// <summary>
    /// Needs the current name at each opening, because Hide empties the field. Setting Active also
    /// scrolls the screen to its top.
    /// </summary>
    public void Show(string name)
    {
        Active = true;
        _profileNameInput.SetSilently(name);
        _profileNameInput.Focus();
    }

    /// <summary>The focus leaves first, so that the typed name is reported and not the emptied field.</summary>
    public void Hide()
    {
        _profileNameInput.Unfocus();
        Active = false;
        _profileNameInput.SetSilently("");
    }

    /// <summary>
    /// Appends to what is already there: two calls without ReleasePool between them would show each
    /// gift twice.
    /// </summary>
    public void InitGifts(GiftsCountObject.Pool pool, IEnumerable<PhotoGiftsData> gifts)
    {
        foreach (var gift in gifts)
        {
            var counter = pool.Spawn();
            counter.Init(gift.TypeGifts);
            _giftsParent.Add(counter);
            _giftsCountObjects.Add(counter);
        }
    }

    public void ReleasePool(GiftsCountObject.Pool pool)
    {
        _giftsCountObjects.ForEach(pool.Despawn);
        // Emptying the list keeps a counter from being returned twice. A call with nothing
        // borrowed does nothing, as when the settings are closed.
        _giftsCountObjects.Clear();
    }
}
