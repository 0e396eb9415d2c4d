namespace Kestrune.Manager;

/// <summary>While a chat or a date is open, the interface texts are in the story's language. This switches to it and back.</summary>
public sealed class StoryLanguage(Translations translations, GameLanguages gameLanguages, ProgressManager progressManager)
{
    /// <summary>The code of the story's language while it is in use, otherwise null.</summary>
    public string? Code { get; private set; }

    /// <summary>A language that the interface does not have changes nothing.</summary>
    public void Use(string? code)
    {
        if (code is null || gameLanguages.LanguageDataByCode(code) is not { } language)
            return;

        Code = code;
        translations.UseUntilRestored(language.LanguageName);
    }

    /// <summary>For parts of the menu that are built while a story is open above it.</summary>
    public T InPlayersLanguage<T>(Func<T> build) => Code is null ? build() : translations.InLanguage(progressManager.Language, build);

    /// <summary>Back to the player's language. Does nothing when no story's language is in use.</summary>
    public void Restore()
    {
        if (Code is null)
            return;

        Code = null;
        if (progressManager.Language is { } language && gameLanguages.HasLanguage(language))
            translations.CurrentLanguage = language;
    }
}
