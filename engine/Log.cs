namespace Kestrune.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>Writes to whoever listens: the console, the log file, the driver of a test. Never log secrets or account ids.</summary>
public static class Log
{
    // Follows the asynchronous flow, so that two games in one process do not read each other's log.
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
