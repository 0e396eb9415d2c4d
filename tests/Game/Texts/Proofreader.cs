using System.Text.Json;
using System.Text.RegularExpressions;

namespace Kestrune.Tests;

/// <summary>Reads what stands on the screen, and knows afterwards what did not fit and which texts were never there.</summary>
public sealed class Proofreader
{
    private readonly HashSet<string> _read = [];
    private readonly SortedSet<string> _misfits = [];

    /// <summary>With the popup, or else the scene, that they were found in.</summary>
    public IEnumerable<string> Misfits => _misfits;

    public void Read(GameDriver game)
    {
        _read.UnionWith(game.Texts);
        var place = game.Popups.LastOrDefault() ?? game.Scene;
        _misfits.UnionWith(game.Misfits.Select(fault => $"{place}: {fault}"));
    }

    /// <summary>The keys of the interface's texts that nobody has seen in this language.</summary>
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
        // A picture may stand before the words, and something else in the places left for it.
        var pattern = Regex.Escape(RichText.Strip(text).Trim());
        return _read.Any(new Regex($@"^(\W\s*)?{Regex.Replace(pattern, @"\\\{\d}", ".+")}$").IsMatch);
    }
}
