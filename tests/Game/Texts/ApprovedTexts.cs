using System.Text.RegularExpressions;

namespace Kestrune.Tests;

/// <summary>
/// Compares what the screens say in English with the lists in <see cref="Folder"/>: a file for each tour, a line for each text. "./test --accept"
/// writes them anew.
/// </summary>
internal static partial class ApprovedTexts
{
    private static readonly string Folder = Path.Combine(Checkout.Root, "tests", "Game", "Texts", "Approved");

    public static void Compare(string tour, Proofreader reader)
    {
        var file = Path.Combine(Folder, tour + ".txt");
        var seen = reader.ReadInterface().Select(static line => $"{line.Place}: {Clock().Replace(line.Text.ReplaceLineEndings(" / "), "0:00")}")
            .Distinct().Order(StringComparer.Ordinal).ToList();
        if (Environment.GetEnvironmentVariable("KESTRUNE_ACCEPT") == "1")
        {
            Directory.CreateDirectory(Folder);
            File.WriteAllText(file, string.Concat(seen.Select(static line => line + "\n")));
            return;
        }

        var approved = File.Exists(file) ? File.ReadAllLines(file) : [];
        var changes = approved.Except(seen).Select(static line => "- " + line).Concat(seen.Except(approved).Select(static line => "+ " + line))
            .OrderBy(static line => line[2..], StringComparer.Ordinal).ToList();
        Assert.True(changes.Count == 0, $"""
            The screens of {tour} say something else than before:
            {string.Join('\n', changes)}
            If this is as it should be, run ./test --accept and commit the changed lists.
            """);
    }

    /// <summary>A countdown depends on how long the tour stays.</summary>
    [GeneratedRegex(@"\d+(:\d\d)+")]
    private static partial Regex Clock();
}
