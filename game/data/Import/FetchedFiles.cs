namespace Kestrune.Manager;

/// <summary>Stores downloaded files in one folder. A file name cannot escape it (path traversal).</summary>
public sealed class FetchedFiles
{
    private readonly string _folder;

    public FetchedFiles(string dataFolder, string directoryName)
    {
        _folder = PathOf(Path.GetFullPath(dataFolder), directoryName);
    }

    /// <summary>The path for a file of this name.</summary>
    public string PathOf(string fileName) => PathOf(_folder, fileName);

    private static string PathOf(string folder, string name)
    {
        var path = Path.GetFullPath(Path.Combine(folder, name));
        var plain = name.Trim('.', ' ').Length > 0 && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;
        return plain && Path.GetDirectoryName(path) == folder
            ? path
            : throw new ArgumentException($"\"{name}\" is not a plain file name.", nameof(name));
    }
}
