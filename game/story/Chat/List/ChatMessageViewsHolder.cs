using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>
/// One recycled item of the message list: a line of either side, a photo or a download. The rarer parts are created on first use.
/// </summary>
public sealed class ChatMessageViewsHolder : Column, IRow<BaseChatActionController>
{
    private const float Gap = 8;
    private const double ShineSeconds = 4;

    private static readonly Easing GrowthEasing = Easing.OutQuint;
    private static readonly Edges BubblePadding = new(14, 8.5f);
    private static readonly Edges TypingPadding = new(16, 13);

    /// <summary>How far a smile reaches beyond the corner of its bubble.</summary>
    private static readonly Vector2 SmileOverhang = new(18, 12);

    private readonly Row _left;
    private readonly Image _leftIconImage;
    private readonly Column _leftItem;
    private readonly BubblePaper _leftBubble;
    private readonly Label _textLeft;
    private readonly TypingDots _typingEffect;
    private readonly BubblePaper _rightBubble;
    private readonly Label _textRight;
    private readonly Shine _shiny;
    private SetVFXSizeInMessage? _vfxMessageGlare;
    private SmileView? _smileRight;
    private SmileView? _smileLeft;
    private SmileSelectorView? _smileSelector;
    private ChatPhotoView? _photo;
    private ChatDownloadView? _download;
    private Tween? _growth;

