namespace Kestrune.Views.Popups;

/// <summary>A short notice or a question, from somebody whose face tells the mood.</summary>
public sealed class InfoMessageViewPopup : AnimatedPopupView
{
    private const float FaceSize = 149;
    private const float FaceOverPaper = 78;
    private const float TopWithTitle = 23;
    private const float TopWithoutTitle = 45;

    private readonly RoundButton _closeButton;
    private readonly RoseButton _continueButton;
    private readonly WhiteButton _cancellButton;
    private readonly Label _text;
    private readonly Label _titleText;
    private readonly Container _image;
    private readonly Picture _face;
    private readonly Column _verticalLayoutGroup;

    public event Action? ButtonTapEvent;

    public event Action? ButtonTapCloseEvent;

    public event Action? ButtonTapCancelEvent;

    public InfoMessageViewPopup()
    {
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 0, 0, 84),
                Children =
                [
                    _verticalLayoutGroup = new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 12,
                        Children =
                        [
                            _titleText = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            _text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            _continueButton = new RoseButton { Name = "Continue", Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                            _cancellButton = new WhiteButton
                            {
                                Name = "Cancel", Text = Localization.Get("loc_remove_data_confirm"), Width = Length.Fill, Active = false,
                            },
                        ],
                    },
                    new Box
                    {
                        Width = FaceSize + 12, Height = FaceSize + 12, Anchor = Anchor.Top, Margin = new(0, -FaceOverPaper, 0, 0),
                        Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
                        Children =
                        [
                            new Box
                            {
                                Width = FaceSize, Height = FaceSize, Anchor = Anchor.Center, Color = new(0xFF, 0xD3, 0xDE), Corners = Corners.Round,
                                Mask = Mask.Circle,
                                Children = [_face = new Picture { Width = FaceSize * 2.1f, Fit = Fit.Contain, Anchor = Anchor.Top, Margin = new(0, -6, 0, 0) }],
                            },
                            _image = new Box
                            {
                                Width = 54, Height = 54, Anchor = Anchor.BottomRight, Margin = new(0, 0, -14, 4), Color = Colors.Paper,
                                Corners = Corners.Round, Active = false,
                                Children =
                                [
                                    new Box
                                    {
                                        Width = 48, Height = 48, Anchor = Anchor.Center, Color = Colors.Ink, Corners = Corners.Round,
                                        Children = [new Icon(Icons.NoSignal) { Color = SKColors.White, Anchor = Anchor.Center }],
                                    },
                                ],
                            },
                        ],
                    },
                    _closeButton = RoundButton.Cross(),
                ],
            },
        ];

        _closeButton.Anchor = Anchor.TopRight;
        _closeButton.Margin = new(0, 17, 17, 0);
        SetTitle("");

        _continueButton.ClickEvent += () => ButtonTapEvent?.Invoke();
        _closeButton.ClickEvent += () => ButtonTapCloseEvent?.Invoke();
        _cancellButton.ClickEvent += () => ButtonTapCancelEvent?.Invoke();
    }

    /// <summary>Whose face it is, and the mood.</summary>
    public string Face
    {
        set => _face.SpriteId = value;
    }

    public void SetText(string text)
    {
        _text.Text = text;
        _text.Active = text.Length > 0;
    }

    public void SetTitle(string text)
    {
        _titleText.Text = text;
        _titleText.Active = text.Length > 0;
        var top = text.Length > 0 ? TopWithTitle : TopWithoutTitle;
        _verticalLayoutGroup.Padding = new(Sizes.PopupMargin, FaceSize - FaceOverPaper + top, Sizes.PopupMargin, Sizes.PopupMargin);
    }

    public void SetButton(string text) => _continueButton.Text = text;

    public void ShowCloseButton(bool state) => _closeButton.Active = state;

    public void ShowCancelButton(bool state) => _cancellButton.Active = state;

    public void ShowImage() => _image.Active = true;
}
