namespace Kestrune;

/// <summary>Finds the content folder: beside the executable or in a parent folder (the checkout).</summary>
public static class ContentFolder
{
    public static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "texts")))
                return content;
        }

        throw new DirectoryNotFoundException($"The folder 'content' is neither beside the program nor above it: {AppContext.BaseDirectory}");
    }
}
