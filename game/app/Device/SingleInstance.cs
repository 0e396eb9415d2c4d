using System.IO.Pipes;
using System.Net.Sockets;
using System.Text;

namespace Kestrune;

/// <summary>
/// Allows only one process per data folder, so that two games cannot overwrite each other's saves. A second start passes its link to the running game
/// and exits.
/// </summary>
public sealed class SingleInstance : IDisposable
{
    private const string LockFileName = "running.lock";
    private const int MostKnocks = 50;
    private const int KnockMilliseconds = 200;

    private readonly string _lockPath;
    private readonly FileStream? _lockFile;
    private readonly CancellationTokenSource _end = new();

    private SingleInstance(string lockPath, FileStream? lockFile) => (_lockPath, _lockFile) = (lockPath, lockFile);

    /// <summary>Takes the folder's lock, or returns null if another process holds it. The system releases the lock even after a crash.</summary>
    /// <exception cref="IOException">The lock cannot be taken and no game answers. The message says why.</exception>
    public static SingleInstance? Claim(GameEnvironment environment)
    {
        var path = Path.Combine(Path.GetFullPath(environment.DataFolder), LockFileName);

        // Retry: a game that is starting up or shutting down holds the lock but does not answer yet.
        for (var knock = 0; knock < MostKnocks; knock++)
        {
            if (TryLock(path, out var lockFile))
                return new(path, lockFile);
            if (TryHandOver(PipeNameOf(path), environment.StartLink))
                return null;
        }

        throw new IOException($"'{path}' is in use.");
    }

    /// <param name="started">Called on a background thread for each later start, with its link or an empty string.</param>
    public void Listen(Action<string> started) => _ = Answer(started);

    /// <summary>Call on shutdown, so that a new start waits for the lock instead of handing over its link.</summary>
    public void StopListening() => _end.Cancel();

    public void Dispose()
    {
        StopListening();
        _lockFile?.Dispose();
    }

    /// <summary>Opens the pipe before the first await, so that it accepts connections even if the thread pool is busy.</summary>
    private async Task Answer(Action<string> started)
    {
        try
        {
            using var pipe = new NamedPipeServerStream(
                PipeNameOf(_lockPath), PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            while (true)
            {
                await pipe.WaitForConnectionAsync(_end.Token).ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
                using var reader = new StreamReader(pipe, leaveOpen: true);
                started(await reader.ReadToEndAsync(_end.Token).ConfigureAwait(false));
                pipe.Disconnect();
            }
        }
        catch (OperationCanceledException)
        {
            // Normal shutdown.
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException)
        {
            Log.Error("Further starts of the game cannot reach this one", error);
        }
    }

    private static bool TryLock(string path, out FileStream? lockFile)
    {
        lockFile = null;
        try
        {
            PrivateFolder.Create(Path.GetDirectoryName(path)!);
            lockFile = new(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException && !Path.Exists(path))
        {
            // A read-only folder needs no lock: no game can save there.
            return true;
        }
        catch (UnauthorizedAccessException error)
        {
            throw new IOException(error.Message, error);
        }
        catch (IOException)
        {
            return false;
        }
    }

    private static bool TryHandOver(string pipeName, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", pipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(KnockMilliseconds);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException or SocketException)
        {
            return false;
        }
    }

    private static string PipeNameOf(string lockPath) => InstancePipe.NameFor(Path.GetDirectoryName(lockPath)!);
}
