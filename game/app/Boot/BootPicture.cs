namespace Kestrune.Views;

/// <summary>The first picture, shown before the container is built. The boot screen then takes it over.</summary>
public sealed class BootPicture : Image
{
    /// <summary>Loads the file directly, because the asset services do not exist yet.</summary>
    public BootPicture(string contentFolder)
        : this(Decoder.Open(Path.Combine(contentFolder, "pictures", "screens", "boot_background.webp")) is { } picture ? new Sprite(picture) : null)
    {
    }

    private BootPicture(Sprite? sprite)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Fit = Fit.Cover;
        Focus = new(0.5f, 1);
        Sprite = sprite;
    }

    /// <summary>A new node with the same sprite.</summary>
    public BootPicture Copy() => new(Sprite);
}
