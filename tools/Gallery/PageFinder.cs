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

        // Popup views are built by the game without arguments, so each of them can be seen as it is made.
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
