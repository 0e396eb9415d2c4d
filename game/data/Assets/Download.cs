/*
 * Paces the copying of a batch of files by the game clock. The time since construction, multiplied
 * by the configured speed, gives a byte budget, and a call of Continue copies, in queue order, the
 * files that fit into it whole. Once the download has succeeded or failed, further calls do
 * nothing.
 */
namespace Kestrune.Data;

/// <summary>A file on the server and its place in the player's data folder.</summary>
public sealed record RemoteFile(string Source, string Target, long Size);

/// <summary>A running download. Its owner awaits <see cref="Continue"/> once a frame. Files that have arrived are kept when it fails.</summary>
public sealed class Download
{
    private readonly Queue<RemoteFile> _files;
    private readonly long _size;
    private readonly DownloadSettings _settings;
    private readonly ContentServer _server;
    private readonly IClock _clock;
    private readonly TimeSpan _start;
    private long _copied;

    public Download(IReadOnlyCollection<RemoteFile> files, DownloadSettings settings, ContentServer server, IClock clock)
    {
        _files = new(files);
        _size = files.Sum(static file => file.Size);
        _settings = settings;
        _server = server;
        _clock = clock;
        _start = clock.GameTime;
        Succeeded = _files.Count == 0;
    }

    public bool IsDone => Succeeded || Failed;

    public bool Succeeded { get; private set; }

    public bool Failed { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => Succeeded ? 1 : (float)((double)Received / _size);

    /// <summary>
    /// Comes from elapsed time, not from bytes on disk; the cap keeps Progress from passing 1.
    /// </summary>
    private long Received => Math.Min(_size, (long)((_clock.GameTime - _start).TotalSeconds * _settings.BytesPerSecond));

    public async Task Continue()
    {
        if (IsDone)
            return;

        if (!_server.IsReachable)
        {
            Fail(new ConnectionFailedException());
            return;
        }

        if (_settings.Fails)
        {
            Failed = true;
            return;
        }

        try
        {
            // At 2,000,000 bytes per second, 1.5 seconds allow 3,000,000: a first file of
            // 2,000,000 is copied, a second of 1,500,000 waits until 1.75 seconds.
            while (_files.TryPeek(out var file) && _copied + file.Size <= Received)
            {
                await _server.Copy(file.Source, file.Target);
                _copied += file.Size;
                // Dequeued only after the copy, so a file whose copy throws stays queued and
                // Succeeded remains false below.
                _files.Dequeue();
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Fail(error);
        }

        Succeeded = _files.Count == 0;
    }

    private void Fail(Exception error)
    {
        Failed = true;
        _server.ExceptionHandler?.Invoke(nameof(Download), error);
    }
}
