/*
 * Builds the card's layout once in the constructor and keeps references to the parts that change
 * with the character. Init fills in the texts, the status badge and the button row, and SetAvatar
 * supplies the portrait separately, because it is loaded on its own. Clicks are passed on as
 * events, so the card itself decides nothing about likes, the gallery or closing.
 */
namespace Kestrune.Views.Popups;

/// <summary>A character's portrait above a sheet with name, status and description. Only the menu offers like, pass and gallery.</summary>
public sealed class ExtendedMatchViewPopup : BasePopupView
{
    /// <summary>
    /// Width and height of the pass and gallery buttons; the like button takes the remaining width
    /// instead.
    /// </summary>
    private const float RoundSize = 56;

    private readonly Image _avatar;
    private readonly Label _name;
    private readonly Box _status;
    private readonly Label _statusText;
    private readonly Label _description;
    private readonly Row _buttons;

    public event Action? GalleryButtonTapEvent;

    public event Action? BackButtonTapEvent;

    public event Action? LikeButtonTapEvent;

    public event Action? DislikeButtonTapEvent;

    public ExtendedMatchViewPopup()
    {
        CanvasGroup = this;
        FadesAway = true;
        // The buttons are kept in locals because they are placed in the tree below and get their
        // click handlers after it.
        var back = new RoundButton(Icons.Back) { Name = "Back", Margin = 12 };
        var dislike = new RoundButton(Icons.Close) { Name = "Pass", Width = RoundSize, Height = RoundSize, Color = Colors.Blush, IconColor = Colors.InkSoft };
        var gallery = new RoundButton(Icons.Gallery) { Name = "Gallery", Width = RoundSize, Height = RoundSize, Color = Colors.Blush, IconColor = Colors.Rose };
        var like = new RoseButton { Text = Localization.Get("loc_extended_profile_like"), Icon = Icons.Heart, Width = Length.Fill };
        // The portrait's negative margin equals the sheet's corner radius, so the picture reaches
        // behind the rounded corners instead of leaving the page background visible there. Keep
        // both on Sizes.PopupCorner. The back button sits in its own safe area outside the column,
        // so it is not part of the button row that Init can hide.
        Children =
        [
            new PageBackground(),
            new Column
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    _avatar = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.2f), Margin = new(0, 0, 0, -Sizes.PopupCorner) },
                    new Box
                    {
                        Width = Length.Fill, Color = Colors.Paper, Corners = new(Sizes.PopupCorner, Sizes.PopupCorner, 0, 0),
                        Children =
                        [
                            new Column
                            {
                                Width = Length.Fill, Spacing = 10, Padding = new(Sizes.PopupMargin, 20, Sizes.PopupMargin, 28),
                                Children =
                                [
                                    new Row
                                    {
                                        // The name fills the width that the status badge leaves
                                        // and is held to one line, so a long name cannot push the
                                        // sheet higher.
                                        Width = Length.Fill, Align = Align.Center, Spacing = 8,
                                        Children =
                                        [
                                            _name = new Label { Style = TextStyle.Hero, Width = Length.Fill, MaxLines = 1 },
                                            _status = new Box { Corners = Corners.Round, Children = [_statusText = new Label { Style = TextStyle.Small, Margin = new(12, 7), MaxLines = 1 }] },
                                        ],
                                    },
                                    _description = new Label { Style = TextStyle.Body, Width = Length.Fill },
                                    _buttons = new Row { Width = Length.Fill, Spacing = 12, Margin = new(0, 18, 0, 0), Children = [dislike, gallery, like] },
                                ],
                            },
                        ],
                    },
                ],
            },
            new SafeArea { Children = [back] },
        ];
        back.ClickEvent += OnBackButtonTapEvent;
        gallery.ClickEvent += OnGalleryButtonTapEvent;
        like.ClickEvent += OnLikeButtonTapEvent;
        dislike.ClickEvent += OnDislikeButtonTapEvent;
    }

    /// <summary>
    /// Expects name and description already localized, since both are shown as given; only the
    /// status text is looked up here.
    /// </summary>
    public void Init(string name, string description, bool online, GameScenes scene)
    {
        _name.Text = name;
        _description.Text = description;
        _status.Color = online ? Colors.MintTint : Colors.Off;
        _statusText.Color = online ? Colors.MintText : Colors.InkSoft;
        // The flag picks both the sprite and the text key: true gives the "online" sprite with
        // loc_chat_online, false the "offline" sprite with loc_chat_offline.
        _statusText.Text = $"{RichText.Sprite(online ? "online" : "offline")} {Localization.Get(online ? "loc_chat_online" : "loc_chat_offline")}";
        // Hides pass, gallery and like together for any scene but the menu. The back button stays,
        // so the card can still be closed.
        _buttons.Active = scene == GameScenes.Menu;
    }

    /// <summary>
    /// Can be called after Init, as it touches nothing but the portrait.
    /// </summary>
    public void SetAvatar(Sprite? sprite) => _avatar.Sprite = sprite;

    private void OnGalleryButtonTapEvent() => GalleryButtonTapEvent?.Invoke();

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnLikeButtonTapEvent() => LikeButtonTapEvent?.Invoke();

    private void OnDislikeButtonTapEvent() => DislikeButtonTapEvent?.Invoke();
}
