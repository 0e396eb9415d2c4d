namespace Kestrune.Gallery;

/// <summary>A preview of one view. Subclasses are found by reflection: put a feature's pages into a file of their own in the folder Pages.</summary>
public abstract class GalleryPage
{
    /// <summary>The page's name on the command line.</summary>
    public virtual string Name => GetType().Name.Replace("Page", "").ToLowerInvariant();

    /// <summary>Builds the page. It fills the canvas unless it has an anchor.</summary>
    public abstract Node Build();
}
