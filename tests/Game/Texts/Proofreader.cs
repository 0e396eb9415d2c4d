using System.Text.Json;
using System.Text.RegularExpressions;

namespace Kestrune.Tests;

/// <summary>Records the texts on the screen, and reports those that did not fit and those that were never shown.</summary>
public sealed class Proofreader
{
    private readonly HashSet<string> _read = [];
    private readonly SortedSet<string> _misfits = [];

    /// <summary>Each with the popup or scene in which it was found.</summary>
    public IEnumerable<string> Misfits => _misfits;

    public void Read(GameDriver game)
    {
        _read.UnionWith(game.Texts);
        var place = game.Popups.LastOrDefault() ?? game.Scene;
        _misfits.UnionWith(game.Misfits.Select(fault => $"{place}: {fault}"));
    }

    /// <summary>The interface text keys that were never shown in this language.</summary>
    public IEnumerable<(string File, string Key)> FindUnread(string code)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Checkout.Content, "texts"), "*.json"))
        {
            using var texts = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in texts.RootElement.EnumerateObject())
            {
                if (entry.Value.TryGetProperty(code, out var text) && !IsRead(text.GetString()!))
                    yield return (Path.GetFileName(file), entry.Name);
            }
        }
    }

    private bool IsRead(string text)
    {
        // Allows a sprite before the text, and any value in its placeholders.
        var pattern = Regex.Escape(RichText.Strip(text).Trim());
        return _read.Any(new Regex($@"^(\W\s*)?{Regex.Replace(pattern, @"\\\{\d}", ".+")}$").IsMatch);
    }
}
