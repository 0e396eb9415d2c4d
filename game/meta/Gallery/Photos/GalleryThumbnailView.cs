namespace Kestrune.Views;

/// <summary>One cell of the grid: a lock if the photo is not reached, its currency if it is for sale, a hand if it waits to be scratched.</summary>
public sealed class GalleryThumbnailView : Button, IRow<Photo>
{
    public const float CellHeight = 114;

    /// <summary>Around the picture, for the selection frame.</summary>
    public const float FrameRoom = 5;

    private const int MostPeppers = 3;

    private readonly ResourcesManager _resourcesManager;
    private readonly Box _selected;
    private readonly Box _veil;
    private readonly Icon _mark;
    private readonly Box _offer;
    private readonly Image _currency;
    private readonly Label _hotness;

    public event Action<Photo>? ThumbnailTapEvent;

    public GalleryThumbnailView(ResourcesManager resourcesManager)
    {
        _resourcesManager = resourcesManager;
        Width = Length.Fill;
        Height = CellHeight;
        Children =
        [
            _selected = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Sizes.SmallCorner + FrameRoom, Color = Colors.Paper },
            Picture = new PhotoImage(Sizes.SmallCorner) { Margin = FrameRoom },
            _veil = new Box { Width = Length.Fill, Height = Length.Fill, Margin = FrameRoom, Corners = Sizes.SmallCorner, Color = Colors.Empty.WithAlpha(0xC8) },
            _mark = new Icon { Anchor = Anchor.Center },
            _offer = new Box
            {
                Width = 34, Height = 34, Corners = Corners.Round, Color = Colors.Paper, Anchor = Anchor.Center,
                Children = [_currency = new Image { Width = 24, Height = 24, Anchor = Anchor.Center }],
            },
            _hotness = new Label { Style = TextStyle.Tiny, Anchor = Anchor.TopRight, Margin = new(0, FrameRoom + 4, FrameRoom + 4, 0), MaxLines = 1 },
        ];
        ClickEvent += () => ThumbnailTapEvent?.Invoke(Photo!);
    }

    public Photo? Photo { get; private set; }

    public PhotoImage Picture { get; }

    /// <summary>Inline pictures that say how hot a photo is.</summary>
    public static string PeppersOf(Photo photo) => photo.IsExtraPhoto
        ? RichText.Sprite("pepper_hot")
        : string.Concat(Enumerable.Repeat(RichText.Sprite("pepper"), Math.Clamp(photo.Peppers, 0, MostPeppers)));

    public void Show(Photo photo)
    {
        Photo = photo;
        Name = photo.PhotoId;
        Picture.ShowSmall(photo, _resourcesManager);
        _selected.Active = photo.IsSelected;
        _selected.Border = new(!photo.IsExtraPhoto ? Colors.Rose : photo.IsOwned ? Colors.Gold : Colors.Violet, 2.5f);
        _veil.Active = !photo.IsUnlocked;
        _mark.Active = !photo.IsUnlocked || (photo.IsOwned && photo.ShowsBlurred);
        _mark.Shape = photo.IsUnlocked ? Icons.Tap : Icons.Lock;
        _mark.Color = photo.IsUnlocked ? SKColors.White : photo.IsExtraPhoto ? Colors.Violet : Colors.InkSoft;
        _offer.Active = photo.IsOffered;
        _currency.Sprite = InlineSprites.Find(photo.IsExtraPhoto ? nameof(Currency.Gifts) : nameof(Currency.Coins));
        _hotness.Text = photo.IsPaidFor ? "" : PeppersOf(photo);
    }
}
