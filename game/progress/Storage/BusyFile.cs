using System.Diagnostics;

namespace Kestrune.Manager;

/// <summary>
/// Waits for other programs. Virus scanners and backups open a file for a moment when it has changed, and meanwhile Windows refuses to open, rename
/// or delete it.
/// </summary>
public static class BusyFile
{
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private const int MillisecondsBetweenTries = 20;
    private const double SecondsOfFramesBetweenTries = 0.1;

    /// <summary>The system's codes for "no space left" and "quota exceeded": first those of Windows, then those of Linux and macOS.</summary>
    private static readonly int[] FullDisk = [unchecked((int)0x80070027), unchecked((int)0x80070070), unchecked((int)0x8007050F), 28, 122, 69];

    /// <summary>The codes for a write-protected disk: that of Windows, then that of Linux and macOS.</summary>
    private static readonly int[] ReadOnlyDisk = [unchecked((int)0x80070013), 30];

    /// <summary>
    /// Tries again until it succeeds or the time is over. Blocks the thread meanwhile: on the game's thread only while the game closes or pauses.
    /// </summary>
    /// <param name="access">One step, such as a rename: another program would find a new file at each repetition of several.</param>
    public static void Retry(Action access, TimeSpan patience)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                access();
                return;
            }
            catch (Exception error) when (IsBusy(error) && Stopwatch.GetElapsedTime(start) < patience)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>The same for the game's thread: between the tries, frames go on.</summary>
    public static async Task<T> Retry<T>(Func<Task<T>> access, TimeSpan patience, IFrames frames)
    {
        for (var secondsLeft = patience.TotalSeconds; ; secondsLeft -= SecondsOfFramesBetweenTries)
        {
            try
            {
                return await access();
            }
            catch (Exception error) when (IsBusy(error) && secondsLeft > 0)
            {
                await frames.RealDelay(SecondsOfFramesBetweenTries);
            }
        }
    }

    public static bool IsDiskFull(Exception error) => error is IOException && FullDisk.Contains(error.HResult);

    /// <summary>Whether permissions or a write-protected disk are in the way, which only the player can change. Windows also refuses a busy file like that.</summary>
    public static bool IsForbidden(Exception error) => error switch
    {
        SaveUnreadableException { InnerException: { } cause } => IsForbidden(cause),
        UnauthorizedAccessException => !OperatingSystem.IsWindows(),
        _ => error is IOException && ReadOnlyDisk.Contains(error.HResult),
    };

    /// <summary>Whether the refusal may pass.</summary>
    public static bool IsBusy(Exception error) => error switch
    {
        SaveUnreadableException { InnerException: { } cause } => IsBusy(cause),
        FileNotFoundException or DirectoryNotFoundException => false,
        IOException or UnauthorizedAccessException => !IsDiskFull(error) && !IsForbidden(error),
        _ => false,
    };
}
