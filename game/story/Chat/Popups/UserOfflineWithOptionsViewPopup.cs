using System.Numerics;

namespace Kestrune.Views.Popups;

/// <summary>The character is offline: write first for gifts, meet somebody else, or wait.</summary>
public sealed class UserOfflineWithOptionsViewPopup : AnimatedPopupView
{
    private const float AvatarSize = 120;

    private readonly Image _profileImage;
    private readonly Label _titleText;
    private readonly Label _skipDescriptionText;
    private readonly VioletButton _skipButton;
    private readonly WhiteButton _menuButton;
    private readonly RoundButton _closeButton = RoundButton.Cross();

    public UserOfflineWithOptionsViewPopup()
    {
        EscapeOnBackPressed = true;
        _closeButton.Anchor = Anchor.TopRight;
        _closeButton.Margin = new(0, 16, 16, 0);
        Children =
        [
            new PopupPaper
            {
                Anchor = Anchor.Center,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Padding = new(24, AvatarSize / 2 + 12, 24, 24), Spacing = 8, Align = Align.Center,
                        Children =
                        [
                            _titleText = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            _skipDescriptionText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Margin = new(0, 0, 0, 12) },
                            _skipButton = new VioletButton { Name = "Write first", Width = Length.Fill, Margin = new(0, 0, 0, 8) },
                            _menuButton = new WhiteButton { Name = "Meet others", Width = Length.Fill },
                        ],
                    },
                    new Box
                    {
                        Width = AvatarSize, Height = AvatarSize, Anchor = new(new Vector2(0.5f, 0), new Vector2(0.5f, 0.5f)), Color = Colors.Blush, Border = new(Colors.Paper, 5), Corners = Corners.Round, Shadow = Shadows.Floating,
                        Children = [_profileImage = new Image { Width = AvatarSize - 10, Height = AvatarSize - 10, Anchor = Anchor.Center, Fit = Fit.Cover, Corners = Corners.Round }],
                    },
                    _closeButton,
                ],
            },
        ];
        _skipButton.ClickEvent += () => SkipButtonTapEvent?.Invoke();
        _menuButton.ClickEvent += () => MenuButtonTapEvent?.Invoke();
        _closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }

    public event Action? CloseButtonTapEvent;

    public event Action? SkipButtonTapEvent;

    public event Action? MenuButtonTapEvent;

    public void SetTitleAndDescription(string name)
    {
        _titleText.Text = Localization.Get("loc_user_offline_title", name);
        _skipDescriptionText.Text = Localization.Get("loc_get_back_now", name);
        _skipButton.Text = Localization.Get("loc_user_offline_skip");
        _menuButton.Text = Localization.Get("loc_user_offline_cards");
    }

    /// <param name="price">In gifts.</param>
    /// <param name="experience">What it earns.</param>
    public void SetPrice(int price, int experience)
    {
        _skipButton.Price = $"{RichText.Sprite(nameof(Currency.Gifts))} {price}";
        _skipButton.Experience = experience > 0 ? $"{RichText.Sprite(nameof(Currency.Exp))} +{experience}" : "";
    }

    public void SetAvatar(Sprite? avatar) => _profileImage.Sprite = avatar;

    public void HideSkipButton() => _skipButton.Active = false;
}
