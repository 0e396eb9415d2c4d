/*
 * Builds the whole header once in its constructor; after that only the contents of its nodes
 * change. The buttons, pictures and sympathy bar are exposed so that an owner can attach handlers
 * and pass values, as no tap is handled here. The name, language code and online status go through
 * setters instead, and their labels get no text before the first call.
 */
namespace Kestrune.Views;

/// <summary>The chat's header: the character, the story language, the player's level and the sympathy bar.</summary>
internal sealed class ChatHeader : Box
{
    private readonly Label _nameText;
    private readonly Label _userStatusText;
    private readonly Label _languageButtonIconCode;

    public ChatHeader()
    {
        Width = Length.Fill;
        // Must also hold the sympathy bar, which starts 71 down and is 10 high: a 38-high heart
        // centred on it reaches 71 + 5 + 19 = 95.
        Height = Sizes.ChatHeader;
        Color = Colors.Paper;
        Shadow = Shadows.Card;
        Solid = true;
        // The get-only properties are assigned inside this list, which works only in the
        // constructor.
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
                    ProfileImage = new Avatar(Sizes.Touch),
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
                Name = "Story language", Width = Sizes.Touch, Height = Sizes.Touch, Anchor = Anchor.TopRight, Margin = new(0, 8, 60, 0),
                Children =
                [
                    new Box { Width = 40, Height = 28, Anchor = Anchor.Center, Color = Colors.Blush, Corners = Corners.Round },
                    _languageButtonIconCode = new Label { Style = TextStyle.Tiny, Anchor = Anchor.Center },
                ],
            },
            PlayerAvatarView = new PlayerAvatarView(50) { Anchor = Anchor.TopRight, Margin = new(0, 5, 7, 0) },
            SympathyProgressBar = new SympathyProgressBarView { Margin = new(20, 71, 0, 0) },
        ];
    }

    public Button BackButton { get; }

    public Button AvatarGalleryButton { get; }

    public Button LanguageButton { get; }

    public SympathyProgressBarView SympathyProgressBar { get; }

    public PlayerAvatarView PlayerAvatarView { get; }

    public Avatar ProfileImage { get; }

    public void SetName(string name) => _nameText.Text = name;

    public void SetLanguage(string code) => _languageButtonIconCode.Text = code;

    /// <summary>
    /// Picture, text and colour change together so that they cannot disagree. The text is looked up
    /// once per call.
    /// </summary>
    public void SetStatus(bool online)
    {
        ProfileImage.Online = online;
        _userStatusText.Text = Localization.Get(online ? "loc_chat_online" : "loc_chat_offline");
        _userStatusText.Color = online ? Colors.MintText : Colors.InkSoft;
    }
}
