namespace Kestrune.Manager;

/// <summary>The diagnostic log of the publisher's services. Never pass it keys or account ids.</summary>
public static class QuendraLog
{
    private const string Tag = "[Quendra]";

    public static void AddLog(string message) => Log.Info($"{Tag} {message}");
}
