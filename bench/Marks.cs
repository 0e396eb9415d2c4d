/*
 * Writes the results as single lines, "mark" with a name or "ft" with a phase and its frame times,
 * to the console or, if BENCH_LOG is set, to the end of that file.
 */
using System.Globalization;

namespace Kestrune.Bench;

/// <summary>The marker lines that the measuring script reads from the output.</summary>
internal static class Marks
{
    private static readonly string? LogPath = Environment.GetEnvironmentVariable("BENCH_LOG");

    public static void Add(string name) => Write($"mark {name}");

    /// <summary>
    /// The invariant culture keeps the decimal point, as in "ft cap 16.67 16.70", whatever the
    /// system's language.
    /// </summary>
    public static void WriteTimes(string phase, IEnumerable<double> milliseconds) =>
        Write($"ft {phase} {string.Join(' ', milliseconds.Select(static time => time.ToString("F2", CultureInfo.InvariantCulture)))}");

    public static void Write(string line)
    {
        if (LogPath is null)
            Console.WriteLine(line);
        else
            File.AppendAllText(LogPath, line + "\n");
    }
}
