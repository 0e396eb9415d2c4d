/*
 * Shows the player's face and name above a grid of presets, and passes taps on as events without
 * storing anything. Choosing a preset makes a round trip: Choose raises AvatarChangeEvent, and the
 * subscriber answers with SetAvatar, which moves the ring and changes the preview. The camera
 * screen lies over the whole popup and starts hidden. While it is active it counts as the inner
 * page and is the first thing that Escape closes.
 */
namespace Kestrune.Views.Popups;

/// <summary>The grid of preset avatars, with a preview of the selection and buttons for an own photo.</summary>
public sealed class SelectAvatarViewPopup : AnimatedPopupView
{
    private const int FreeAvatars = 12;

    /// <summary>
    /// The ids run from avatar_1 to avatar_12. They are compared with the player's avatar id, so
    /// changing them would leave players without a ring on their preset.
    /// </summary>
    private readonly List<PhotoGalleryAvatarView> _freeAvatars = [.. Enumerable.Range(1, FreeAvatars).Select(static number => new PhotoGalleryAvatarView($"avatar_{number}"))];
    private readonly Avatar _playerAvatarImage;
    private readonly Label _playerNameText;
    private readonly Label _hint;
    private readonly RoseButton _applyButton;
    private string _selectedAvatarId = "";

    public event Action? CloseButtonTapEvent;

    public event Action? ApplyButtonTapEvent;

    public event Action? GalleryButtonTapEvent;

    public event Action? PhotoCameraTapEvent;

    public event Action? TakePhotoTapEvent;

    /// <summary>Offers a picture from the player's files to the subscribers.</summary>
    public event Action<SKImage>? SetPhotoGalleryAvatarEvent;

    /// <summary>A preset other than the selected one was tapped.</summary>
    public event Action<string, Sprite>? AvatarChangeEvent;

