namespace Kestrune;

/// <summary>The gradient background of every page.</summary>
public sealed class PageBackground : Box
{
    public PageBackground()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Gradient = Gradients.Page;

        // A full-screen gradient is the most expensive thing on a page, so cache it.
        CacheAsPicture = true;
    }
}
