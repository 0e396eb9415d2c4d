/*
 * Shows the photos in four columns of recycled cells and passes their taps on. Cells are made on
 * demand by CreateRow, which reads the sprite source and prices from fields, so these have to be
 * set before photos arrive. Selection lives in the photos themselves, and cells copy it from
 * there.
 */
using System.Diagnostics.CodeAnalysis;

namespace Kestrune.Views;

/// <summary>The scrolling grid of thumbnails. Only visible cells exist.</summary>
public sealed class GalleryGridAdapter : RecyclingGrid<Photo, GalleryCellViewsHolder>
{
    private ResourcesManager? _resourcesManager;
    private CurrencyPrice? _giftsPrice;
    private CurrencyPrice? _coinsPrice;

    public event Action<Photo>? ThumbnailTapEvent;

    [SetsRequiredMembers]
    public GalleryGridAdapter()
    {
        Columns = 4;
        EstimatedLength = GalleryThumbnailView.CellHeight;
        // The picture sits FrameRoom inside its cell, so taking that off the page margin lines the
        // outer pictures up with the rest of the page.
        Padding = new(Sizes.PageMargin - GalleryThumbnailView.FrameRoom, 0, Sizes.PageMargin - GalleryThumbnailView.FrameRoom, 12);
        CreateRow = () =>
        {
            var cell = new GalleryCellViewsHolder(_resourcesManager ?? throw new InvalidOperationException("The grid has no sprite source."));
            // A cell made after the prices were set gets them here; existing cells get them in
            // SetThumbnailsCurrencyPrice.
            cell.GetThumbnailView.SetPrice(_giftsPrice, _coinsPrice);
            cell.ThumbnailTapEvent += OnThumbnailTapEvent;
            return cell;
        };
    }

    /// <summary>Call before <see cref="InitModels"/>.</summary>
    public void InitResourceManager(ResourcesManager resourcesManager) => _resourcesManager = resourcesManager;

    public void InitModels(IEnumerable<Photo> photos) => SetItems(photos);

    /// <summary>What hot and normal photos cost now. Call before <see cref="InitModels"/>.</summary>
    public void SetThumbnailsCurrencyPrice(CurrencyPrice giftsPrice, CurrencyPrice coinsPrice)
    {
        (_giftsPrice, _coinsPrice) = (giftsPrice, coinsPrice);
        // This stores the prices without redrawing; a cell shows them after its next Init.
        foreach (var cell in Rows)
            cell.GetThumbnailView.SetPrice(giftsPrice, coinsPrice);
    }

    /// <summary>Null while the photo's cell is scrolled out of view.</summary>
    public GalleryThumbnailView? GetThumbnail(string photoId) =>
        Rows.Select(static cell => cell.GetThumbnailView).FirstOrDefault(thumbnail => thumbnail.Photo.PhotoId == photoId);

    public void SetSelected(Photo selected)
    {
        // Marks the photos without a cell too, because a cell scrolled in later reads IsSelected
        // when it is bound.
        foreach (var photo in Items)
            photo.IsSelected = photo.PhotoId == selected.PhotoId;
        UpdateVisible();
    }

    public void UpdateVisible()
    {
        foreach (var cell in Rows)
            cell.RefreshModel();
    }

    private void OnThumbnailTapEvent(Photo photo) => ThumbnailTapEvent?.Invoke(photo);
}