    public ChatMessageViewsHolder()
    {
        Align = Align.Start;
        Justify = Justify.End;
        Padding = new(0, Gap, 0, 0);
        Children =
        [
            _left = new Row
            {
                Margin = new(12, 0, 0, 0), Spacing = 8, Align = Align.End,
                Children =
                [
                    new Container
                    {
                        Width = Sizes.ChatAvatar, Height = Sizes.ChatAvatar,
                        Children = [_leftIconImage = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Corners = Corners.Round }],
                    },
                    _leftItem = new Column
                    {
                        Pivot = new(0, 1), Align = Align.Start, Spacing = Gap,
                        Children =
                        [
                            _leftBubble = new BubblePaper
                            {
                                Pivot = new(0, 1), MaxSize = new(maxWidth: Sizes.BubbleMaxWidth),
                                Children = [_textLeft = new Label { Style = TextStyle.Body, Margin = BubblePadding }, _typingEffect = new TypingDots { Margin = TypingPadding }],
                            },
                        ],
                    },
                ],
            },
            _rightBubble = new BubblePaper
            {
                Kind = BubbleKind.Yours, Pivot = new(1, 1), Anchor = Anchor.Right, Margin = new(0, 0, 12, 0), MaxSize = new(maxWidth: Sizes.BubbleMaxWidth),
                Children = [_textRight = new Label { Style = TextStyle.Body, Margin = BubblePadding }, _shiny = new Shine { Corners = BubblePaper.YourCorners }],
            },
        ];
    }

    /// <summary>The controller that is bound to this item, or null.</summary>
    public BaseChatActionController? Controller { get; private set; }

    /// <summary>On the player's line.</summary>
    public SmileView SmileRight => _smileRight ??= AddTo(_rightBubble, new SmileView { Anchor = Anchor.BottomLeft, Position = SmileOverhang * new Vector2(-1, 1) });

    /// <summary>On the character's line.</summary>
    public SmileView SmileLeft => _smileLeft ??= AddTo(_leftBubble, new SmileView { Anchor = Anchor.BottomRight, Position = SmileOverhang });

    /// <summary>Under the character's line.</summary>
    public SmileSelectorView SmileSelector => _smileSelector ??= AddTo(this, new SmileSelectorView { Margin = new(58, 16, 0, 0) });

    public ChatPhotoView Photo => _photo ??= AddTo(_leftItem, new ChatPhotoView());

    public ChatDownloadView Download
    {
        get
        {
            _download ??= AddTo(this, new ChatDownloadView());
            _download.Active = true;
            return _download;
        }
    }

    void IRow<BaseChatActionController>.Show(BaseChatActionController controller) => UpdateFromModel(controller);

    void IRow<BaseChatActionController>.Hide() => DeactivateView();

    /// <summary>Binds the controller, which draws its action into this item.</summary>
    public void UpdateFromModel(BaseChatActionController controller)
    {
        Controller = controller;
        ResetView();
        controller.UpdateView(this);

        // The list measures every item that it binds.
        controller.HasPendingVisualSizeChange = false;
    }

    public void DeactivateView()
    {
        Controller?.Deactivate();
        Controller = null;
    }

    /// <summary>The entrance of a new item: its bubble grows from the tail corner.</summary>
    public void Arrive()
    {
        GrowFrom(0);

        // A photo grows exactly as its item does: it is so high that it would cover the line above otherwise.
        if (_photo is { Active: true })
            Grow(_leftItem, Vector2.Zero, GrowthEasing);
        else
            Grow(_left.Active ? _leftItem : _rightBubble, new(0.2f), Easing.OutBack);
    }

    /// <summary>Animates from the given height to the one that the content needs, pushing the items above it up.</summary>
    /// <param name="content">The end of the item at which its content stays meanwhile.</param>
    public void GrowFrom(float height, Justify content = Justify.End)
    {
        _growth?.Stop();
        Justify = content;
        Height = Length.Fit;
        var full = SizeIn(new(Parent!.Size.X, float.PositiveInfinity), widthGiven: true, heightGiven: false).Y;
        Height = height;

        // No taps meanwhile: a purchase button could slide under the player's finger.
        Interactable = false;
        _growth = this.ValueTo(() => height, full, value => Height = value, Motion.Bubble).Ease(GrowthEasing).Then(ResetSize);
    }

    public void ShowTyping(Sprite? avatar, bool showAvatar, bool isLong)
    {
        ShowLeft(avatar, showAvatar);
        _leftBubble.Active = true;
        _typingEffect.IsLong = isLong;
        _typingEffect.Active = true;
    }

    public void ShowTheirLine(string text, Sprite? avatar, bool showAvatar)
    {
        var typed = _typingEffect.Active;
        var before = _leftBubble.Size;
        ShowLeft(avatar, showAvatar);
        _leftBubble.Active = true;
        _typingEffect.Active = false;
        _textLeft.Active = true;
        _textLeft.Text = text;
        if (!typed)
            return;

        // The bubble grows from the size it had with the typing dots.
        var after = _leftBubble.PreferredSize(new(Sizes.BubbleMaxWidth, float.PositiveInfinity));
        Grow(_leftBubble, before / after, Easing.OutBack);
        _textLeft.Alpha = 0;
        _textLeft.FadeTo(1, Motion.Bubble);
    }

    public Tween ScaleLeftBubble(double seconds) => _leftBubble.ScaleTo(1, seconds);

    public void ShowYourLine(string text, BubbleKind bubble, bool glows)
    {
        _rightBubble.Active = true;
        _rightBubble.Kind = bubble;
        _textRight.Color = _rightBubble.TextColor;
        _textRight.Text = text;
        if (!glows)
            return;

        _shiny.PlayEvery(ShineSeconds);
        if (_vfxMessageGlare is null)
        {
            // Behind the text, which would be hard to read through the sparkles.
            _rightBubble.Add(_vfxMessageGlare = new(), at: 0);
        }

        _vfxMessageGlare.Play();
    }

    public void ShowPhoto(Sprite? avatar, bool showAvatar)
    {
        ShowLeft(avatar, showAvatar);
        Photo.Active = true;
    }

    /// <param name="text">Shown in a bubble above the photo; null hides the bubble.</param>
    public void ShowCaption(string? text)
    {
        _leftBubble.Active = _textLeft.Active = text is not null;
        SetLeftKind(BubbleKind.Caption);
        _textLeft.Text = text ?? "";
    }

    public void ShowAvatar(bool show) => _leftIconImage.Active = show;

    public void PunchAvatar() => _leftIconImage.PunchScale(0.2f, seconds: 1, swings: 1);

    /// <summary>Clears everything that the previous controller drew.</summary>
    private void ResetView()
    {
        _growth?.Stop();
        ResetSize();
        _left.Active = false;
        _leftBubble.Active = false;
        SetLeftKind(BubbleKind.Theirs);
        _textLeft.Active = false;
        _textLeft.Alpha = 1;
        _typingEffect.Active = false;
        _rightBubble.Active = false;
        _shiny.Stop();
        _vfxMessageGlare?.Clear();
        _leftItem.Scale = _leftBubble.Scale = _rightBubble.Scale = Vector2.One;
        _smileRight?.Hide();
        _smileLeft?.Hide();
        _smileSelector?.HidePanel();
        _download?.Active = false;
        if (_photo is null)
            return;

        _photo.Active = false;
        _photo.Picture = null;
        _photo.ShowOpen(null);
    }

    private void SetLeftKind(BubbleKind kind)
    {
        _leftBubble.Kind = kind;
        _textLeft.Color = _leftBubble.TextColor;
    }

    private void ResetSize()
    {
        Height = Length.Fit;
        Interactable = true;
    }

    private void ShowLeft(Sprite? avatar, bool showAvatar)
    {
        _left.Active = true;
        _leftIconImage.Sprite = avatar;
        _leftIconImage.Active = showAvatar;
    }

    private static void Grow(Node bubble, Vector2 from, Easing easing)
    {
        bubble.Scale = from;
        bubble.ScaleTo(1, Motion.Bubble).Ease(easing);
    }

    private static T AddTo<T>(Container parent, T node) where T : Node
    {
        parent.Add(node);
        return node;
    }
}
