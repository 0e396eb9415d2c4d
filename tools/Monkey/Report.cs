/*
 * Turns the session results into a console summary. Print groups the faults of all sessions by
 * title, then lists memory use, coverage and totals. Tally does the counting for scenes, popups
 * and gains, and AllPopups supplies the full set from which the popups that were met are
 * subtracted.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Monkey;

/// <summary>Prints each distinct fault with its earliest occurrence, then how much of the game was reached.</summary>
internal static class Report
{
    public static void Print(List<SessionResult> results)
    {
        // The title joins kind and key, so equal keys under different kinds stay separate faults.
        var faults = results.SelectMany(static result => result.Faults).GroupBy(static fault => fault.Title).OrderBy(static same => same.Key).ToList();
        // Earliest means the fewest seconds into its own session, which gives the shortest run to
        // repeat.
        foreach (var same in faults)
            Console.WriteLine($"{same.MinBy(static fault => fault.Second)}\n  in {same.Count()} of {results.Count} seeds");

        foreach (var result in results.Where(static result => result.Memory.Length > 0))
            Console.WriteLine($"memory of seed {result.Seed}: {result.Memory}");
        Console.WriteLine($"scenes (in how many seeds): {Tally(results.SelectMany(static result => result.Scenes))}");
        Console.WriteLine($"popups (in how many seeds): {Tally(results.SelectMany(static result => result.Popups))}");
        Console.WriteLine($"popups not met: {string.Join(", ", AllPopups().Except(results.SelectMany(static result => result.Popups)).Order())}");
        Console.WriteLine($"gained by play (in how many seeds): {Tally(results.SelectMany(static result => result.Reached))}");
        // Max over plain numbers throws on an empty list, so at least one result is needed.
        Console.WriteLine($"furthest: level {results.Max(static result => result.Level)}, {results.Max(static result => result.Matches)} matches, "
            + $"{results.Max(static result => result.Chapters)} chapters; {results.Sum(static result => result.Movements)} movements added up");
        Console.WriteLine($"{results.Sum(static result => result.Seconds) / 60:0} game minutes with {results.Count} seeds, {results.Sum(static result => result.Actions)} actions, "
            + $"{results.Sum(static result => result.Restarts)} restarts ({results.Sum(static result => result.Kills)} after a kill), {faults.Count} distinct faults");
    }

    /// <summary>
    /// Found by reflection, so a new concrete popup class in that assembly is included without
    /// being registered.
    /// </summary>
    private static IEnumerable<string> AllPopups() => typeof(BasePopupView).Assembly.GetTypes()
        .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(BasePopupView)))
        .Select(static type => type.Name);

    /// <summary>
    /// Menu, LoveGame, Menu becomes "LoveGame 1, Menu 2": sorted by name, not by count.
    /// </summary>
    private static string Tally(IEnumerable<string> names) =>
        string.Join(", ", names.CountBy(static name => name).OrderBy(static entry => entry.Key).Select(static entry => $"{entry.Key} {entry.Value}"));
}
