namespace Kestrune.Views;

/// <summary>What the player sees first, before anything else of the game exists. The boot screen takes it over.</summary>
public sealed class BootPicture : Image
{
    /// <summary>Where there is little height, the faces stay between the title and the buttons.</summary>
    private static readonly ByShape FocusY = new((4 / 3f, 0.48f), (16 / 9f, 1));

    public BootPicture(string contentFolder)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Fit = Fit.Cover;

        // Read here and not through the game's assets: those come to life behind it.
        if (Decoder.Open(Path.Combine(contentFolder, "pictures", "screens", "boot_background.webp")) is { } picture)
            Sprite = new(picture);
    }

    protected override void OnResize() => Focus = new(0.5f, FocusY.For(Size));
}
