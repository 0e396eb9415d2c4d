namespace Kestrune;

/// <summary>Finds the content folder: beside the executable or in a parent folder (the checkout).</summary>
public static class ContentFolder
{
    private static readonly string[] Parts = ["texts", "balance", "books", "config", "fonts", "pictures"];

    /// <exception cref="DirectoryNotFoundException">The folder is missing or incomplete. The message says what to do.</exception>
    public static string Find() => Find(AppContext.BaseDirectory);

    internal static string Find(string program)
    {
        for (var folder = new DirectoryInfo(program); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            var missing = Parts.Select(part => Path.Combine(content, part)).Where(static part => !Directory.Exists(part)).ToList();
            if (missing.Count == 0)
                return content;
            if (missing.Count < Parts.Length)
                throw new DirectoryNotFoundException($"The folder '{missing[0]}' is missing. Install the game again.");
        }

        throw new DirectoryNotFoundException($"The folder 'content' is missing beside the program. Keep the game's whole folder together, or install the game again: {program}");
    }
}
