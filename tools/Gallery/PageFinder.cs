/*
 * Collects the gallery's pages by reflection, as functions that build a page only when it is
 * opened. Names ignore case, and the order of the three steps sets the priority: a page class wins
 * over a popup sample, and a sample over a bare popup.
 */
namespace Kestrune.Gallery;

internal static class PageFinder
{
    public static Dictionary<string, Func<Node>> Find()
    {
        var pages = new Dictionary<string, Func<Node>>(StringComparer.OrdinalIgnoreCase);
        // Add throws if two page classes share a name, whereas the TryAdd calls below let the
        // earlier entry stand.
        foreach (var page in CreateAll<GalleryPage>())
            pages.Add(page.Name, page.Build);

        foreach (var (name, open) in CreateAll<PopupSamples>().SelectMany(static samples => samples.All))
            pages.TryAdd(name, () => PopupSamples.Show(open));

        // Popups without a sample are shown as constructed, without data.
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

    private static IEnumerable<T> CreateAll<T>() =>
        typeof(PageFinder).Assembly.GetTypes()
            .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(T)))
            .Select(static type => (T)Activator.CreateInstance(type)!);
}
