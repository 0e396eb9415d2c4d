namespace Kestrune.Views;

/// <summary>The base of both galleries' thumbnails: loads the photo's small picture, sharp or blurred.</summary>
public abstract class PhotoThumbnailView<TPhoto>(PhotoImage picture) : Button
    where TPhoto : Photo, new()
{
    private (string Id, bool IsBlurred)? _requested;

    public TPhoto Photo { get; protected set; } = new();

    public PhotoImage Picture => picture;

    /// <summary>A picture that arrives after a newer request is dropped. One that is missing offline is loaded when the network returns.</summary>
    public async void LoadSprite(ResourcesManager resourcesManager)
    {
        var request = (Id: Photo.PhotoId, IsBlurred: Photo.ShowsBlurred);
        if (_requested == request)
            return;

        // A reused cell must not show its previous photo, but a revealed photo keeps its blur until the sharp picture is there.
        if (_requested?.Id != request.Id)
        {
            SetSprite(null);
            ShowLoader(true);
        }

        _requested = request;
        var sprite = await resourcesManager.GetMiniSprite(Photo);
        if (Disposed || _requested != request)
            return;

        SetSprite(sprite);
        ShowLoader(false);
        if (sprite is not null)
            return;

        var isBackOnline = await resourcesManager.WaitForNetwork(Lifetime.Token);
        if (Disposed || _requested != request)
            return;

        _requested = null;
        if (isBackOnline)
            LoadSprite(resourcesManager);
    }

    public void SetSprite(Sprite? sprite) => picture.Image.Sprite = sprite;

    public void ShowLoader(bool state) => picture.Loader.Active = state;
}
