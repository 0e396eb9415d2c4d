namespace Kestrune.Gallery;

internal static class PageFinder
{
    public static Dictionary<string, Func<Node>> Find()
    {
        var pages = new Dictionary<string, Func<Node>>(StringComparer.OrdinalIgnoreCase);
        foreach (var type in typeof(PageFinder).Assembly.GetTypes())
        {
            if (!type.IsAbstract && type.IsSubclassOf(typeof(GalleryPage)))
            {
                var page = (GalleryPage)Activator.CreateInstance(type)!;
                pages.Add(page.Name, page.Build);
            }
        }

        foreach (var (name, open) in PopupSamples.All)
            pages.TryAdd(name, () => PopupSamples.Show(open));

        // The others need nobody to fill them, or have no sample yet: they are seen as they are made.
        foreach (var type in typeof(GameLook).Assembly.GetTypes())
        {
            if (!type.IsAbstract && type.IsSubclassOf(typeof(Node)) && type.Name.EndsWith("ViewPopup", StringComparison.Ordinal)
                && type.GetConstructor(Type.EmptyTypes) is not null)
            {
                pages.TryAdd(type.Name, () => (Node)Activator.CreateInstance(type)!);
            }
        }

        return pages;
    }
}
