namespace Kestrune.Views;

/// <summary>The first picture, shown before the container is built. The boot screen then takes it over.</summary>
public sealed class BootPicture : Image
{
    private Sprite? _forMenu;

    /// <summary>Loads the file directly, because the asset services do not exist yet.</summary>
    public BootPicture(GameEnvironment environment)
        : this(Load(environment) is { } picture ? new Sprite(picture) : null)
    {
        _forMenu = Sprite;
    }

    private BootPicture(Sprite? sprite)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Fit = Fit.Cover;
        Focus = new(0.5f, 1);
        Sprite = sprite;
    }

    /// <summary>
    /// Creates the cover shown while the menu loads: this picture the first time, then a plain page, so that the picture's 11 MB are freed.
    /// </summary>
    public Node CreateMenuCover()
    {
        Node cover = _forMenu is null ? new PageBackground() : new BootPicture(_forMenu);
        _forMenu = null;
        return cover;
    }

    protected override void OnDispose()
    {
        Sprite = null;
        base.OnDispose();
    }

    /// <summary>Decoded lazily only where it may never be drawn: Skia's cache would drop it and decode it again.</summary>
    private static SKImage? Load(GameEnvironment environment)
    {
        var path = Path.Combine(environment.ContentFolder, "pictures", "screens", "boot_background.webp");
        return environment.LoadsAtOnce ? Decoder.Open(path) : Decoder.Read(path);
    }
}
