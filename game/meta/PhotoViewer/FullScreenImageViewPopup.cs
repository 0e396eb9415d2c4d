/*
 * Shows one photo from opening to closing. ShowImage hides the thumbnail, flies the photo from its
 * place to the full-screen place and then starts scratching or viewing. Scratch progress goes out
 * through EraseProgressUpdate, and the caller answers a sufficient share with
 * CompletePhotoAnimation, which unlocks closing. The close buttons only raise CloseWindowTapEvent;
 * the caller closes the view and runs HidePhoto for the flight back. Since the view can start
 * closing during any animation, the steps after an await check for that before they go on.
 */
namespace Kestrune.Views.Popups;

/// <summary>
/// A photo on the full screen. It grows out of the thumbnail that was tapped and goes back into it, whichever way the view closes.
/// A blurred photo cannot be closed until it has been scratched free.
/// </summary>
public sealed class FullScreenImageViewPopup : AnimatedPopupView
{
    private const double FlightSeconds = 0.25;
    private const double ZoomOutSeconds = 0.2;
    private const double RevealSeconds = 0.5;
    /// <summary>
    /// About 2.08 seconds. The .0 matters: whole-number division would give 2.
    /// </summary>
    private const double TypingSeconds = 125 / 60.0;

    private const float TopRoom = 64;
    private const float BottomRoom = 40;
    /// <summary>
    /// Width divided by height. The f keeps the division from being rounded down to 0.
    /// </summary>
    private const float PhotoShape = 2 / 3f;

    private readonly ViewedPhoto _photo;
    private readonly Button _backButton;
    private readonly Button _backButtonScenter;
    private readonly Label _title;
    private readonly ScratchHint _tutorial;
    private readonly PhotoPhase _phaseItem;
    /// <summary>
    /// The thumbnail that stays transparent while the photo is away from it; null when the photo
    /// was opened without one and fades instead.
    /// </summary>
    private Image? _targetImage;
    /// <summary>
    /// The thumbnail's picture at opening. HidePhoto compares it to see whether someone has
    /// replaced it since.
    /// </summary>
    private Sprite? _targetSprite;
    /// <summary>
    /// The thumbnail's place at opening, used for the way back when the thumbnail is no longer
    /// live.
    /// </summary>
    private SKRect _targetPlace;
    private string _textPhase = "";
    private bool _isShowPhase;
    /// <summary>
    /// True once the opening flight has landed. Until then OnResize leaves the photo to the flight.
    /// </summary>
    private bool _isOpen;
    /// <summary>
    /// Set by the first scratch. Scratching can begin while the caption is still being typed, and
    /// the hint must not appear after that.
    /// </summary>
    private bool _isTouched;

