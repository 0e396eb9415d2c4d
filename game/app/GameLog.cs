namespace Kestrune;

/// <summary>Writes warnings and errors to errors.log in the data folder.</summary>
public sealed class GameLog(GameEnvironment environment)
{
    public const string FileName = "errors.log";
    private const int KeptErrors = 1000;
    private const long MaxFileBytes = 1_000_000;

    private readonly Lock _gate = new();
    private readonly List<string> _errors = [];

    /// <summary>Raised for each logged error, on any thread.</summary>
    public event Action? ErrorEvent;

    public IReadOnlyList<string> Errors
    {
        get
        {
            lock (_gate)
                return [.. _errors];
        }
    }

    public void Write(LogLevel level, string text, Exception? error)
    {
        if (level == LogLevel.Info)
            return;

        var line = error is null ? text : $"{text}: {error}";
        lock (_gate)
        {
            if (level == LogLevel.Error && _errors.Count < KeptErrors)
                _errors.Add(line);

            try
            {
                Directory.CreateDirectory(environment.DataFolder);
                var file = new FileInfo(Path.Combine(environment.DataFolder, FileName));
                if (file.Exists && file.Length > MaxFileBytes)
                    file.Delete();
                File.AppendAllText(file.FullName, $"{level}: {line}{Environment.NewLine}");
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine($"{level}: {line}");
            }
        }

        if (level == LogLevel.Error)
            ErrorEvent?.Invoke();
    }
}
