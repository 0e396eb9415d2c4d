using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player read the open story in another language than the rest of the game.</summary>
public sealed class SelectBookLanguagePopupController(
    SignalBus signalBus, PopupManager popupManager, GameLanguages gameLanguages, ProgressManager progressManager)
    : PopupController<ShowSelectBookLanguagePopupSignal, SelectBookLanguageViewPopup>(signalBus, popupManager)
{
    protected override void OnSignal(ShowSelectBookLanguagePopupSignal signal)
    {
        if (progressManager.CurrentBook is not null)
            base.OnSignal(signal);
    }

    protected override void Prepare(SelectBookLanguageViewPopup view, ShowSelectBookLanguagePopupSignal signal)
    {
        var book = progressManager.CurrentBook!;
        var offered = gameLanguages.Languages.FindAll(language => book.Language.Contains(language.LanguageCode));
        var initialLanguage = FindLanguage(offered);
        var selectedLanguage = initialLanguage;

        view.SelectLanguageEvent += language => selectedLanguage = language;
        view.ConfirmLanguageTapEvent += () =>
        {
            if (selectedLanguage is { } language && language != initialLanguage)
                progressManager.UpdateBookSelectedLanguage(language.LanguageCode, notify: true);
            view.Close();
        };
        view.CloseTapEvent += view.Close;
        view.InitLanguages(offered, progressManager.CurrentBookLanguage ?? "");
        view.InitTitle(Localization.Get(progressManager.CurrentProfile!.ProfileName));
    }

    /// <summary>What the story is read in. If nobody has settled that yet: the player's own language, or English.</summary>
    private LanguageData? FindLanguage(List<LanguageData> offered)
    {
        if (progressManager.CurrentBookLanguage is { Length: > 0 } code)
            return gameLanguages.LanguageDataByCode(code);

        var language = offered.Find(language => language.LanguageName == progressManager.Language) ?? gameLanguages.LanguageDataByCode(GameLanguages.DefaultCode);
        if (language is not null)
            progressManager.UpdateBookSelectedLanguage(language.LanguageCode, notify: false);
        return language;
    }
}
