namespace Kestrune.Views;

/// <summary>One person on a date: a body that breathes, a face for each mood, an entrance and an exit.</summary>
public sealed class DateCharacterView : Container
{
    private const double FadeSeconds = 0.5;
    private const double SlideSeconds = 1;
    private const double BreathSeconds = 1.9;
    private const float BreathScale = 1.009f;
    private const float SpeakerScale = 1.05f;
    private const float SilentBrightness = 0.78f;

    /// <summary>Two people stand a little further back, each this share of the screen's width from the middle.</summary>
    private const float PairOffset = 0.235f;
    private const float PairScale = 0.86f;

    private static readonly Vector2 Feet = new(0.5f, 1);

    // Each layer has one animation, so that they do not conflict: this node moves to its spot, the group slides in, the figure breathes.
    private readonly Container _datePersonCanvasGroup;
    private readonly Container _figure;

    // Cached on its own, so that a change of mood renders no more than the faces.
    private readonly Image _datePersonImage = new() { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Contain, CacheAsPicture = true };
    private readonly FaceLayer _previousHeadImage = new();
    private readonly FaceLayer _datePersonHeadImage = new();
    private readonly FaceLayer _lookImage = new();
    private string _look = DateCharacter.PlainLook;
    private float _width;
    private Task _lastChange = Task.CompletedTask;
    private Tween? _charTween;
    private Tween? _moodTween;
    private Tween? _spotTween;
    private Tween? _speakerTween;

    public DateCharacterView()
    {
        Anchor = Anchor.Bottom;
        Pivot = Feet;
        TakesTaps = false;
        Children =
        [
            _datePersonCanvasGroup = new Container
            {
                Width = Length.Fill, Height = Length.Fill, Pivot = Feet,
                Children =
                [
                    _figure = new Container
                    {
                        Width = Length.Fill, Height = Length.Fill, Pivot = Feet, CacheAsPicture = true,
                        Children = [_datePersonImage, _previousHeadImage, _datePersonHeadImage, _lookImage],
                    },
                ],
            },
        ];
    }

    /// <summary>The character has begun to enter or to leave.</summary>
    public event Action? PresenceChangedEvent;

    public event Action? PictureMissingEvent;

    /// <summary>The person number: 0, or 1 for the second partner.</summary>
    public int CharId { get; set; }

    /// <summary>Multiplied with the colours of the whole person.</summary>
    public SKColor Light
    {
        get;
        set
        {
            field = value;
            _datePersonImage.Tint = _previousHeadImage.Tint = _datePersonHeadImage.Tint = _lookImage.Tint = value;
        }
    } = SKColors.White;

    /// <summary>From the start of an entrance to the start of an exit.</summary>
    public bool IsPresent { get; private set; }

    /// <param name="width">Of the screen: the distance of a slide.</param>
    public void Init(float width)
    {
        _width = width;
        _datePersonCanvasGroup.Alpha = 0;
    }

    /// <summary>Actions take effect in the order of the calls, whichever picture loads first.</summary>
    public Task SetCharacter(AssetBundleManager loader, DateCharacter character)
    {
        // The resume record holds only the latest action, so that one names the look, too.
        character.Look = _look = character.Look ?? _look;
        return _lastChange = Change(_lastChange, loader, character);
    }

    public void ApplyCharacterAction(string action)
    {
        var group = _datePersonCanvasGroup;
        switch (action)
        {
            case "show" or "show_left" or "show_right":
                Active = true;
                SetPresent(true);
                group.Position = new(SideOf(action), 0);
                var entrance = this.Sequence().Then(group.FadeTo(1, FadeSeconds));
                _charTween = (action == "show" ? entrance : entrance.With(group.MoveXTo(0, SlideSeconds))).Play();
                break;
            case "hide":
                SetPresent(false);
                _charTween = group.FadeTo(0, FadeSeconds);
                break;
            case "hide_left" or "hide_right":
                Leave(group.MoveXTo(SideOf(action), SlideSeconds));
                break;
        }
    }

    /// <param name="side">-1 for the left of two, 1 for the right, 0 for a single character. A visible character walks there.</param>
    public void TakeSpot(int side)
    {
        var (position, scale) = (new Vector2(side * PairOffset * _width, 0), new Vector2(side == 0 ? 1 : PairScale));
        _spotTween?.Stop();
        if (_datePersonCanvasGroup.Alpha == 0)
            (Position, Scale) = (position, scale);
        else
            _spotTween = this.Sequence().Then(this.MoveTo(position, SlideSeconds)).With(this.ScaleTo(scale, SlideSeconds)).Play();
    }

    /// <param name="isSpeaking">Comes a little closer.</param>
    /// <param name="isSilent">Is dimmed, while the other one of a pair speaks.</param>
    public void Highlight(bool isSpeaking, bool isSilent)
    {
        _figure.Brightness = isSilent ? SilentBrightness : 1;
        _speakerTween?.Stop();
        _speakerTween = _datePersonCanvasGroup.ScaleTo(isSpeaking ? SpeakerScale : 1, Motion.Bubble);
    }

    // Two people must not breathe in step.
    protected override void OnStart() => _figure
        .ScaleTo(new Vector2(1, BreathScale), BreathSeconds + Stage!.Random.NextDouble() / 2).Ease(Easing.InOutSine).Repeat(thereAndBack: true);

    private float SideOf(string action) =>
        action.EndsWith("_left", StringComparison.Ordinal) ? -_width : action.EndsWith("_right", StringComparison.Ordinal) ? _width : 0;

    private async Task Change(Task previous, AssetBundleManager loader, DateCharacter character)
    {
        await Task.WhenAny(previous);
        _charTween?.Finish();
        if (character.ImageId.Length == 0)
        {
            Leave(_datePersonCanvasGroup.FadeTo(0, SlideSeconds));
            return;
        }

        if (!string.IsNullOrWhiteSpace(character.PersonId))
            CharId = character.PersonNumber;

        // A look has a body of its own, and what lies over the face.
        var look = character.Look is { } named and not DateCharacter.PlainLook ? named : null;
        var loads = await Task.WhenAll(Load(look ?? "body"), Load(character.EmojiId), Load(look is null ? "" : look + "_over"));
        if (Disposed)
            return;

        var (body, head) = (loads[0], loads[1]);
        if (body is null)
            PictureMissingEvent?.Invoke();
        _datePersonImage.Sprite = body;
        _lookImage.Sprite = loads[2];
        ShowHead(body is null ? null : head);
        ApplyCharacterAction(character.CharacterAction);

        Task<Sprite?> Load(string part) =>
            part.Length == 0 ? Task.FromResult<Sprite?>(null) : loader.GetSprite($"{character.ImageId}_atlas[{character.ImageId}_{part}]");
    }

    private void ShowHead(Sprite? head)
    {
        if (head == _datePersonHeadImage.Sprite)
            return;

        _moodTween?.Finish();
        var previous = _datePersonHeadImage.Sprite;
        _datePersonHeadImage.Sprite = head;
        if (head is null || !IsPresent)
            return;

        _previousHeadImage.Sprite = previous;
        _datePersonHeadImage.Alpha = 0;
        _moodTween = _datePersonHeadImage.FadeTo(1, Motion.Mood).Then(() => _previousHeadImage.Sprite = null);
    }

    private void Leave(Tween exit)
    {
        SetPresent(false);
        _charTween = exit.Then(() =>
        {
            _datePersonCanvasGroup.Alpha = 0;
            Active = false;
        });
    }

    private void SetPresent(bool isPresent)
    {
        IsPresent = isPresent;
        PresenceChangedEvent?.Invoke();
    }
}
