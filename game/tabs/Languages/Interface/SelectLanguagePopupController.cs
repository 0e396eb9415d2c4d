using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose the game's language. A choice counts at once; the menu is written anew when the popup closes.</summary>
public sealed class SelectLanguagePopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    GameLanguages gameLanguages,
    ProgressManager progressManager,
    Translations translations,
    GameSceneManager gameSceneManager,
    IFrames frames) : PopupController<ShowSelectLanguagePopupSignal, SelectLanguageViewPopup>(signalBus, popupManager)
{
    /// <summary>Set when the menu is rebuilt in a new language. The new menu clears it and returns to the settings.</summary>
    public bool HasRestartedMenu { get; set; }

    protected override void Prepare(SelectLanguageViewPopup view, ShowSelectLanguagePopupSignal signal)
    {
        var shownLanguage = translations.CurrentLanguage;
        view.SelectLanguageEvent += language =>
        {
            progressManager.Language = language.LanguageName;
            translations.CurrentLanguage = language.LanguageName;
            view.ShowTitle();
        };
        view.RequestCloseEvent += () =>
        {
            HasRestartedMenu = translations.CurrentLanguage != shownLanguage;
            if (HasRestartedMenu)
                frames.Run(gameSceneManager.RestartSession);
        };
        view.InitLanguages(gameLanguages.Languages, progressManager.Language);
    }
}
