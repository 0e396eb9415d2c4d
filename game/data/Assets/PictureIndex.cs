using System.Text.Json;

namespace Kestrune.Data;

/// <summary>Maps picture addresses to files. An entry of an atlas has an address of the form "atlas[entry]".</summary>
public sealed class PictureIndex
{
    private readonly ILookup<string, string> _atlases;

    public PictureIndex(GameEnvironment environment)
    {
        Folder = Path.Combine(environment.ContentFolder, "pictures");
        Files = Read(Path.Combine(Folder, "index.json"));
        _atlases = Files.Where(static entry => entry.Key.EndsWith(']'))
            .ToLookup(static entry => entry.Key[..entry.Key.IndexOf('[')], static entry => entry.Value);
    }

    public string Folder { get; }

    /// <summary>By address, in lower case.</summary>
    public IReadOnlyDictionary<string, string> Files { get; }

    /// <summary>The file of a picture, or the files of an atlas; empty for an unknown address.</summary>
    public IEnumerable<string> FilesOf(string address) =>
        Files.TryGetValue(address, out var file) ? [file] : _atlases[address.ToLowerInvariant()];

    private static Dictionary<string, string> Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize(File.ReadAllBytes(file), DataJson.Default.DictionaryStringString) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Error("The game has no pictures", error);
            return [];
        }
    }
}
