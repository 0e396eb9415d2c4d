using System.Diagnostics.CodeAnalysis;

namespace Kestrune.Views;

/// <summary>The scrolling grid of thumbnails. Only visible cells exist.</summary>
public sealed class GalleryGridAdapter : RecyclingGrid<Photo, GalleryThumbnailView>
{
    private ResourcesManager? _resourcesManager;

    public event Action<Photo>? ThumbnailTapEvent;

    [SetsRequiredMembers]
    public GalleryGridAdapter()
    {
        Columns = 4;
        EstimatedLength = GalleryThumbnailView.CellHeight;
        Padding = new(Sizes.PageMargin - GalleryThumbnailView.FrameRoom, 0, Sizes.PageMargin - GalleryThumbnailView.FrameRoom, 12);
        CreateRow = () =>
        {
            var thumbnail = new GalleryThumbnailView(_resourcesManager!);
            thumbnail.ThumbnailTapEvent += photo => ThumbnailTapEvent?.Invoke(photo);
            return thumbnail;
        };
    }

    public void InitModels(IEnumerable<Photo> photos, ResourcesManager resourcesManager)
    {
        _resourcesManager = resourcesManager;
        SetItems(photos);
    }

    /// <summary>Null while the photo's cell is scrolled out of view.</summary>
    public GalleryThumbnailView? GetThumbnail(string photoId) => Rows.FirstOrDefault(cell => cell.Photo?.PhotoId == photoId);

    public void SetSelected(Photo selected)
    {
        foreach (var photo in Items)
            photo.IsSelected = photo.PhotoId == selected.PhotoId;
        UpdateVisible();
    }

    public void UpdateVisible()
    {
        foreach (var photo in Items)
            Refresh(photo);
    }
}
