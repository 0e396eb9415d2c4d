namespace Kestrune.Testing;

/// <summary>Where the game's files lie, from wherever the tests were started.</summary>
public static class Checkout
{
    public static string Root { get; } = Find();

    public static string Content { get; } = Path.Combine(Root, "content");

    private static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Kestrune.slnx")))
                return folder.FullName;
        }

        throw new DirectoryNotFoundException("The tests do not run inside a checkout of the game.");
    }
}
