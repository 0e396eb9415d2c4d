namespace Kestrune.Views;

/// <summary>A gallery photo, sharp or blurred, with its loading indicator. A picture that arrives after a newer request is dropped.</summary>
public sealed class PhotoImage : Container
{
    private readonly BeatingHeart _loader;
    private (string Id, bool IsBlurred)? _requested;

    public PhotoImage(float corner, float focusY = 0.3f)
    {
        Width = Height = Length.Fill;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Empty, Corners = corner },
            Image = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, focusY), Corners = corner },
            _loader = new BeatingHeart { Width = 28, Height = 28, Anchor = Anchor.Center, Active = false },
        ];
    }

    /// <summary>The full-screen viewer grows out of this node.</summary>
    public Image Image { get; }

    /// <summary>Loads the thumbnail-size picture.</summary>
    public void ShowSmall(Photo photo, ResourcesManager resources) => Load(photo, resources, isLarge: false);

    /// <summary>Loads the small picture first, then the full size if the photo is sharp. Blurred, both sizes look the same.</summary>
    public void ShowLarge(Photo photo, ResourcesManager resources) => Load(photo, resources, isLarge: true);

    // A controller keeps its last view, which must not keep a full-size picture in memory.
    protected override void OnDispose()
    {
        Image.Sprite = null;
        base.OnDispose();
    }

    private async void Load(Photo photo, ResourcesManager resources, bool isLarge)
    {
        var request = (Id: photo.PhotoId, IsBlurred: photo.ShowsBlurred);
        if (_requested == request)
            return;

        // A reused cell must not show the photo before; a revealed photo keeps its blur until the sharp one is there.
        if (!isLarge && _requested?.Id != request.Id)
            Image.Sprite = null;
        _loader.Active = _requested?.Id != request.Id;
        _requested = request;

        var small = await (request.IsBlurred ? resources.GetBlurredSprite(photo.PhotoIdMini) : resources.GetSprite(photo.PhotoIdMini));
        if (!IsCurrent())
            return;

        Image.Sprite = small;
        _loader.Active = false;
        var isComplete = small is not null;
        if (isComplete && isLarge && !request.IsBlurred)
        {
            var large = await resources.GetSprite(photo.PhotoId);
            isComplete = large is not null;
            if (isComplete && IsCurrent())
                Image.Sprite = large;
        }

        if (isComplete)
            return;

        var isBackOnline = await resources.WaitForNetwork(Lifetime.Token);
        if (!IsCurrent())
            return;

        _requested = null;
        if (isBackOnline)
            Load(photo, resources, isLarge);

        bool IsCurrent() => !Disposed && _requested == request;
    }
}
