namespace Kestrune.Gallery;

/// <summary>Pictures for pages that need one.</summary>
public static class Content
{
    /// <summary>Loads a picture by its path, such as "people/amelie/profile.webp".</summary>
    public static Sprite? Picture(string file) =>
        Decoder.Read(Path.Combine(ContentFolder.Find(), "pictures", file)) is { } image ? new Sprite(image) : null;
}
