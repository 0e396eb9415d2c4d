namespace Kestrune.Views;

/// <summary>What the player sees first, before anything else of the game exists. The boot screen takes it over.</summary>
public sealed class BootPicture : Image
{
    public BootPicture(string contentFolder)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Fit = Fit.Cover;
        Focus = new(0.5f, 1);

        // Read here and not through the game's assets: those come to life behind it.
        if (Decoder.Open(Path.Combine(contentFolder, "pictures", "screens", "boot_background.webp")) is { } picture)
            Sprite = new(picture);
    }
}
