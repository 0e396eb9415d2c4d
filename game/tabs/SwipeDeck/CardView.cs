namespace Kestrune.Views;

/// <summary>One card of the swipe deck. It reports drags and tilts with its position; the deck moves it.</summary>
public sealed partial class CardView : Container, IDraggable
{
    internal const float Corner = 28;

    /// <summary>The share of a flight during which the card fades out.</summary>
    private const float FadeShare = 0.2f;

    private readonly CardSwipeParams _settings;
    private readonly CardPortrait _portrait;
    private readonly CardFace _face;
    private readonly CardStamp _like;
    private readonly CardStamp _dislike;
    private ProfileData _profile = new();
    private Tween? _slide;
    private Tween? _growth;

    public event Action<Drag>? BeginCardDragEvent;

    public event Action<Drag>? CardDragEvent;

    /// <summary>The first argument is the card's position in percent of half its width; right is positive.</summary>
    public event Action<int, ProfileData>? CardReleaseEvent;

    public event Action<ProfileData>? InfoButtonTapEvent;

    private CardView(CardSwipeParams settings, CardPortrait portrait)
    {
        (_settings, _portrait) = (settings, portrait);
        Width = Height = Length.Fill;
        Children =
        [
            Shadow = new CardShadow(),
            _face = new CardFace(portrait),
            _like = new CardStamp(Icons.Heart, Localization.Get("loc_cards_like"), Colors.Rose) { Anchor = Anchor.BottomLeft, Rotation = -12 },
            _dislike = new CardStamp(Icons.Close, Localization.Get("loc_cards_pass"), Colors.Ink) { Anchor = Anchor.BottomRight, Rotation = 12 },
        ];
        _face.InfoButton.ClickEvent += OnInfoButtonTapEvent;
    }

    /// <summary>Deepens as the card is lifted off the deck.</summary>
    public Node Shadow { get; }

    /// <summary>From -1, a whole width to the left, to 1.</summary>
    public float Tilt => Size.X > 0 ? Math.Clamp(Position.X / Size.X, -1, 1) : 0;

    public ProfileData GetProfile() => _profile;

    /// <summary>Fills the card and puts it straight in the middle.</summary>
    public void UpdateProfile(ProfileData profile)
    {
        _profile = profile;
        _face.Show(profile);
        Position = Vector2.Zero;
        Alpha = 1;
        UpdateAngle();
    }

    /// <summary>Replaces the portrait until the card is filled again.</summary>
    public void SetImageSprite(Sprite sprite) => _portrait.SetImageSprite(sprite);

    public void UpdateAngle()
    {
        var gain = _settings.Multiplier * Tilt;
        Rotation = _settings.MaxAngle * Tilt;
        SetLikeImageAlpha(gain);
        SetDislikeImageAlpha(-gain);
        Shadow.Alpha = Math.Abs(gain);
    }

    public void SetLikeImageAlpha(float alpha) => _like.Alpha = alpha;

    public void SetDislikeImageAlpha(float alpha) => _dislike.Alpha = alpha;

    /// <summary>Replaces a running slide.</summary>
    public Tween SlideTo(float x, double seconds, bool fadesOut = false)
    {
        _slide?.Stop();
        var start = Position.X;
        _slide = this.ValueTo(static () => 0, 1, share =>
        {
            Position = new(float.Lerp(start, x, share), 0);
            Alpha = fadesOut ? (1 - share) / FadeShare : 1;
            UpdateAngle();
        }, seconds);
        return fadesOut ? _slide.Ease(Easing.Linear) : _slide;
    }

    public void GrowToFullSize() => _growth = this.ScaleTo(1, Math.Abs(1 - Scale.X) / _settings.MainCardScaleToMaxSpeed);

    public void StopMoving()
    {
        _slide?.Stop();
        _growth?.Stop();
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag)
    {
        OnBeginCardDragEvent(drag);
        return true;
    }

    void IDraggable.OnDrag(Drag drag) => OnCardDragEvent(drag);

    /// <summary>A touch that the system has cancelled is no choice.</summary>
    void IDraggable.OnDragEnd(Drag drag) => OnCardReleaseEvent(drag.Cancelled ? 0 : (int)(Position.X / (Size.X / 2) * 100));

    private void OnBeginCardDragEvent(Drag drag) => BeginCardDragEvent?.Invoke(drag);

    private void OnCardDragEvent(Drag drag) => CardDragEvent?.Invoke(drag);

    private void OnCardReleaseEvent(int percent) => CardReleaseEvent?.Invoke(percent, _profile);

    private void OnInfoButtonTapEvent() => InfoButtonTapEvent?.Invoke(_profile);
}
