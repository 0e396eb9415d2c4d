namespace Kestrune.Views;

/// <summary>The place of a date: a picture wider than the screen that glides sideways and cross-fades through black.</summary>
public sealed class DateBackgroundView : Box
{
    private const double FadeSeconds = 0.5;
    private const double GlideSeconds = 1;

    /// <summary>Even a narrow picture is shown this much wider than the screen, so that there is room to glide.</summary>
    private const float LeastOverhang = 1.15f;

    private readonly Box _fallback;
    private readonly Image _backgroundImage;
    private readonly Box _cover;
    private string? _backId;
    private float _scroll = 0.5f;
    private int _requests;
    private Tween? _setBackgroundTween;
    private Tween? _glide;

    public DateBackgroundView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Color = SKColors.Black;
        Children =
        [
            _fallback = new Box { Width = Length.Fill, Height = Length.Fill, Gradient = Gradients.NewChapter, CacheAsPicture = true, Active = false },
            _backgroundImage = new Image { Fit = Fit.Stretch, Anchor = Anchor.Center },
            _cover = new Box { Width = Length.Fill, Height = Length.Fill, Color = SKColors.Black },
        ];
    }

    public event Action? PictureChangedEvent;

    /// <summary>Null while a plain gradient, or nothing, is shown.</summary>
    public Sprite? Picture => _backgroundImage.Sprite;

    /// <summary>Awaits a picture's load. False when another one was requested meanwhile, or the screen has closed.</summary>
    public async Task<bool> IsNewest(Task load)
    {
        var request = ++_requests;
        await load;
        return request == _requests && !Disposed;
    }

    /// <summary>The picture that is shown already glides to its new alignment; another one cross-fades.</summary>
    /// <param name="sprite">Null shows a plain gradient.</param>
    public void Show(Sprite? sprite, string imageId, ImageAlign align)
    {
        if (imageId != _backId)
        {
            CrossFade(sprite, imageId, align);
            return;
        }

        _setBackgroundTween?.Stop();
        SetSprite(sprite);
        SetAlignWithTransition(align);
        _setBackgroundTween = FadeCover(0, FadeSeconds);
    }

    /// <param name="atMidpoint">Runs while the screen is black, just before the picture changes.</param>
    public void CrossFade(Sprite? sprite, string imageId, ImageAlign align, Action? atMidpoint = null)
    {
        _setBackgroundTween?.Stop();
        _backId = imageId;

        // A date opens on black: there is nothing to fade out.
        _setBackgroundTween = this.Sequence()
            .Then(FadeCover(1, _cover.Color.Alpha == byte.MaxValue ? 0 : FadeSeconds))
            .Do(() =>
            {
                atMidpoint?.Invoke();
                SetSprite(sprite);
                SetBackAlign(align);
            })
            .Then(FadeCover(0, FadeSeconds))
            .Play();
    }

    public void SetBackAlign(ImageAlign align)
    {
        _glide?.Stop();
        Scroll(align.Position());
    }

    public void SetAlignWithTransition(ImageAlign imageAlign)
    {
        _glide?.Stop();
        _glide = this.ValueTo(() => _scroll, imageAlign.Position(), Scroll, GlideSeconds);
    }

    public void FadeToBlack(double seconds)
    {
        _setBackgroundTween?.Stop();
        _setBackgroundTween = FadeCover(1, seconds);
    }

    /// <summary>Black and without a picture, as before the first date. Loads that are still running are ignored.</summary>
    public void Reset()
    {
        _setBackgroundTween?.Stop();
        _requests++;
        _backId = null;
        _backgroundImage.Sprite = null;
        _fallback.Active = false;
        _cover.Color = SKColors.Black;
    }

    protected override void OnResize() => FitPicture();

    // By colour, not by Alpha: a translucent colour needs no offscreen layer.
    private Tween FadeCover(float alpha, double seconds) => _cover.ValueTo(
        () => _cover.Color.Alpha / 255f, alpha, value => _cover.Color = SKColors.Black.Fade(value), seconds);

    private void SetSprite(Sprite? sprite)
    {
        _backgroundImage.Sprite = sprite;
        _fallback.Active = sprite is null;
        FitPicture();
        PictureChangedEvent?.Invoke();
    }

    private void FitPicture()
    {
        if (_backgroundImage.Sprite is not { } sprite)
            return;

        var size = sprite.Size * Math.Max(Size.X * LeastOverhang / sprite.Size.X, Size.Y / sprite.Size.Y);
        _backgroundImage.Width = size.X;
        _backgroundImage.Height = size.Y;
        Scroll(_scroll);
    }

    private void Scroll(float scroll)
    {
        _scroll = scroll;
        _backgroundImage.Position = new((0.5f - scroll) * (_backgroundImage.Width.Value - Size.X), 0);
    }
}
