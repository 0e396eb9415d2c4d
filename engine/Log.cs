namespace Kestrune.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>Logs to the current listener: the console, the log file or a test's driver. Never log secrets or account ids.</summary>
public static class Log
{
    // Async-local, so that games running in one process (parallel tests) have separate logs.
    private static readonly AsyncLocal<Action<LogLevel, string, Exception?>?> Listener = new();

    public static void Listen(Action<LogLevel, string, Exception?>? listener) => Listener.Value = listener;

    public static void Info(string text) => Write(LogLevel.Info, text, null);

    public static void Warning(string text) => Write(LogLevel.Warning, text, null);

    public static void Error(string text, Exception? error = null) => Write(LogLevel.Error, text, error);

    private static void Write(LogLevel level, string text, Exception? error)
    {
        if (Listener.Value is { } listener)
            listener(level, text, error);
        else if (level > LogLevel.Info)
            Console.Error.WriteLine(error is null ? $"{level}: {text}" : $"{level}: {text}: {error}");
    }
}
