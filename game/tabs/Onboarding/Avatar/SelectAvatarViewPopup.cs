/*
 * Shows the player's name, a large portrait and a grid of faces. A tap on a tile goes to Choose,
 * which changes nothing itself but raises AvatarChangeEvent; the portrait and the marked tile
 * change when the listener answers with SetAvatar. InitPlayer sets the first state through the
 * same method, so portrait, mark and remembered id stay in step.
 */
namespace Kestrune.Views.Popups;

/// <summary>Faces to choose from, with the chosen one large above them.</summary>
public sealed class SelectAvatarViewPopup : AnimatedPopupView
{
    private const int FreeAvatars = 12;

    /// <summary>
    /// Range counts from 1, so the ids run from avatar_1 to avatar_12.
    /// </summary>
    private readonly List<PhotoGalleryAvatarView> _freeAvatars = [.. Enumerable.Range(1, FreeAvatars).Select(static number => new PhotoGalleryAvatarView($"avatar_{number}"))];
    private readonly Avatar _playerAvatarImage;
    private readonly Label _playerNameText;
    private readonly RoseButton _applyButton;
    /// <summary>
    /// The id last given to SetAvatar. Choose compares with it to tell a new face from the one
    /// shown.
    /// </summary>
    private string _selectedAvatarId = "";

    public event Action? CloseButtonTapEvent;

    public event Action? ApplyButtonTapEvent;

    /// <summary>Another face than the one shown.</summary>
    public event Action<string, Sprite>? AvatarChangeEvent;

    public SelectAvatarViewPopup()
    {
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 40, 0, 0),
                Children =
                [
                    new Column
                    {
                        // The portrait is 124 high and moved up by 62, so its lower half hangs 62
                        // into the paper. The top padding of 72 keeps the name below it.
                        Width = Length.Fill, Align = Align.Center, Spacing = 16, Padding = new(Sizes.PopupMargin, 72, Sizes.PopupMargin, Sizes.PopupMargin),
                        Children =
                        [
                            _playerNameText = new Label { Style = TextStyle.Title, MaxLines = 1 },
                            new GridLayoutMaximiser { Columns = 4, Spacing = 8, Width = Length.Fill, Children = _freeAvatars },
                            _applyButton = new RoseButton { Name = "Apply", Text = Localization.Get("loc_avatar_apply"), Width = Length.Fill },
                        ],
                    },
                    _playerAvatarImage = new Avatar(124) { Ring = 6, Anchor = Anchor.Top, Margin = new(0, -62, 0, 0) },
                    closeButton,
                ],
            },
        ];

        closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        _applyButton.ClickEvent += () => ApplyButtonTapEvent?.Invoke();
        foreach (var avatar in _freeAvatars)
            avatar.ClickEvent += () => Choose(avatar);
    }

    public void InitPlayer(string name, string? avatarId, Sprite? sprite)
    {
        _playerNameText.PlainText = name;
        SetAvatar(avatarId ?? "", sprite);
    }

    public void SetAvatar(string avatarId, Sprite? sprite)
    {
        _selectedAvatarId = avatarId;
        _playerAvatarImage.Picture = sprite;
        // Sets each tile on or off in one pass, which also clears the mark of the previous face.
        foreach (var avatar in _freeAvatars)
            avatar.IsSelected = avatar.SpriteId == avatarId;
    }

    public void SetConfirmButtonState(bool enabled) => _applyButton.Enabled = enabled;

    private void Choose(PhotoGalleryAvatarView avatar)
    {
        // A tap on the face already shown is ignored, and so is a tile whose sprite is null,
        // because the event has to deliver a sprite.
        if (avatar.SpriteId != _selectedAvatarId && avatar.Sprite is { } sprite)
            AvatarChangeEvent?.Invoke(avatar.SpriteId, sprite);
    }
}
