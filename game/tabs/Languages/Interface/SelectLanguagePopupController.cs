using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose the game's language. A choice is stored at once; the menu is rebuilt when the popup closes.</summary>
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
        var menuLanguage = translations.CurrentLanguage;
        view.SelectLanguageEvent += language => ViewPopupOnSelectLanguageEvent(view, language);
        view.DismissEvent += () => ViewPopupOnCloseEvent(menuLanguage);
        view.InitLanguages(gameLanguages.Languages, progressManager.Language);
    }

    private void ViewPopupOnSelectLanguageEvent(SelectLanguageViewPopup view, LanguageData language)
    {
        progressManager.Language = language.LanguageName;
        translations.CurrentLanguage = language.LanguageName;
        view.ShowTitle();
    }

    private void ViewPopupOnCloseEvent(string menuLanguage)
    {
        HasRestartedMenu = translations.CurrentLanguage != menuLanguage;
        if (HasRestartedMenu)
            frames.Run(gameSceneManager.RestartSession);
    }
}
