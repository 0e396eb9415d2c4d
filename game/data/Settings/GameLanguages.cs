/*
 * Finds languages in the authored list by exact, case-sensitive name or code, and the first match
 * wins.
 */
namespace Kestrune.Data.Settings;

/// <summary>The languages on offer.</summary>
public sealed class GameLanguages
{
    public const string DefaultLanguage = "English";

    public const string DefaultCode = "en";

    public List<LanguageData> Languages { get; set; } = [];

    /// <summary>
    /// An unknown name, or an empty list, gives "en", so the result alone does not show whether the
    /// language is on offer; HasLanguage does.
    /// </summary>
    public string GetLanguageCode(string languageName) =>
        Languages.Find(language => language.LanguageName == languageName)?.LanguageCode ?? DefaultCode;

    public bool HasLanguage(string languageName) =>
        Languages.Exists(language => language.LanguageName == languageName);

    /// <summary>
    /// Unlike GetLanguageCode this has no fallback: an unlisted code gives null, and "EN" does not
    /// match "en".
    /// </summary>
    public LanguageData? LanguageDataByCode(string languageCode) =>
        Languages.Find(language => language.LanguageCode == languageCode);
}

public sealed class LanguageData
{
    /// <summary>The language's native name.</summary>
    public string LanguageDisplayName { get; set; } = "";

    /// <summary>In English; this is the name that the player's record keeps.</summary>
    public string LanguageName { get; set; } = "";

    public string LanguageCode { get; set; } = "";

    public string LanguageDisplayCode { get; set; } = "";
}
