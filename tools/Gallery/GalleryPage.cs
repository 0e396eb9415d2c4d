namespace Kestrune.Gallery;

/// <summary>
/// Something to look at without playing up to it. A class in this project that derives from it is found by itself:
/// put those of a feature into a file of their own in the folder Pages.
/// </summary>
public abstract class GalleryPage
{
    /// <summary>What to type on the command line.</summary>
    public virtual string Name => GetType().Name.Replace("Page", "").ToLowerInvariant();

    /// <summary>Fills the canvas, or lies on it by its anchor.</summary>
    public abstract Node Build();
}
