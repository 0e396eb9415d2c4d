using System.IO.Pipes;
using System.Net.Sockets;
using System.Text;

namespace Kestrune;

/// <summary>
/// One game at a time on a data folder: of two, each would save over what was played in the other.
/// A second start hands its link to the game that runs, and ends.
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

    /// <summary>None when another game has the folder. The system frees it however that one ends.</summary>
    /// <exception cref="IOException">The lock cannot be taken and no game answers. The message says why.</exception>
    public static SingleInstance? Claim(GameEnvironment environment)
    {
        var path = Path.Combine(Path.GetFullPath(environment.DataFolder), LockFileName);

        // A game that is just starting or ending does not answer: in a moment it will, or it is gone.
        for (var knock = 0; knock < MostKnocks; knock++)
        {
            if (TryLock(path, out var lockFile))
                return new(path, lockFile);
            if (TryHandOver(PipeNameOf(path), environment.StartLink))
                return null;
        }

        throw new IOException($"Another program holds '{path}', or a game that does not answer.");
    }

    /// <param name="started">Called on another thread for each further start, with its link or an empty text.</param>
    public void Listen(Action<string> started) => _ = Answer(started);

    /// <summary>The game is closing: whoever starts it now waits for the folder.</summary>
    public void StopListening() => _end.Cancel();

    public void Dispose()
    {
        StopListening();
        _lockFile?.Dispose();
    }

    /// <summary>The pipe is open before the first wait: a knock is heard also while all other threads are busy.</summary>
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
            // The game ends.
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
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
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
