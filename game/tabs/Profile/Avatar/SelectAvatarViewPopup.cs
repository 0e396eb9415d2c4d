namespace Kestrune.Views.Popups;

/// <summary>Faces to choose from, with the chosen one large above them.</summary>
public sealed class SelectAvatarViewPopup : AnimatedPopupView
{
    private const int FreeAvatars = 12;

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

    /// <summary>Another face than the one shown.</summary>
    public event Action<string, Sprite>? AvatarChangeEvent;

    public SelectAvatarViewPopup()
    {
        DefaultEscape = false;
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

        closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        _applyButton.ClickEvent += () => ApplyButtonTapEvent?.Invoke();
        galleryButton.ClickEvent += () => GalleryButtonTapEvent?.Invoke();
        cameraButton.ClickEvent += () => PhotoCameraTapEvent?.Invoke();
        RequestCloseEvent += CameraScreen.CancelCameraScreen;
        foreach (var avatar in _freeAvatars)
            avatar.ClickEvent += () => Choose(avatar);
    }

    public CameraScreenView CameraScreen { get; } = new();

    public void InitPlayer(string name, string? avatarId, Sprite? sprite)
    {
        _playerNameText.PlainText = name;
        SetAvatar(avatarId ?? "", sprite);
    }

    public void SetAvatar(string avatarId, Sprite? sprite)
    {
        _selectedAvatarId = avatarId;
        (_hint.Text, _hint.Color) = (Localization.Get("loc_avatar_drop_hint"), Colors.InkSoft);
        _playerAvatarImage.Picture = sprite;
        foreach (var avatar in _freeAvatars)
            avatar.IsSelected = avatar.SpriteId == avatarId;
    }

    public void SetConfirmButtonState(bool enabled) => _applyButton.Enabled = enabled;

    /// <summary>Replaces the hint until the next selection.</summary>
    public void ShowProblem(string text) => (_hint.Text, _hint.Color) = (text, Colors.Red);

    private static WhiteButton SourceButton(string icon, string key) =>
        new() { Icon = icon, Text = Localization.Get(key), ButtonSize = ButtonSize.Small, Width = Length.Fill };

    private void Choose(PhotoGalleryAvatarView avatar)
    {
        if (avatar.SpriteId != _selectedAvatarId && avatar.Sprite is { } sprite)
            AvatarChangeEvent?.Invoke(avatar.SpriteId, sprite);
    }
}