    public FullScreenImageViewPopup()
    {
        hidePreviosWindow = false;
        // The back key goes through OnCloseWindowTapEvent instead, so it obeys the same conditions
        // as the buttons.
        DefaultEscape = false;
        HoldsNotices = true;
        Children =
        [
            CanvasGroup = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night },
                    _backButtonScenter = new Button { Width = Length.Fill, Height = Length.Fill, PressedScale = 1 },
                    new SafeArea
                    {
                        Children =
                        [
                            _title = new Label
                            {
                                Text = Localization.Get("loc_scratch_photo"), Style = TextStyle.Head.In(SKColors.White), Anchor = Anchor.Top,
                                Margin = new(Sizes.PageMargin, (TopRoom - TextStyle.Head.LineHeight) / 2, Sizes.PageMargin, 0), MaxLines = 1, Active = false,
                            },
                            _backButton = new Button
                            {
                                Name = "Close", Width = Sizes.Touch, Height = Sizes.Touch, Margin = new(4, (TopRoom - Sizes.Touch) / 2, 0, 0),
                                Children = [new Icon(Icons.Back) { Color = SKColors.White, Anchor = Anchor.Center }],
                            },
                        ],
                    },
                ],
            },
            _photo = new ViewedPhoto(),
            _tutorial = new ScratchHint { Anchor = Anchor.Center },
            _phaseItem = new PhotoPhase(),
        ];

        _backButton.ClickEvent += OnCloseWindowTapEvent;
        _backButtonScenter.ClickEvent += OnCloseWindowTapEvent;
        OnEscape = OnCloseWindowTapEvent;
        _photo.EraseProgressUpdate += OnEraseProgressUpdate;
        // The caption gives way while the photo is zoomed and comes back afterwards, but not once
        // the view is closing.
        _photo.EditSizeTapEvent += isZoomed => _phaseItem.Active = _isShowPhase && !isZoomed && !Closing;
    }

    /// <summary>The share that is scratched free, from 0 to 1.</summary>
    public event Action<float>? EraseProgressUpdate;

    /// <summary>Raised by the close buttons and the back key.</summary>
    public event Action? CloseWindowTapEvent;

    /// <summary>
    /// Raised at the end of ShowImage, so after the caption's typing if there is any. An opening
    /// that is broken off during the flight does not raise it.
    /// </summary>
    public event Action? PhotoOpenedEvent;

    /// <summary>False in scratch mode until the reveal.</summary>
    private bool CanClose
    {
        get => _backButton.Active;
        // Both buttons change together here, which is why the getter needs to ask only one.
        set => _backButton.Active = _backButtonScenter.Active = value;
    }

    /// <summary>Sets a gift photo's caption.</summary>
    public void InitPhase(Sprite? avatar, string text)
    {
        _phaseItem.Avatar = avatar;
        // Only stored here; ShowImage puts it on the screen, so this must be called before it.
        _textPhase = text;
    }

    public async Task ShowImage(Image? targetImage, Sprite? normal, Sprite? blurred, FullScreenImageMode mode, bool isShowPhase, bool playPhase)
    {
        var isScratched = mode switch
        {
            FullScreenImageMode.Scratch => true,
            FullScreenImageMode.View => false,
            _ => throw new ArgumentOutOfRangeException(nameof(mode), mode, "A photo is scratched or viewed."),
        };
        _isShowPhase = isShowPhase;
        CanClose = !isScratched;
        // In scratch mode the blurred picture is used for the flight. The sharp one replaces it
        // only after landing, when the cover is already in place.
        _photo.UpdateMainImage(isScratched ? blurred : normal, isHd: false);
        if (isScratched)
            _photo.Cover(blurred);

        LeaveThumbnail(targetImage);
        // A flight that was broken off, or a view that is closing, ends the opening here, so no
        // scratching or caption starts.
        if (!await _photo.FlyTo(FullPlace(), default, FlightSeconds) || Closing)
            return;

        _isOpen = true;
        _photo.UpdateMainImage(normal, isHd: false);
        _photo.SetActive(!isScratched);
        if (isScratched)
            StartScratching();
        if (isShowPhase && playPhase)
            await PlayShowPhase();
        else if (isShowPhase)
            _phaseItem.ShowText(_textPhase);
        ShowTutorial(isScratched && !_isTouched);
        OnPhotoOpenedEvent();
    }

    /// <summary>Shows or hides the scratching hint.</summary>
    public void ShowTutorial(bool isShown) => _tutorial.Active = isShown;

    public void UpdateMainImage(Sprite? sprite, bool isHd) => _photo.UpdateMainImage(sprite, isHd);

    /// <summary>Fades the remaining blur and enables closing and zooming.</summary>
    public async Task CompletePhotoAnimation()
    {
        ShowTutorial(false);
        // Not awaited, so the title fades during the reveal and not before it.
        _ = _title.FadeTo(0, RevealSeconds);
        if (!await _photo.Reveal(RevealSeconds) || Closing)
            return;

        CanClose = true;
        // Set to zero before the animation, so that the button grows from nothing instead of
        // appearing at full size first.
        _backButton.Scale = Vector2.Zero;
        _ = _backButton.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack);
        _photo.SetActive(true);
    }

    /// <summary>Shrinks the photo back into its thumbnail.</summary>
    public async Task HidePhoto(Photo photo)
    {
        ShowTutorial(false);
        _phaseItem.Active = false;
        _photo.SetActive(false);
        if (_targetImage is not { } thumbnail)
        {
            _ = _photo.FadeTo(0, FlightSeconds);
            return;
        }

        // The thumbnail's view may already have loaded the sharp picture.
        if (!photo.IsBlurred && thumbnail.Sprite == _targetSprite)
            thumbnail.Sprite = _photo.Picture;

        // The flight needs an unzoomed photo. If the zooming out is broken off, OnDispose still
        // makes the thumbnail visible.
        if (_photo.Zoom > 1 && !await _photo.Reset(ZoomOutSeconds))
            return;

        // The thumbnail may have moved since the opening.
        var place = thumbnail.Live ? thumbnail.CanvasRect : _targetPlace;
        if (!await _photo.FlyTo(place, CornersOf(thumbnail), FlightSeconds))
            return;

        // The thumbnail reappears under the landed photo before that fades, so no empty spot shows
        // between them.
        ReturnThumbnail();
        _ = _photo.FadeTo(0, FlightSeconds);
    }

    protected override void OnResize()
    {
        if (_isOpen && !Closing)
            _photo.Place(FullPlace(), default);
    }

    protected override void OnDispose()
    {
        // Covers the closings that never reach the end of HidePhoto; otherwise the thumbnail would
        // stay transparent. Doing it twice changes nothing.
        ReturnThumbnail();
        base.OnDispose();
    }

    private void StartScratching()
    {
        _photo.StartScratching();
        // Made transparent before it becomes active, so that the title does not flash before its
        // delayed fade.
        _title.Alpha = 0;
        _title.Active = true;
        _ = _title.FadeTo(1, Motion.Veil).Delay(Motion.Veil / 2);
    }

    private void OnEraseProgressUpdate(float share)
    {
        _isTouched = true;
        ShowTutorial(false);
        EraseProgressUpdate?.Invoke(share);
    }

    private void OnPhotoOpenedEvent() => PhotoOpenedEvent?.Invoke();

    private void OnCloseWindowTapEvent()
    {
        // Ignored before the reveal in scratch mode, during closing and while the photo is zoomed.
        if (CanClose && !Closing && !_photo.IsZoom)
            CloseWindowTapEvent?.Invoke();
    }

    private void LeaveThumbnail(Image? targetImage)
    {
        _targetImage = targetImage;
        _targetSprite = targetImage?.Sprite;
        if (targetImage is null)
        {
            // Without a thumbnail the photo starts at its final place and fades in there.
            _photo.Place(FullPlace(), default);
            _photo.Alpha = 0;
            _photo.FadeTo(1, FlightSeconds);
            return;
        }

        // Place and corners are read first, then the thumbnail is hidden, so the photo takes over
        // exactly where it was.
        _targetPlace = targetImage.CanvasRect;
        _photo.Place(_targetPlace, CornersOf(targetImage));
        targetImage.Alpha = 0;
    }

    private static Corners CornersOf(Image thumbnail) => thumbnail.Corners.Fit(thumbnail.Size);

    private void ReturnThumbnail() => _targetImage?.Alpha = 1;

    private async Task PlayShowPhase()
    {
        _phaseItem.ShowTyping();
        if (await Stage!.Frames.Delay(TypingSeconds, Lifetime.Token) && !Closing)
            _phaseItem.ShowText(_textPhase);
    }

    /// <summary>As wide as the screen, or as high as it allows.</summary>
    private SKRect FullPlace()
    {
        var screen = Stage!.Size;
        var top = TopRoom + Stage.SafeArea.Top;
        // On a 400 x 800 screen without insets, top is 64 and the height is min(600, 696) = 600,
        // so the photo is 400 wide and starts at 64 + 96 / 2 = 112. On 1000 x 800 the height is
        // limited to 696 and the width is 464.
        var height = Math.Min(screen.X / PhotoShape, screen.Y - top - BottomRoom);
        var width = height * PhotoShape;
        return SKRect.Create((screen.X - width) / 2, top + (screen.Y - top - BottomRoom - height) / 2, width, height);
    }
}
