/*
 * Records log lines in memory and appends warnings and errors to a file. Write first adds the line
 * to the short history, then, unless it is only information, to the file and perhaps the error
 * list, and finally raises the event. One lock guards both collections and the file, so Write may
 * be called from several threads.
 */
namespace Kestrune;

/// <summary>Writes warnings and errors to errors.log in the data folder.</summary>
public sealed class GameLog(GameEnvironment environment)
{
    public const string FileName = "errors.log";
    private const int KeptErrors = 1000;
    private const int KeptLines = 200;
    private const long MaxFileBytes = 1_000_000;

    private readonly Lock _gate = new();
    /// <summary>
    /// Keeps the first 1000 errors and ignores later ones, whereas the queue below drops its oldest
    /// line beyond 200.
    /// </summary>
    private readonly List<string> _errors = [];
    private readonly Queue<(LogLevel Level, string Text)> _recentLines = new();

    /// <summary>Raised for each logged exception, on any thread.</summary>
    public event Action? ExceptionEvent;

    public IReadOnlyList<string> Errors
    {
        get
        {
            // Copies under the lock, so a caller can enumerate the result while other threads
            // write.
            lock (_gate)
                return [.. _errors];
        }
    }

    /// <summary>The latest lines of all levels, oldest first. Exceptions appear by type only: their messages may quote saves or account files.</summary>
    public IReadOnlyList<(LogLevel Level, string Text)> RecentLines
    {
        get
        {
            lock (_gate)
                return [.. _recentLines];
        }
    }

    public void Write(LogLevel level, string text, Exception? error)
    {
        lock (_gate)
        {
            _recentLines.Enqueue((level, error is null ? text : $"{text}: {error.GetType().Name}"));
            if (_recentLines.Count > KeptLines)
                _recentLines.Dequeue();
        }

        if (level == LogLevel.Info)
            return;

        var line = error is null ? text : $"{text}: {error}";
        lock (_gate)
        {
            if (level == LogLevel.Error && _errors.Count < KeptErrors)
                _errors.Add(line);

            try
            {
                PrivateFolder.Create(environment.DataFolder);
                var file = new FileInfo(Path.Combine(environment.DataFolder, FileName));
                // An oversized file is deleted whole, and the append below starts a new one.
                if (file.Exists && file.Length > MaxFileBytes)
                    file.Delete();
                File.AppendAllText(file.FullName, $"{level}: {line}{Environment.NewLine}");
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // A full or locked disk must not make logging itself throw, so the line goes to
                // the console instead.
                Console.Error.WriteLine($"{level}: {line}");
            }
        }

        // Raised outside the lock, so a slow handler does not hold up other threads that log.
        if (error is not null)
            ExceptionEvent?.Invoke();
    }
}
