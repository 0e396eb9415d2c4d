using System.Numerics;

namespace Kestrune.Views;

/// <summary>Who is on the other side, and how close the two have come.</summary>
internal sealed class ChatHeader : Box
{
    private readonly Image _avatarImage;
    private readonly Box _statusDot;
    private readonly Label _nameText;
    private readonly Label _userStatusText;
    private readonly Label _languageButtonIconCode;
    private readonly Image _playerImage;
    private readonly Label _playerLevel;
    private readonly LevelRing _playerProgress;

    public ChatHeader()
    {
        Width = Length.Fill;
        Height = Sizes.ChatHeader;
        Color = Colors.Paper;
        Shadow = Shadows.Card;
        Solid = true;
        Children =
        [
            BackButton = new Button
            {
                Name = "Back", Width = Sizes.Touch, Height = Sizes.Touch, Margin = new(4, 8, 0, 0),
                Children = [new Icon(Icons.Back) { Anchor = Anchor.Center }],
            },
            AvatarGalleryButton = new Button
            {
                Name = "Profile", Margin = new(56, 8, 0, 0), Height = Sizes.Touch,
                Children =
                [
                    _avatarImage = new Image { Width = Sizes.Touch, Height = Sizes.Touch, Fit = Fit.Cover, Corners = Corners.Round },
                    _statusDot = new Box { Width = 12, Height = 12, Margin = new(31, 31, 0, 0), Corners = Corners.Round, Border = new(Colors.Paper, 2) },
                    new Column
                    {
                        Margin = new(52, 0, 0, 0), Anchor = Anchor.Left,
                        Children =
                        [
                            _nameText = new Label { Style = TextStyle.Head, MaxLines = 1, MaxSize = new(150, 24) },
                            _userStatusText = new Label { Style = TextStyle.Tiny },
                        ],
                    },
                ],
            },
            LanguageButton = new Button
            {
                Name = "Story language", Width = 40, Height = 28, Anchor = Anchor.TopRight, Margin = new(0, 16, 62, 0),
                Children =
                [
                    new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Blush, Corners = Corners.Round },
                    _languageButtonIconCode = new Label { Style = TextStyle.Tiny, Anchor = Anchor.Center },
                ],
            },
            new Container
            {
                Width = 50, Height = 50, Anchor = Anchor.TopRight, Margin = new(0, 5, 7, 0),
                Children =
                [
                    _playerProgress = new LevelRing { Width = Length.Fill, Height = Length.Fill },
                    new Box { Width = 42, Height = 42, Anchor = Anchor.Center, Color = Colors.Blush, Corners = Corners.Round },
                    new Icon(Icons.Profile) { Width = 28, Height = 28, Anchor = Anchor.Center, Color = Colors.InkOff },
                    _playerImage = new Image { Width = 42, Height = 42, Anchor = Anchor.Center, Fit = Fit.Cover, Corners = Corners.Round },
                    new Box
                    {
                        Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f, 0.6f)), Height = 22, MinSize = new(22, 22), Color = Colors.Gold, Corners = Corners.Round, Border = new(Colors.Paper, 2),
                        Children = [_playerLevel = new Label { Style = TextStyle.Tiny, Anchor = Anchor.Center, Margin = new(5, 0) }],
                    },
                ],
            },
            SympathyProgressBar = new SympathyProgressBarView { Margin = new(20, 71, 0, 0) },
        ];
    }

    public Button BackButton { get; }

    public Button AvatarGalleryButton { get; }

    public Button LanguageButton { get; }

    public SympathyProgressBarView SympathyProgressBar { get; }

    public void SetAvatar(Sprite? avatar) => _avatarImage.Sprite = avatar;

    public void SetName(string name) => _nameText.Text = name;

    public void SetLanguage(string code) => _languageButtonIconCode.Text = code;

    public void SetStatus(bool online)
    {
        _statusDot.Color = online ? Colors.Mint : Colors.Away;
        _userStatusText.Text = Localization.Get(online ? "loc_chat_online" : "loc_chat_offline");
        _userStatusText.Color = online ? Colors.MintText : Colors.InkSoft;
    }

    /// <param name="avatar">The player's own picture.</param>
    /// <param name="level">The player's level.</param>
    /// <param name="progress">The share of the level, 0 to 1.</param>
    public void SetPlayer(Sprite? avatar, int level, float progress)
    {
        _playerImage.Sprite = avatar;
        _playerLevel.Text = $"{level}";
        _playerProgress.Progress = progress;
    }
}
