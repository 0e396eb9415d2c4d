/*
 * Opens a window on the gallery's game and moves between pages by replacing what its stage shows.
 * A row's click, the back event and the first page all go through GalleryGame.Show, which closes
 * open popups and builds the page anew.
 */
namespace Kestrune.Gallery;

/// <summary>The gallery's window: a list of all pages, and the selected page. Escape returns to the list.</summary>
internal static class Browser
{
    public static void Run(IReadOnlyDictionary<string, Func<Node>> pages, string? first, Options options)
    {
        using var gallery = new GalleryGame(options);
        using var window = new Window(gallery.Game.Stage, gallery.Game.Frames, new() { Title = "Kestrune gallery" });
        // A function, not a node, so that the list is built afresh each time it is shown.
        var list = () => NewList(pages, name => gallery.Show(pages[name]));
        gallery.Game.Stage.Input.BackEvent += () => gallery.Show(list);
        // Posted, so that the page is built on the game thread once frames run. A given name must
        // be a key of pages, or the lookup throws.
        gallery.Game.Frames.Post(() => gallery.Show(first is null ? list : pages[first]));
        window.Run();
    }

    private static Node NewList(IReadOnlyDictionary<string, Func<Node>> pages, Action<string> open)
    {
        var rows = new List<MenuRow>();
        foreach (var name in pages.Keys.Order())
        {
            var row = new MenuRow(Icons.Eye) { Text = name };
            row.ClickEvent += () => open(name);
            rows.Add(row);
        }

        return new ScrollView
        {
            Width = Length.Fill, Height = Length.Fill, Padding = new(16),
            Children = [new MenuCard { Rows = rows }],
        };
    }
}
