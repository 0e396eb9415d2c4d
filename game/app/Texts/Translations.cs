using System.Text;
using System.Text.Json;
using Kestrune.Compiler;

namespace Kestrune;

/// <summary>The interface texts in the current language, with English as the fallback.</summary>
public sealed class Translations
{
    public const string LanguageFile = "language";
    private const string CharacterKeys = "loc_profile_";

    private readonly GameEnvironment _environment;
    private readonly GameLanguages _languages;
    private readonly BookLibrary _books;
    private readonly FileWriter _writer;
    private readonly Dictionary<string, Dictionary<string, string>> _texts = [];
    private readonly HashSet<string> _missing = [];
    private string _currentLanguage;
    private string? _storedLanguage;

    /// <summary>The stored language exists, but another program holds the file.</summary>
    private bool _isStoredLanguageUnread;
    private bool _knowsCharacters;

    public Translations(GameEnvironment environment, GameLanguages languages, BookLibrary books, FileWriter writer)
    {
        _environment = environment;
        _languages = languages;
        _books = books;
        _writer = writer;
        _storedLanguage = ReadStoredLanguage();
        _currentLanguage = _storedLanguage ?? environment.DeviceLanguage;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(environment.ContentFolder, "texts"), "*.json").Order())
            Read(file);
    }

    /// <summary>The language's English name. Setting it also stores it. It may be unsupported until the first launch's language check.</summary>
    public string CurrentLanguage
    {
        get => _currentLanguage;
        set
        {
            _currentLanguage = value;

            // The first language comes from the player's record, which agrees with the file.
            if (_isStoredLanguageUnread)
                (_storedLanguage, _isStoredLanguageUnread) = (value, false);
            if (_storedLanguage != value)
                StoreCurrentLanguage();
        }
    }

    /// <summary>For the screen of a failed start, when there is no container.</summary>
    public static Translations WithoutGame(GameEnvironment environment) =>
        new(environment, new ContentTables(environment).Read<GameLanguages>(), new(environment), new());

    /// <summary>Changes the language without storing it, so that the next launch starts in the player's own.</summary>
    public void UseUntilRestored(string language) => _currentLanguage = language;

    /// <summary>Persists the language, so that later launches ignore the device's.</summary>
    public void StoreCurrentLanguage()
    {
        _storedLanguage = _currentLanguage;
        var language = Encoding.UTF8.GetBytes(_currentLanguage);
        _writer.Write(Path.Combine(_environment.DataFolder, LanguageFile), () => language);
    }

    /// <summary>Returns the key itself if there is no text for it.</summary>
    public string Get(string key)
    {
        if (TryGet(key, out var text))
            return text;

        if (_missing.Add(key))
            Log.Warning($"No text for {key}");
        return key;
    }

    /// <summary>The text in the given language, whatever the current one is.</summary>
    public string GetIn(string? languageCode, string key) => languageCode is not null && TryGet(languageCode, key, out var text) ? text : Get(key);

    /// <summary>Runs the work with the texts of another language. Nothing is stored.</summary>
    public T InLanguage<T>(string? language, Func<T> work)
    {
        var current = _currentLanguage;
        _currentLanguage = language ?? current;
        try
        {
            return work();
        }
        finally
        {
            _currentLanguage = current;
        }
    }

    public bool TryGet(string key, out string text) =>
        TryGet(_languages.GetLanguageCode(_currentLanguage), key, out text) || TryGet(GameLanguages.DefaultCode, key, out text);

    private bool TryGet(string code, string key, out string text)
    {
        // Character texts are loaded lazily: reading the books is slow, and the first screens do not need them.
        if (!_knowsCharacters && key.StartsWith(CharacterKeys, StringComparison.Ordinal))
            ReadCharacters();

        text = "";
        if (!_texts.TryGetValue(code, out var texts) || !texts.TryGetValue(key, out var found))
            return false;

        text = found;
        return true;
    }

    private Dictionary<string, string> TextsOf(string code)
    {
        if (!_texts.TryGetValue(code, out var texts))
            _texts[code] = texts = [];
        return texts;
    }

    /// <summary>Character names and descriptions come from the books.</summary>
    private void ReadCharacters()
    {
        _knowsCharacters = true;
        foreach (var (code, texts) in _books.Cards.Values.SelectMany(static card => card.Texts))
        {
            foreach (var (key, text) in texts)
                TextsOf(code)[key] = text;
        }
    }

    private void Read(string file)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                foreach (var translation in entry.Value.EnumerateObject())
                    TextsOf(translation.Name)[entry.Name] = translation.Value.GetString() ?? "";
            }
        }
        catch (Exception error) when (error is JsonException or IOException or InvalidOperationException)
        {
            Log.Error($"The texts of {Path.GetFileName(file)} cannot be read", error);
        }
    }

    private string? ReadStoredLanguage()
    {
        var file = Path.Combine(_environment.DataFolder, LanguageFile);
        try
        {
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Not fatal: the player's record also stores the language.
            Log.Warning($"The stored language cannot be read: {error.Message}");
            _isStoredLanguageUnread = true;
            return null;
        }
    }
}
