namespace Kestrune.Views;

/// <summary>One cell of the grid: a lock if the photo is not reached, its currency if it is for sale, a hand if it waits to be scratched.</summary>
public sealed class GalleryThumbnailView : PhotoThumbnailView<Photo>
{
    public const float CellHeight = 114;

    /// <summary>Around the picture, for the selection frame.</summary>
    public const float FrameRoom = 5;

    private const int MostPeppers = 3;

    private readonly Box _selected;
    private readonly Box _veil;
    private readonly Icon _mark;
    private readonly Box _offer;
    private readonly Image _currency;
    private readonly Label _hotness;
    private CurrencyPrice? _giftsPrice;
    private CurrencyPrice? _coinsPrice;

    public event Action<Photo>? ThumbnailTapEvent;

    public GalleryThumbnailView()
        : base(new PhotoImage(Sizes.SmallCorner) { Margin = FrameRoom })
    {
        Width = Length.Fill;
        Height = CellHeight;
        Children =
        [
            _selected = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Sizes.SmallCorner + FrameRoom, Color = Colors.Paper },
            Picture,
            _veil = new Box { Width = Length.Fill, Height = Length.Fill, Margin = FrameRoom, Corners = Sizes.SmallCorner, Color = Colors.Empty.WithAlpha(0xC8) },
            _mark = new Icon { Anchor = Anchor.Center },
            _offer = new Box
            {
                Width = 34, Height = 34, Corners = Corners.Round, Color = Colors.Paper, Anchor = Anchor.Center,
                Children = [_currency = new Image { Width = 24, Height = 24, Anchor = Anchor.Center }],
            },
            _hotness = new Label { Style = TextStyle.Tiny, Anchor = Anchor.TopRight, Margin = new(0, FrameRoom + 4, FrameRoom + 4, 0), MaxLines = 1 },
        ];
        ClickEvent += OnThumbnailTapEvent;
    }

    public bool IsHotPhoto => Photo.IsExtraPhoto;

    public bool Selected
    {
        get => _selected.Active;
        set
        {
            _selected.Active = value;
            UpdateBorder();
        }
    }

    /// <summary>Inline pictures that say how hot a photo is.</summary>
    public static string PeppersOf(Photo photo) => photo.IsExtraPhoto
        ? RichText.Sprite("pepper_hot")
        : string.Concat(Enumerable.Repeat(RichText.Sprite("pepper"), Math.Clamp(photo.Peppers, 0, MostPeppers)));

    /// <param name="photo">Null redraws the current photo.</param>
    public void Init(Photo? photo = null)
    {
        Photo = photo ??= Photo;
        Name = photo.PhotoId;
        Selected = photo.IsSelected;
        _veil.Active = !photo.IsUnlocked;
        _mark.Active = !photo.IsUnlocked || (photo.IsOwned && photo.ShowsBlurred);
        _mark.Shape = photo.IsUnlocked ? Icons.Tap : Icons.Lock;
        _mark.Color = photo.IsUnlocked ? SKColors.White : IsHotPhoto ? Colors.Violet : Colors.InkSoft;
        _offer.Active = photo.IsOffered;
        _currency.Sprite = (IsHotPhoto ? _giftsPrice : _coinsPrice) is { } price ? InlineSprites.Find(price.SpriteName) : null;
        _hotness.Text = photo.IsPaidFor ? "" : PeppersOf(photo);
    }

    /// <summary>The prices of a hot and of a normal photo. The next <see cref="Init"/> marks an offer with its price's currency.</summary>
    public void SetPrice(CurrencyPrice? giftsPrice, CurrencyPrice? coinsPrice) => (_giftsPrice, _coinsPrice) = (giftsPrice, coinsPrice);

    private void UpdateBorder()
    {
        if (Selected)
            _selected.Border = new(!IsHotPhoto ? Colors.Rose : Photo.IsOwned ? Colors.Gold : Colors.Violet, 2.5f);
    }

    private void OnThumbnailTapEvent() => ThumbnailTapEvent?.Invoke(Photo);
}
