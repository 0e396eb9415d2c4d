using System.Text.Json;
using System.Text.RegularExpressions;
using Kestrune.Views;

namespace Kestrune.Tests;

/// <summary>Records the texts on the screen, and reports those that did not fit, those that were never shown, and buttons that are in the way.</summary>
public sealed class Proofreader
{
    /// <summary>Pictures that can be tapped carry others, and some small buttons take taps from beside their picture.</summary>
    private static readonly string[] Intended =
        [.. new[] { "Photo", "Person", "Caption", "Choose a smile", "Close the smiles", "Totem info" }.Select(static name => $"on the button \"{name}\"")];

    private readonly HashSet<(string Place, string Text)> _read = [];
    private readonly SortedSet<string> _misfits = [];

    /// <summary>Each language in a window of another size: the usual, the tallest and the smallest.</summary>
    public static TheoryData<string, string, int, int> Editions => new()
    {
        { "English", "en", 540, 960 },
        { "Spanish", "es", 360, 880 },
        { "German", "de", 270, 480 },
    };

    /// <summary>Each with the popup or scene in which it was found.</summary>
    public IEnumerable<string> Misfits => _misfits;

    public void Read(GameDriver game)
    {
        // On its way a trophy notice is partly beyond the edge of the screen.
        while (game.Get<Stage>().Header.Find<TrophyNotificationView>() is { Active: true, TakesTaps: false })
            game.Advance(0.1);

        var place = game.Popups.LastOrDefault() ?? game.Scene;
        _read.UnionWith(game.Texts.Select(text => (place, text)));
        _misfits.UnionWith(game.Misfits.Concat(game.ButtonMisfits.Where(static fault => !Array.Exists(Intended, fault.Contains))).Select(fault => $"{place}: {fault}"));
    }

    /// <summary>The interface text keys that were never shown in this language.</summary>
    public IEnumerable<(string File, string Key)> FindUnread(string code) => ReadTable(code)
        .Where(entry => !_read.Any(seen => entry.Pattern.IsMatch(seen.Text)))
        .Select(static entry => (entry.File, entry.Key));

    /// <summary>The English texts of the interface, and numbers, each with the popup or scene that showed it. Stories are left out.</summary>
    public IEnumerable<(string Place, string Text)> ReadInterface()
    {
        var table = ReadTable("en").ToList();
        return _read.Where(seen => !seen.Text.Any(char.IsLetter) || table.Exists(entry => entry.Pattern.IsMatch(seen.Text)));
    }

    private static IEnumerable<(string File, string Key, Regex Pattern)> ReadTable(string code)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Checkout.Content, "texts"), "*.json"))
        {
            using var texts = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in texts.RootElement.EnumerateObject())
            {
                if (entry.Value.TryGetProperty(code, out var text))
                    yield return (Path.GetFileName(file), entry.Name, PatternOf(text.GetString()!));
            }
        }
    }

    /// <summary>Allows a sprite before the text, and any value in its placeholders.</summary>
    private static Regex PatternOf(string text)
    {
        var pattern = Regex.Escape(RichText.Strip(text).Trim());
        return new($@"^(\W\s*)?{Regex.Replace(pattern, @"\\\{\d}", ".+")}$");
    }
}
