namespace Kestrune;

/// <summary>The texts of the interface in the player's language.</summary>
public interface ILocalization
{
    /// <summary>By its English name: "English", "Spanish".</summary>
    string Language { get; }

    /// <summary>"en", "es".</summary>
    string LanguageCode { get; }

    /// <summary>Views on the screen fetch their texts again.</summary>
    event Action? LanguageChangedEvent;

    /// <summary>A language that is not on offer becomes English.</summary>
    void SetLanguage(string languageName);

    bool HasTranslation(string key);

    /// <summary>The text in the current language, else in English, else the key itself.</summary>
    string Translate(string key);

    /// <summary>The same with "{0}", "{1}" filled in. A text that asks for more than there is keeps its braces.</summary>
    string Translate(string key, params object?[] values);
}
