namespace Kestrune.DebugTools;

/// <summary>The tools' notices. They are logged as errors so that they reach errors.log; the prefix tells them from real ones.</summary>
public static class DebugLog
{
    public const string Prefix = "[debug] ";

    public static void Write(object? notice) => Log.Error($"{Prefix}{notice}");
}
