/*
 * Checks the text files without looking at a screen. One test compares the languages of each entry
 * in content/texts and of the character cards, and gathers all mistakes before it fails. The other
 * searches the game's code and its balance and config files for quoted keys, and looks each up in
 * a started game.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Kestrune.Tests;

public sealed partial class TextsTests
{
    private static readonly string[] Languages = ["en", "es", "de"];

    [Fact]
    public void The_interface_speaks_all_its_languages()
    {
        var mistakes = new List<string>();
        var files = new Dictionary<string, string>();
        var cards = Cards();

        foreach (var file in Directory.EnumerateFiles(Path.Combine(Checkout.Content, "texts"), "*.json"))
        {
            using var texts = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in texts.RootElement.EnumerateObject())
            {
                // The dictionary keeps the file in which a key was first found, so the message can
                // name both places. A key that stands twice in one file is reported too, with that
                // file named twice.
                if (!files.TryAdd(entry.Name, Path.GetFileName(file)))
                    mistakes.Add($"{entry.Name} stands in {files[entry.Name]} and in {Path.GetFileName(file)}");

                var words = entry.Value.EnumerateObject().ToDictionary(static text => text.Name, static text => text.Value.GetString()!);
                foreach (var language in Languages)
                {
                    // A language may be missing here if a character card supplies the same key in
                    // it.
                    if (!words.ContainsKey(language) && !cards.Contains((language, entry.Name)))
                        mistakes.Add($"{entry.Name} is not written in \"{language}\"");
                }

                if (words.Values.Any(string.IsNullOrWhiteSpace))
                    mistakes.Add($"{entry.Name} is empty in one language");
                // Compares the sets of placeholders, not their order: "{0} of {1}" and "{1}: {0}"
                // agree, while a translation without {1} is a mistake.
                if (words.Values.Select(Places).Distinct().Count() > 1)
                    mistakes.Add($"{entry.Name} does not fill the same places in each language");
            }
        }

        // Names are the same everywhere, and the line with the evening photo is in the story's language.
        string[] onlyInBooks = ["loc_profile_name_", "loc_profile_evening_"];
        // Starts from the English card texts and asks for German ones. A key that also stands in
        // the text files passes, because the loop above has already checked its languages.
        foreach (var (_, key) in cards.Where(card => card.Language == "en" && !Array.Exists(onlyInBooks, card.Key.StartsWith)))
        {
            if (!cards.Contains(("de", key)) && !files.ContainsKey(key))
                mistakes.Add($"{key} is not written in \"de\"");
        }

        Assert.Empty(mistakes);
    }

    [Fact]
    public void Every_text_the_game_asks_for_is_written()
    {
        using var game = GameDriver.Start();
        var translations = game.Get<Translations>();
        // Keys put together at run time are not found: the pattern takes "loc_spin", but not a
        // string with a brace in it. DistinctBy keeps the first file that asks for a key.
        var asked = Directory.EnumerateFiles(Path.Combine(Checkout.Root, "game"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Path.Combine(Checkout.Content, "balance"), "*.json"))
            .Concat(Directory.EnumerateFiles(Path.Combine(Checkout.Content, "config"), "*.json"))
            .SelectMany(static file => Key().Matches(File.ReadAllText(file)).Select(match => (Key: match.Groups[1].Value, File: Path.GetFileName(file))))
            .DistinctBy(static asked => asked.Key);

        var missing = asked.Where(asked => !translations.TryGet(asked.Key, out _)).Select(static asked => $"{asked.Key} in {asked.File}").ToList();
        Assert.Empty(missing);
    }

    /// <summary>Character card texts come from the books, and exist only in the books' languages.</summary>
    private static HashSet<(string Language, string Key)> Cards()
    {
        // The set is filled before the game is disposed, so callers can use it afterwards.
        using var game = GameDriver.Start();
        return
        [
            .. from card in game.Get<Kestrune.Compiler.BookLibrary>().Cards.Values
               from language in card.Texts
               from key in language.Value.Keys
               select (language.Key, key),
        ];
    }

    /// <summary>
    /// Each placeholder counts once and in sorted order, so "{1} {0} {1}" gives "{0} {1}".
    /// </summary>
    private static string Places(string text) => string.Join(' ', Place().Matches(text).Select(static place => place.Value).Distinct().Order());

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Place();

    // A key that ends with "_" is a prefix.
    [GeneratedRegex("\"(loc_[^\"{]*[^\"{_])\"")]
    private static partial Regex Key();
}
