using System.Text.Json;

namespace Kestrune.Data;

/// <summary>Which picture lies in which file. An entry of an atlas has an address of the form "atlas[entry]".</summary>
public sealed class PictureIndex
{
    private readonly Dictionary<string, string> _files;
    private readonly ILookup<string, string> _atlases;

    public PictureIndex(GameEnvironment environment)
    {
        Folder = Path.Combine(environment.ContentFolder, "pictures");
        _files = Read(Path.Combine(Folder, "index.json"));
        _atlases = _files.Keys.Where(static address => address.EndsWith(']')).ToLookup(static address => address[..address.IndexOf('[')]);
    }

    public string Folder { get; }

    /// <summary>The file of a picture below the folder, or none.</summary>
    public string? FindFile(string address) => _files.GetValueOrDefault(address);

    /// <summary>The addresses of everything in an atlas, by the names of the entries.</summary>
    public IEnumerable<(string Name, string Address)> Entries(string atlas) =>
        _atlases[atlas.ToLowerInvariant()].Select(address => (address[(atlas.Length + 1)..^1], address));

    /// <summary>The files of a picture or of a whole atlas; none for an unknown address.</summary>
    public IEnumerable<string> FilesOf(string address) =>
        FindFile(address) is { } file ? [file] : Entries(address).Select(entry => _files[entry.Address]);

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
