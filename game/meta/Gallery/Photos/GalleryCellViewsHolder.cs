namespace Kestrune.Views;

/// <summary>A recycled cell of the grid: binds its thumbnail to a photo and passes the thumbnail's taps on.</summary>
public sealed class GalleryCellViewsHolder : Container, IRow<Photo>
{
    private readonly ResourcesManager _resourcesManager;

    public event Action<Photo>? ThumbnailTapEvent;

    public GalleryCellViewsHolder(ResourcesManager resourcesManager)
    {
        _resourcesManager = resourcesManager;
        Width = Length.Fill;
        Children = [GetThumbnailView];
        GetThumbnailView.ThumbnailTapEvent += OnThumbnailTapEvent;
        Lifetime.OnEnd(UnSubscribe);
    }

    public GalleryThumbnailView GetThumbnailView { get; } = new();

    public void UpdateModel(Photo photo)
    {
        GetThumbnailView.Init(photo);
        GetThumbnailView.LoadSprite(_resourcesManager);
    }

    /// <summary>Updates only the selection frame.</summary>
    public void RefreshModel() => GetThumbnailView.Selected = GetThumbnailView.Photo.IsSelected;

    void IRow<Photo>.Show(Photo photo) => UpdateModel(photo);

    private void UnSubscribe() => GetThumbnailView.ThumbnailTapEvent -= OnThumbnailTapEvent;

    private void OnThumbnailTapEvent(Photo photo) => ThumbnailTapEvent?.Invoke(photo);
}
