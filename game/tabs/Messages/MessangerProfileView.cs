/*
 * Draws one chat and reports taps on it together with its current profile. Init binds the row to a
 * character; the setters then fill in name, message, marks and buttons, and they hold no knowledge
 * of progress themselves. Gallery and remove button share one place, and ShowButtons decides
 * between them from the gallery, removal, editing and pause states. The gift strip depends on call
 * order: ShowGiftsButton first, ShowGiftsEventButton second.
 */
namespace Kestrune.Views;

/// <summary>One row of the list of chats: the character, a preview line, and the gallery and gift buttons.</summary>
public sealed class MessangerProfileView : Button
{
    private static readonly TextStyle LastWords = TextStyle.Small.In(Colors.InkSoft) with { Weight = 600 };
    private static readonly TextStyle NewWords = TextStyle.Small with { Weight = 800 };

    private readonly Avatar _avatar;
    private readonly Label _nameText;
    private readonly Tag _newTag;
    private readonly Tag _vip;
    private readonly Icon _lock;
    private readonly Label _messageText;
    private readonly RoundButton _galleryButton;
    private readonly RoundButton _removeButton;
    /// <summary>
    /// Holds both gift buttons, and is active when at least one of them is shown, so that a row
    /// without gifts does not display the strip.
    /// </summary>
    private readonly Row _gifts;
    /// <summary>
    /// Sent along with a tap, which lets the listener choose between resuming and opening, and also
    /// blocks removal.
    /// </summary>
    private bool _isPause;
    /// <summary>
    /// Permission alone; the remove button additionally needs editing mode and a chat that is not
    /// paused.
    /// </summary>
    private bool _canRemove;
    private bool _editing;

    /// <summary>The flag is true for a paused chat.</summary>
    public event Action<ProfileData, bool>? ProfileTapEvent;

    public event Action<ProfileData>? GalleryTapEvent;

    /// <summary>The remove button.</summary>
    public event Action<ProfileData>? PauseTapEvent;

    public event Action<MessangerProfileView, ProfileData>? GiftsButtonTapEvent;

    public event Action<MessangerProfileView, ProfileData>? GiftsEventButtonTapEvent;

    public MessangerProfileView()
    {
        Width = Length.Fill;
        PressedScale = 0.98f;
        CacheAsPicture = true;
        Children =
        [
            new Card { Width = Length.Fill, Height = Length.Fill },
            new Column
            {
                Width = Length.Fill, Spacing = 9, Padding = new(12, 11, 12, 10),
                Children =
                [
                    new Row
                    {
                        Width = Length.Fill, Height = 61, Spacing = 12,
                        Children =
                        [
                            _avatar = new Avatar(Sizes.RowAvatar),
                            new Column
                            {
                                Width = Length.Fill,
                                Children =
                                [
                                    new Row
                                    {
                                        Width = Length.Fill, Height = 23, Align = Align.Center, Spacing = 6,
                                        Children =
                                        [
                                            _nameText = new Label { Style = TextStyle.Head, MaxLines = 1 },
                                            _newTag = Tag.New,
                                            _vip = Tag.Vip,
                                            _lock = new Icon(Icons.Pause) { Width = 18, Height = 18, Color = Colors.InkSoft, Active = false },
                                        ],
                                    },
                                    _messageText = new Label { Width = Length.Fill, MaxLines = 2, MinScale = 1 },
                                ],
                            },
                            new Container
                            {
                                Height = Length.Fill,
                                Children =
                                [
                                    _galleryButton = new RoundButton(Icons.Gallery) { Name = "Gallery", Anchor = Anchor.Center, Color = Colors.Blush, IconColor = Colors.Rose },
                                    _removeButton = new RoundButton(Icons.Delete) { Name = "Remove chat", Anchor = Anchor.Center, Color = new(0xFF, 0xE1, 0xE1), IconColor = Colors.Red },
                                ],
                            },
                        ],
                    },
                    _gifts = new Row { Width = Length.Fill, Spacing = 8, Children = [PhotoGiftsButton = PhotoGiftsButton.Normal, PhotoGiftsEventButton = PhotoGiftsButton.Event] },
                ],
            },
        ];
        _newTag.Text = Localization.Get("loc_messages_new");
        _vip.Text = $"{RichText.Sprite("crown")} {Localization.Get("loc_messages_vip")}";

        // Attached once for the life of the row. The handlers read Profile when tapped, so they
        // follow a later Init.
        ClickEvent += OnProfileTapEvent;
        _galleryButton.ClickEvent += OnGalleryTapEvent;
        _removeButton.ClickEvent += OnPauseTapEvent;
        PhotoGiftsButton.ClickEvent += OnGiftsButtonTapEvent;
        PhotoGiftsEventButton.ClickEvent += OnGiftsEventButtonTapEvent;
    }

