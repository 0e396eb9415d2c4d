using System.Text;

namespace Kestrune.Manager;

/// <summary>
/// Downloads exported sheets and content packs for authors. Downloads are only stored, under a sanitised name in the folder "Temp", and never
/// executed.
/// </summary>
public sealed class DownloadManager
{
    private const long MostBytes = 256 << 20;

    private readonly HttpClient _client;
    private readonly FetchedFiles _files;

    public DownloadManager(string dataFolder, HttpMessageHandler? server = null)
    {
        _files = new FetchedFiles(dataFolder, "Temp");
        _client = new HttpClient(server ?? new HttpClientHandler()) { MaxResponseContentBufferSize = MostBytes };
    }

    /// <summary>The downloaded bytes; null if the download is empty.</summary>
    /// <param name="save">Keeps a copy, if the address ends with a file name or one is given.</param>
    public async Task<byte[]?> DownloadContent(string url, bool save = false, string? fileName = null)
    {
        var address = ParseAddress(url);
        fileName ??= FileNameOf(address);
        var path = save && fileName is not null ? _files.PathOf(fileName) : null;

        if (await Fetch(address) is not { } bytes)
            return null;

        if (path is not null)
            AtomicFile.Write(path, bytes);
        return bytes;
    }

    /// <summary>Returns the path of the saved pack, or null.</summary>
    public async Task<string?> DownloadContentPack(string url)
    {
        var address = ParseAddress(url);
        if (FileNameOf(address) is not { } fileName)
        {
            Log.Error("Can't get filename from url");
            return null;
        }

        var path = _files.PathOf(fileName);
        if (await Fetch(address) is not { } bytes)
            return null;

        AtomicFile.Write(path, bytes);
        return path;
    }

    private static Uri ParseAddress(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps
            ? address
            : throw new ArgumentException($"Only https addresses are fetched, not \"{url}\".", nameof(url));

    private static string? FileNameOf(Uri address) =>
        Uri.UnescapeDataString(address.Segments[^1]) is var name && name.Contains('.') ? name : null;

    private async Task<byte[]?> Fetch(Uri address)
    {
        var bytes = await _client.GetByteArrayAsync(address);
        if (bytes.Length > 2 || Encoding.UTF8.GetString(bytes) is not ("" or "{}"))
            return bytes;

        Log.Warning("Unable to Retreive data from the sheets");
        return null;
    }
}