    public SelectAvatarViewPopup()
    {
        DefaultEscape = false;
        // Escape leaves the camera screen first, and only the next one closes the popup. The
        // default handling is off because this replaces it.
        OnEscape = () => (CameraScreen.Active ? CameraScreen.CancelCameraScreen : (Action)Close)();

        var galleryButton = SourceButton(Icons.Gallery, "loc_avatar_gallery");
        var cameraButton = SourceButton(Icons.Camera, "loc_avatar_camera");
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 56, 0, 0),
                Children =
                [
                    new Column
                    {
                        // The avatar below is pulled up by 62, half of its 124, so its lower half
                        // reaches into the paper. The top padding of 72 keeps the name clear of
                        // it.
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(Sizes.PopupMargin, 72, Sizes.PopupMargin, Sizes.PopupMargin),
                        Children =
                        [
                            _playerNameText = new Label { Style = TextStyle.Title, MaxLines = 1 },
                            new GridLayoutMaximiser { Columns = 4, Spacing = 8, Width = Length.Fill, Children = _freeAvatars },
                            new Row { Width = Length.Fill, Spacing = 8, Children = [galleryButton, cameraButton] },
                            _hint = new Label { Style = TextStyle.Tiny, TextAlign = TextAlign.Center, Vertical = Align.Center, MinSize = new(0, 32) },
                            _applyButton = new RoseButton { Name = "Apply", Text = Localization.Get("loc_avatar_apply"), Width = Length.Fill },
                        ],
                    },
                    _playerAvatarImage = new Avatar(124) { Ring = 6, Anchor = Anchor.Top, Margin = new(0, -62, 0, 0) },
                    closeButton,
                ],
            },
            CameraScreen,
        ];

        closeButton.ClickEvent += OnCloseButtonTapEvent;
        _applyButton.ClickEvent += OnApplyButtonTapEvent;
        galleryButton.ClickEvent += OnGalleryButtonTapEvent;
        cameraButton.ClickEvent += OnPhotoCameraTapEvent;
        CameraScreen.TakePhotoTapEvent += OnTakePhotoTapEvent;
        // A request to close also stops a running camera. Without one this is harmless, as
        // stopping an idle feed only clears empty fields.
        RequestCloseEvent += CameraScreen.CancelCameraScreen;
        foreach (var avatar in _freeAvatars)
            avatar.AvatarButtonTapEvent += Choose;
    }

    public CameraScreenView CameraScreen { get; } = new();

    public override Node? InnerPage => CameraScreen.Active ? CameraScreen : null;

    /// <summary>
    /// A missing id becomes an empty text, which matches no preset, so no ring is shown.
    /// </summary>
    public void InitPlayer(string name, string? avatarId, Sprite? sprite)
    {
        _playerNameText.PlainText = name;
        SetAvatar(avatarId ?? "", sprite);
    }

    /// <summary>Takes the preview from the preset with this id, once it has loaded. Without such a preset only the name is set.</summary>
    public async Task InitPlayer(string name, string avatarId)
    {
        _playerNameText.PlainText = name;
        // The wait needs the popup to be on a stage and is tied to its lifetime. SetAvatar is
        // reached only if the wait reports success.
        if (FindPreset(avatarId) is { } preset && await Stage!.Frames.Until(() => preset.Sprite is not null, Lifetime.Token))
            SetAvatar(avatarId, preset.Sprite);
    }

    /// <summary>
    /// Raises no event, so a subscriber can call it in answer to AvatarChangeEvent without starting
    /// a loop.
    /// </summary>
    public void SetAvatar(string avatarId, Sprite? sprite)
    {
        _selectedAvatarId = avatarId;
        (_hint.Text, _hint.Color) = (Localization.Get("loc_avatar_drop_hint"), Colors.InkSoft);
        _playerAvatarImage.Picture = sprite;
        // The ids of own photos match no preset, so choosing one switches every ring off.
        foreach (var avatar in _freeAvatars)
            avatar.IsSelected = avatar.SpriteId == avatarId;
    }

    /// <summary>
    /// The view does not work this out itself: the caller compares the selected id with the stored
    /// one.
    /// </summary>
    public void SetConfirmButtonState(bool enabled) => _applyButton.Enabled = enabled;

    /// <summary>Replaces the hint until the next selection.</summary>
    public void ShowProblem(string text) => (_hint.Text, _hint.Color) = (text, Colors.Red);

    public void OnSetPhotoGalleryAvatarEvent(SKImage picture) => SetPhotoGalleryAvatarEvent?.Invoke(picture);

    private static WhiteButton SourceButton(string icon, string key) =>
        new() { Icon = icon, Text = Localization.Get(key), ButtonSize = ButtonSize.Small, Width = Length.Fill };

    private PhotoGalleryAvatarView? FindPreset(string avatarId) => _freeAvatars.Find(avatar => avatar.SpriteId == avatarId);

    private void Choose(string avatarId)
    {
        // A preset that is already selected or has not loaded yet ignores the tap, since the event
        // has to carry a sprite.
        if (avatarId != _selectedAvatarId && FindPreset(avatarId)?.Sprite is { } sprite)
            OnAvatarChangeEvent(avatarId, sprite);
    }

    /// <summary>
    /// The cross only raises the event, and closing is up to the subscriber, whereas Escape calls
    /// Close directly.
    /// </summary>
    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();

    private void OnApplyButtonTapEvent()
    {
        // The popup stays open, so the face itself confirms the choice.
        _playerAvatarImage.ScaleTo(Motion.PulseScale, Motion.Tab).Repeat(2, thereAndBack: true);
        ApplyButtonTapEvent?.Invoke();
    }

    private void OnGalleryButtonTapEvent() => GalleryButtonTapEvent?.Invoke();

    private void OnPhotoCameraTapEvent() => PhotoCameraTapEvent?.Invoke();

    /// <summary>
    /// The tap travels out to the subscriber, which stops the camera and keeps the photo. The
    /// picture then comes back through the camera screen's PhotoEvent.
    /// </summary>
    private void OnTakePhotoTapEvent() => TakePhotoTapEvent?.Invoke();

    private void OnAvatarChangeEvent(string avatarId, Sprite sprite) => AvatarChangeEvent?.Invoke(avatarId, sprite);
}
