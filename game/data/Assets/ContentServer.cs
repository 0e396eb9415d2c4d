using System.Text.Json;

namespace Kestrune.Data;

/// <summary>
/// Stands in for the server with the pictures that are not installed with the game: they are copied from the content
/// into the player's data folder, as fast as the settings say. A file of the same name in the cloud folder replaces the
/// settings, so that a slow or failing server can be tried by hand. Nothing arrives while the device is offline.
/// </summary>
public sealed class ContentServer(
    GameEnvironment environment, ContentTables tables, PictureIndex index, CheckNetworkReachability network, IClock clock, IFrames frames)
{
    /// <summary>Longer than for a save: nothing but this picture waits.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly string _folder = Path.Combine(environment.DataFolder, "downloads");
    private readonly DownloadSettings _settings = tables.Read<DownloadSettings>();

    /// <summary>The running copies by target. A gallery and a download may ask for the same picture.</summary>
    private readonly Dictionary<string, Task> _copies = [];

    /// <summary>Receives the operation's name and the exception when a download fails for lack of a network or of disk space.</summary>
    public Action<string, Exception>? ExceptionHandler { get; set; }

    public bool IsReachable => network.IsNetworkAvailable;

    public long MissingBytes(IEnumerable<string> addresses) => MissingFiles(addresses).Sum(static file => file.Size);

    public Download Start(IEnumerable<string> addresses) => new(MissingFiles(addresses), CurrentSettings(), this, clock);

    /// <summary>The path of the installed file, or of its downloaded copy.</summary>
    public string LocalPath(string file) => Path.Combine(IsRemote(file) ? _folder : index.Folder, file);

    /// <summary>False when the file is in the index, but neither installed nor downloaded.</summary>
    public bool Has(string file) => File.Exists(Path.Combine(index.Folder, file)) || File.Exists(LocalPath(file));

    /// <summary>Whether the file is still to be downloaded.</summary>
    public bool IsMissing(string file) => IsRemote(file) && !IsDownloaded(file);

    /// <summary>Fetches a single picture that is needed at once.</summary>
    /// <exception cref="ConnectionFailedException">The device is offline.</exception>
    public async Task Provide(string file)
    {
        if (!IsMissing(file))
            return;

        if (!IsReachable)
            throw new ConnectionFailedException();
        if (CurrentSettings().Fails)
            throw new IOException($"{file} cannot be downloaded now.");

        await Copy(Path.Combine(index.Folder, file), LocalPath(file));
    }

    /// <summary>Frames go on, also while another program holds the file. A second request for the same file joins the first.</summary>
    public Task Copy(string source, string target)
    {
        if (_copies.TryGetValue(target, out var running))
            return running;

        var copy = CopyThroughTemporaryFile(source, target);
        if (!copy.IsCompleted)
            _copies[target] = copy;
        return copy;
    }

    /// <summary>Deletes a damaged copy, so that the next request downloads it again.</summary>
    /// <param name="path">Any path. Only a downloaded file is deleted.</param>
    public void RemoveDownload(string path)
    {
        if (path.StartsWith(_folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            File.Delete(path);
    }

    /// <summary>Deletes the downloaded copies and the folders that this empties. Foreign files stay.</summary>
    public void RemoveDownloads() => RemoveCopies(index.Folder, _folder);

    private static void RemoveCopies(string originals, string copies)
    {
        if (!Directory.Exists(copies))
            return;

        foreach (var folder in Directory.GetDirectories(originals))
            RemoveCopies(folder, Path.Combine(copies, Path.GetFileName(folder)));
        foreach (var copy in Directory.GetFiles(originals).Select(file => Path.Combine(copies, Path.GetFileName(file))))
        {
            File.Delete(copy);
            File.Delete(copy + AtomicFile.TemporarySuffix);
        }

        if (!Directory.EnumerateFileSystemEntries(copies).Any())
            Directory.Delete(copies);
    }

    /// <summary>An interrupted copy leaves no partial picture.</summary>
    private async Task CopyThroughTemporaryFile(string source, string target)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            var unfinished = target + AtomicFile.TemporarySuffix;
            await Try(() => File.Copy(source, unfinished, overwrite: true));
            await Try(() => File.Move(unfinished, target, overwrite: true));
        }
        finally
        {
            _copies.Remove(target);
        }

        Task Try(Action step) => BusyFile.Retry(
            () => environment.RunInBackground(() =>
            {
                step();
                return true;
            }),
            Patience,
            frames);
    }

    private List<RemoteFile> MissingFiles(IEnumerable<string> addresses) =>
    [
        .. from file in addresses.SelectMany(index.FilesOf).Distinct()
           where IsMissing(file)
           let source = new FileInfo(Path.Combine(index.Folder, file))
           where IsInstalled(source)
           select new RemoteFile(source.FullName, LocalPath(file), source.Length),
    ];

    /// <summary>A photo that the installation lacks can never be downloaded, so the game must not wait for it.</summary>
    private static bool IsInstalled(FileInfo source)
    {
        if (!source.Exists)
            Log.Warning($"The installation lacks the picture {source.FullName}");
        return source.Exists;
    }

    private bool IsRemote(string file) => _settings.RemoteFolders.Exists(folder => file.StartsWith(folder, StringComparison.Ordinal));

    // A new version of the game may bring another picture under the same name.
    private bool IsDownloaded(string file)
    {
        var (copy, source) = (new FileInfo(LocalPath(file)), new FileInfo(Path.Combine(index.Folder, file)));
        return copy.Exists && (!source.Exists || copy.Length == source.Length);
    }

    private DownloadSettings CurrentSettings()
    {
        var file = Path.Combine(environment.CloudFolder, nameof(DownloadSettings) + ".json");
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize(File.ReadAllBytes(file), DataJson.Default.DownloadSettings) ?? _settings : _settings;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{file} cannot be read: {error.Message}");
            return _settings;
        }
    }
}