    /// <summary>The character shown now. Rows are reused.</summary>
    public ProfileData Profile { get; private set; } = new();

    /// <summary>The id of the character's book, not the displayed name.</summary>
    public string ProfileName => Profile.BundleId;

    /// <summary>
    /// Exposed so that the controller can set lock text, progress and timer directly, while
    /// visibility goes through the Show methods, which also maintain the strip.
    /// </summary>
    public PhotoGiftsButton PhotoGiftsButton { get; }

    public PhotoGiftsButton PhotoGiftsEventButton { get; }

    /// <summary>Whether the gallery button is offered.</summary>
    public bool HasGallery
    {
        get;
        set
        {
            // ShowButtons reads this property, so the value must be stored before the call.
            field = value;
            ShowButtons();
        }
    }

    /// <summary>While editing, the remove button replaces the gallery button.</summary>
    public bool Editing
    {
        set
        {
            _editing = value;
            ShowButtons();
        }
    }

    /// <summary>
    /// Call this before the other setters and before loading a picture: the controller compares
    /// Profile with the requested character when the picture arrives.
    /// </summary>
    public void Init(ProfileData profile)
    {
        // Compared before Profile is replaced. A new character starts without the old one's
        // picture, while the same character keeps its picture and does not flicker on a rebuild.
        if (Profile != profile)
            SetProfileImage(null);
        Profile = profile;
    }

    public void SetName(string name) => _nameText.Text = name;

    /// <param name="text">The last message, or the first one of the next chapter.</param>
    /// <param name="isBold">A new chapter is unread.</param>
    public void SetMessage(string text, bool isBold)
    {
        // Style and "new" tag follow the same flag, so a reused row loses the bold look and the
        // tag when its new chat has nothing unread.
        _messageText.Style = isBold ? NewWords : LastWords;
        _messageText.Text = text;
        _newTag.Active = isBold;
    }

    public void SetStatus(bool online) => _avatar.Online = online;

    public void SetPaidPhotoCounter(int count) => _galleryButton.Count = count;

    public void SetVip(bool state) => _vip.Active = state;

    public void SetProfileImage(Sprite? sprite) => _avatar.Picture = sprite;

    /// <summary>
    /// Stores the permission, which may not be visible at once: outside editing mode the button
    /// stays hidden.
    /// </summary>
    public void ShowRemoveChatButton(bool state)
    {
        _canRemove = state;
        ShowButtons();
    }

    /// <summary>A paused chat shows a mark and cannot be removed. A tap resumes it.</summary>
    public void SetActiveChat(bool isPause)
    {
        _isPause = isPause;
        _lock.Active = isPause;
        ShowButtons();
    }

    public void ShowGiftsButton(bool state)
    {
        // A plain assignment, because it has to clear what the row's previous use left behind.
        _gifts.Active = state;
        PhotoGiftsButton.SetActive(state, isShowTimer: false);
    }

    public void ShowGiftsEventButton(bool state, bool isShowTimer)
    {
        // Adds to the state set by ShowGiftsButton. Without normal gifts but with an event, false
        // | true keeps the strip visible; without an event, the normal button's state stays.
        // Called in the reverse order, the plain assignment above would hide an event button that
        // stands alone.
        _gifts.Active |= state;
        PhotoGiftsEventButton.SetActive(state, isShowTimer);
    }

    private void OnProfileTapEvent() => ProfileTapEvent?.Invoke(Profile, _isPause);

    private void OnGalleryTapEvent() => GalleryTapEvent?.Invoke(Profile);

    private void OnPauseTapEvent() => PauseTapEvent?.Invoke(Profile);

    /// <summary>
    /// Hands over the row itself, since the listener changes this row's button after the gallery
    /// opens and closes.
    /// </summary>
    private void OnGiftsButtonTapEvent() => GiftsButtonTapEvent?.Invoke(this, Profile);

    private void OnGiftsEventButtonTapEvent() => GiftsEventButtonTapEvent?.Invoke(this, Profile);

    /// <summary>
    /// Every setter that changes one of the four inputs must call this, which makes their order
    /// irrelevant. The two conditions demand opposite editing states, so the buttons cannot
    /// overlap. A removable chat with a gallery shows the gallery button normally and the remove
    /// button while editing; if it is paused, editing leaves the place empty.
    /// </summary>
    private void ShowButtons()
    {
        _galleryButton.Active = HasGallery && !_editing;
        _removeButton.Active = _canRemove && _editing && !_isPause;
    }
}
