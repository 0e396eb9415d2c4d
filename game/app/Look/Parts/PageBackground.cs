namespace Kestrune;

/// <summary>Cream to blush, behind every page.</summary>
public sealed class PageBackground : Box
{
    public PageBackground()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Gradient = Gradients.Page;

        // A gradient over the whole screen costs more than everything that lies on it.
        CacheAsPicture = true;
    }
}
