namespace Kestrune.Compiler;

/// <summary>The source files of one book: its script, and its translations by language code.</summary>
public sealed record BookSource(string File, string Text, IReadOnlyDictionary<string, BookSource.Translation> Translations)
{
    public const string Extension = ".txt";

    public sealed record Translation(string File, string Text);

    /// <param name="folder">The folder of all books.</param>
    /// <param name="name">For example "nora".</param>
    public static BookSource Load(string folder, string name)
    {
        var file = Path.Combine(folder, name + Extension);
        var translations = Directory.EnumerateFiles(folder, $"{name}.*{Extension}")
            .Select(path => (Path: path, Parts: Path.GetFileName(path).Split('.')))
            .Where(found => found.Parts.Length == 3)
            .OrderBy(found => found.Parts[1], StringComparer.Ordinal)
            .ToDictionary(found => found.Parts[1], found => new Translation(found.Path, System.IO.File.ReadAllText(found.Path)));
        return new BookSource(file, System.IO.File.ReadAllText(file), translations);
    }

    /// <summary>The names of all books in a folder, in alphabetical order.</summary>
    public static List<string> Names(string folder) =>
    [
        .. Directory.EnumerateFiles(folder, "*" + Extension)
            .Select(path => Path.GetFileNameWithoutExtension(path))
            .Where(name => !name.Contains('.'))
            .Order(StringComparer.Ordinal),
    ];
}
