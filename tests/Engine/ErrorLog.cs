namespace Kestrune.Tests;

/// <summary>Collects what would otherwise be printed as an error.</summary>
internal sealed class ErrorLog : IDisposable
{
    public ErrorLog()
    {
        Log.Listen((level, text, _) =>
        {
            if (level == LogLevel.Error)
                Errors.Add(text);
        });
    }

    public List<string> Errors { get; } = [];

    public void Dispose() => Log.Listen(null);
}
