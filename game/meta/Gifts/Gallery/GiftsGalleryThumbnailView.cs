/*
 * Draws one square cell of the gift board as layers whose visibility follows the photo's state.
 * The constructor builds the layers and hooks the click once; Init then maps a GiftsPhoto onto
 * them and can run again whenever the photo changes, leaving the selection as it was. The unlock
 * effect and the gold frame are separate steps that the board awaits in turn. Neither of them
 * turns on the tick, which waits for the next Init.
 */
namespace Kestrune.Views;

/// <summary>One gift photo on the board: chained, with the gift it asks for, or in a gold frame once bought.</summary>
public sealed class GiftsGalleryThumbnailView : PhotoThumbnailView<GiftsPhoto>
{
    /// <summary>
    /// Outline radius the layers share: the picture lies 3 inside it with radius 15 and the
    /// selection box 5 outside with radius 23, so the curves stay parallel.
    /// </summary>
    private const float Corner = 18;
    private const double FrameSeconds = 0.25;

    private readonly Box _selected;
    private readonly GiftFrame _giftsFrameActive;
    private readonly ChainView _chain;
    private readonly EffectUnLockGift _unlockEffect;
    private readonly Icon _scratchHint;
    private readonly Image _giftsType;
    private readonly CheckMark _tick;

    public event Action<GiftsPhoto>? ThumbnailTapEvent;

    public GiftsGalleryThumbnailView()
        : base(new PhotoImage(Corner - 3, focusY: 0.2f) { Margin = 3 })
    {
        (Width, Height) = (92, 92);
        Children =
        [
            _selected = new Box
            {
                Width = Length.Fill, Height = Length.Fill, Margin = -5, Corners = Corner + 5, Color = Colors.Paper, Border = new(Colors.Rose, 2.5f), Active = false,
            },
            Picture,
            _giftsFrameActive = new GiftFrame { Corner = Corner },
            _chain = new ChainView { Width = 106, Rotation = -45 },
            _unlockEffect = new EffectUnLockGift(isFullPlayEffect: true),
            _scratchHint = new Icon(Icons.Tap) { Color = SKColors.White, Width = 28, Height = 28, Anchor = Anchor.Center },
            new Box
            {
                Width = 32, Height = 32, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Small, Anchor = Anchor.BottomRight, Margin = -2,
                Children = [_giftsType = new Image { Width = 22, Height = 22, Anchor = Anchor.Center }],
            },
            _tick = new CheckMark(Colors.MintText) { Anchor = Anchor.TopRight, Margin = -3 },
        ];
        // The effect works on the same chain that Init shows or hides, so this has to follow the
        // Children assignment that creates both.
        _unlockEffect.SetChain(_chain);
        ClickEvent += OnThumbnailTapEvent;
    }

    public bool Selected
    {
        get => _selected.Active;
        set => _selected.Active = value;
    }

    /// <param name="isRight">The gold frame fills towards the right.</param>
    public void Init(GiftsPhoto photo, bool isRight)
    {
        Photo = photo;
        Name = photo.PhotoId;
        _giftsType.Sprite = InlineSprites.Find(photo.PhotoGiftsType.ToString());
        _giftsFrameActive.FillsRight = isRight;
        _giftsFrameActive.Value = photo.IsPurchased ? 1 : 0;
        _chain.Active = !photo.IsPurchased;
        _unlockEffect.ShowLock(!photo.IsPurchased);
        _tick.Active = photo.IsPurchased;
        // Only bought and blurred together show the hint; a blurred photo that is still chained
        // does not.
        _scratchHint.Active = photo is { IsPurchased: true, IsBlurred: true };
    }

    public Task<bool> PlayEffectUnLock() => _unlockEffect.PlayEffect();

    public Tween PlayEffectGoldFrame() => _giftsFrameActive.ValueTo(1, FrameSeconds);

    /// <summary>
    /// Photo is read at the moment of the tap, so listeners get the one from the latest Init.
    /// </summary>
    private void OnThumbnailTapEvent() => ThumbnailTapEvent?.Invoke(Photo);
}
