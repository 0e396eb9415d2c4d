namespace Kestrune.Views;

/// <summary>What the player sees first, before anything else of the game exists. The boot screen takes it over.</summary>
public sealed class BootPicture : Image
{
    /// <summary>Read here and not through the game's assets: those come to life behind it.</summary>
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

    /// <summary>The same picture on another screen.</summary>
    public BootPicture Copy() => new(Sprite);
}
