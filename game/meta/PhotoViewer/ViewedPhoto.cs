/*
 * Stacks four layers of equal size: the photo, its blur, the scratch layer and a white flash. The
 * scratching calls build on each other: Cover shows the blur, StartScratching hands its sprite to
 * the scratch layer, and Reveal fades that layer away. FlyTo animates position, size and corners
 * by calling Place for each step, whichever layer is showing. Scratch progress leaves through
 * EraseProgressUpdate.
 */
namespace Kestrune.Views;

/// <summary>The photo itself: it flies between its thumbnail and the full screen, can be scratched free and then enlarged.</summary>
internal sealed class ViewedPhoto : ZoomImage
{
    /// <summary>The radius of the scratch brush.</summary>
    private const float Brush = 30;

    private static readonly Vector2 Focus = new(0.5f, 0.3f);

    private readonly Image _photoImage;
    private readonly Image _blurImage;
    private readonly ScratchLayer _scratchCard;
    private readonly Box _flashEffect;
    private bool _isHdPhotoSet;

    public ViewedPhoto()
    {
        ZoomSpeed = 0.007f;
        MaxZoom = 3;
        Content =
        [
            _photoImage = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = Focus },
            _blurImage = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = Focus, Active = false },
            _scratchCard = new ScratchLayer { Width = Length.Fill, Height = Length.Fill, Focus = Focus, Brush = Brush, Active = false },
            _flashEffect = new Box { Width = Length.Fill, Height = Length.Fill, Color = SKColors.White, Active = false },
        ];
        // The event is read anew at each report, so listeners may subscribe after construction.
        _scratchCard.EraseEvent += share => EraseProgressUpdate?.Invoke(share);
    }

    public event Action<float>? EraseProgressUpdate;

    /// <summary>The picture under the blur.</summary>
    public Sprite? Picture => _photoImage.Sprite;

    /// <summary>Once the full-size picture is set, later calls are ignored.</summary>
    public void UpdateMainImage(Sprite? sprite, bool isHd)
    {
        // A null sprite leaves the flag untouched, so a missing full-size picture does not block a
        // later one. A small picture that arrives after the full-size one is dropped here.
        if (_isHdPhotoSet || sprite is null)
            return;

        _isHdPhotoSet = isHd;
        _photoImage.Sprite = sprite;
    }

    /// <summary>Shows the blur during the opening, before scratching starts.</summary>
    public void Cover(Sprite? blurred)
    {
        _blurImage.Sprite = blurred;
        _blurImage.Active = true;
    }

    public void StartScratching()
    {
        // Takes the sprite that Cover has set, so Cover has to come first.
        _scratchCard.Sprite = _blurImage.Sprite;
        _scratchCard.Active = true;
        _blurImage.Active = false;
    }

    /// <summary>Fades the remaining blur and flashes. False if the view closed meanwhile.</summary>
    public async Task<bool> Reveal(double seconds)
    {
        _scratchCard.Enabled = false;
        // If the fade does not complete, the scratch layer stays active and no flash starts.
        if (!await _scratchCard.FadeTo(0, seconds))
            return false;

        _scratchCard.Active = false;
        _flashEffect.Active = true;
        _flashEffect.Alpha = 0.7f;
        // Not awaited: Reveal returns true while the flash is still fading from 0.7, and the
        // callback switches the box off afterwards.
        _ = _flashEffect.FadeTo(0, seconds).Then(() => _flashEffect.Active = false);
        return true;
    }

    public Tween FlyTo(SKRect place, Corners corners, double seconds)
    {
        // The start is captured at the call, so a flight begins wherever the photo stands now.
        // Width and height are read as plain numbers, which is how Place sets them.
        var from = SKRect.Create(Position.X, Position.Y, Width.Value, Height.Value);
        var cornersBefore = _photoImage.Corners;
        return this.ValueTo(static () => 0, 1, share => Place(Mix(from, place, share), Mix(cornersBefore, corners, share)), seconds).Ease(Easing.InCubic);
    }

    public void Place(SKRect place, Corners corners)
    {
        Position = new(place.Left, place.Top);
        Width = place.Width;
        Height = place.Height;
        _photoImage.Corners = _blurImage.Corners = corners;
    }

    /// <summary>
    /// Blends the edges, not the size: from left 0 and right 100 to left 50 and right 250, half way
    /// gives 25 and 175, a width of 150.
    /// </summary>
    private static SKRect Mix(SKRect a, SKRect b, float share) =>
        new(Mix(a.Left, b.Left, share), Mix(a.Top, b.Top, share), Mix(a.Right, b.Right, share), Mix(a.Bottom, b.Bottom, share));

    private static Corners Mix(Corners a, Corners b, float share) =>
        new(Mix(a.TopLeft, b.TopLeft, share), Mix(a.TopRight, b.TopRight, share), Mix(a.BottomRight, b.BottomRight, share), Mix(a.BottomLeft, b.BottomLeft, share));

    /// <summary>
    /// A share of 0 gives a and 1 gives b. The share is not clamped, so a value beyond that range
    /// would overshoot.
    /// </summary>
    private static float Mix(float a, float b, float share) => a + (b - a) * share;
}
