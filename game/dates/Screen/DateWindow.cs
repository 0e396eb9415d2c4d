namespace Kestrune.Views;

/// <summary>The base of all date screens: background, narration, speech, answers, and the skip and back buttons.</summary>
public abstract class DateWindow : Container
{
    private const float SkipBottom = 43;
    private const float BannerGap = 8;
    private const float StripGap = 12;
    private const float NarrationTop = 68;
    private const float NoticeGap = 8;

    private static readonly SKColor OtherPersonTint = new(232, 184, 173);

    private readonly Box _narrationNode;
    private readonly Label _narrationText;
    private readonly Container _speech;
    private readonly DateSpeechBubble _user1SpeechNode = new(isPlayers: false);
    private readonly DateSpeechBubble _user2SpeechNode = new(isPlayers: true);
    private readonly RoundButton _skipButton;
    private readonly Box _missingPictureNote;
    private readonly Label _missingPictureText;
    private Tween? _appearance;
    private Tween? _narrationSlide;

    protected DateWindow()
    {
        Name = GetType().Name;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;

        var backButton = new RoundButton(Icons.Back) { Name = "Back", Margin = new(12, Sizes.HeaderTop, 0, 0) };
        Children =
        [
            Background,
            Scenery,
            SkipArea,
            ChatElements = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    _narrationNode = new Box
                    {
                        Active = false, TakesTaps = false, Width = Length.Fill, Margin = new(24, NarrationTop, 24, 0),
                        Color = Colors.Night.WithAlpha(0xD9), Corners = Sizes.CardCorner,
                        Children =
                        [
                            _narrationText = new Label
                            {
                                Style = TextStyle.Body.In(SKColors.White), Width = Length.Fill, Margin = new(18, 12), TextAlign = TextAlign.Center,
                            },
                        ],
                    },
                    _speech = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false, Children = [_user1SpeechNode, _user2SpeechNode] },
                    _skipButton = new RoundButton(Icons.Forward) { Name = "Skip", Anchor = Anchor.BottomRight, IconColor = Colors.Rose, Active = false, IsDefault = true },
                    InputView = new ChatInputView(static () => new DateInputVariantView()) { Anchor = Anchor.Bottom },
                ],
            },
            _missingPictureNote = new Box
            {
                Active = false, TakesTaps = false, Width = Length.Fill, Height = Sizes.Touch, Margin = new(64, Sizes.HeaderTop, 64, 0),
                Color = Colors.Paper, Corners = Corners.Round,
                Children =
                [
                    _missingPictureText = new Label
                    {
                        Style = TextStyle.Tiny, Anchor = Anchor.Center, TextAlign = TextAlign.Center, Margin = new(16, 0), MaxLines = 2,
                    },
                ],
            },
            backButton,
        ];

        ShowBanner(height: 0);
        SkipArea.ClickEvent += OnSkipTapEvent;
        _skipButton.ClickEvent += OnSkipTapEvent;
        backButton.ClickEvent += OnBackTapEvent;
    }

    /// <summary>The skip button, or a tap anywhere that is no button.</summary>
    public event Action? SkipTapEvent;

    public event Action? BackTapEvent;

    public ChatInputView InputView { get; }

    public DateBackgroundView Background { get; } = new();

    /// <summary>The narration or speech that waits for a tap, if any.</summary>
    public string? Line => _narrationNode.Active ? _narrationText.Text
        : _user1SpeechNode.Active ? _user1SpeechNode.Text
        : _user2SpeechNode.Active ? _user2SpeechNode.Text
        : null;

    /// <summary>The layer of the characters, between the background and the texts.</summary>
    protected Container Scenery { get; } = new() { Width = Length.Fill, Height = Length.Fill };

    protected Button SkipArea { get; } = new() { Name = "Go on", Width = Length.Fill, Height = Length.Fill, PressedScale = 1 };

    /// <summary>Narration, speech, the skip button and the answers.</summary>
    protected Container ChatElements { get; }

    public static (BubbleKind Bubble, bool Shines) GetBackImage(MessageBackground background) => ChatVariantResources.PlayerBubble(background);

    public void SetMessageBackground(BubbleKind bubble, bool shines) => _user2SpeechNode.SetPaper(bubble, shines);

    /// <summary>Keeps everything that can be tapped or read clear of an advert at the bottom.</summary>
    /// <param name="height">0 while none is shown.</param>
    public void ShowBanner(int height)
    {
        var bottom = height > 0 ? height + BannerGap : SkipBottom;
        _skipButton.Margin = new(0, 0, 14, bottom);

        // Answers stand above the skip button, too. A player who taps it for line after line would otherwise hit one unread.
        var strip = bottom + Sizes.Touch + StripGap;
        _speech.Margin = new(0, 0, 0, strip);
        InputView.Margin = new(Sizes.PageMargin, 0, Sizes.PageMargin, strip);
    }

    public void HideTextElements()
    {
        HideLine();
        _skipButton.Active = false;
    }

    public void HideNarration() => _narrationNode.Active = false;

    public void ShowNarration(string text)
    {
        _narrationText.Text = text;
        ShowText(_narrationNode, speaker: null);
    }

    /// <summary>The player's line.</summary>
    public void ShowSpeechRight(string text)
    {
        _user2SpeechNode.Text = text;
        ShowText(_user2SpeechNode, speaker: null);
    }

    /// <summary>The character's line.</summary>
    public void ShowSpeechLeft(string text) => ShowTheirLine(text, SKColors.White, speaker: 0);

    /// <summary>A second person's line.</summary>
    public void ShowSpeechLeft2(string text) => ShowTheirLine(text, OtherPersonTint, speaker: 1);

    public void ShowLeftName(string name) => _user1SpeechNode.Speaker = name;

    public void ShowRightName(string name) => _user2SpeechNode.Speaker = name;

    public void SetBackAlign(ImageAlign align) => Background.SetBackAlign(align);

    public void SetAlignWithTransition(ImageAlign imageAlign) => Background.SetAlignWithTransition(imageAlign);

    /// <summary>A note beside the back button. The date itself goes on without the picture.</summary>
    public void ShowMissingPicture(bool show = true)
    {
        _missingPictureText.Text = show ? Localization.Get("loc_date_picture_missing") : "";
        _missingPictureNote.Active = show;
    }

    /// <param name="edge">The lower edge of a notice at the top of the screen; 0 when there is none.</param>
    public void KeepNarrationBelow(float edge)
    {
        var drop = Math.Max(0, edge + NoticeGap - NarrationTop);
        _narrationSlide?.Stop();
        if (Active)
            _narrationSlide = this.ValueTo(() => _narrationNode.Position.Y, drop, y => _narrationNode.Position = new(0, y), Motion.Bubble);
        else
            _narrationNode.Position = new(0, drop);
    }

    /// <param name="right">The width that buttons take at the right edge; null when there are none.</param>
    protected void KeepNarrationClear(float? right) => _narrationNode.Margin = _narrationNode.Margin with { Right = right ?? _narrationNode.Margin.Left };

    protected virtual void OnSkipTapEvent() => SkipTapEvent?.Invoke();

    protected virtual void OnBackTapEvent() => BackTapEvent?.Invoke();

    /// <param name="speaker">The person number of the character who speaks; null for the player and the narrator.</param>
    protected virtual void OnLineShown(int? speaker)
    {
    }

    /// <summary>Whether this character stands to the right of another.</summary>
    protected virtual bool IsAtRight(int speaker) => false;

    private void ShowTheirLine(string text, SKColor tint, int speaker)
    {
        _user1SpeechNode.IsAtRight = IsAtRight(speaker);
        _user1SpeechNode.Text = text;
        _user1SpeechNode.Tint = tint;
        ShowText(_user1SpeechNode, speaker);
    }

    private void HideLine()
    {
        _appearance?.Stop();
        _narrationNode.Active = _user1SpeechNode.Active = _user2SpeechNode.Active = false;
    }

    private void ShowText(Node panel, int? speaker)
    {
        // The skip button stays from line to line, so that quick taps on it are heard.
        HideLine();
        panel.Active = _skipButton.Active = true;
        panel.Scale = Vector2.Zero;
        _appearance = panel.ScaleTo(1, Motion.Bubble).Ease(Easing.OutBack);
        OnLineShown(speaker);
    }
}
