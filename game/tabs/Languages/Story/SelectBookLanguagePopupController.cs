/*
 * Offers the languages of the current book and holds the player's choice in _selectedLanguage
 * until the confirm button stores it. Prepare first settles the starting language, which may
 * itself store a default, then wires the view and fills it. Confirming stores only a changed
 * language; the cross closes the popup and drops the choice.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player read the open story in another language than the rest of the game.</summary>
public sealed class SelectBookLanguagePopupController(
    SignalBus signalBus, PopupManager popupManager, GameLanguages gameLanguages, ProgressManager progressManager)
    : PopupController<ShowSelectBookLanguagePopupSignal, SelectBookLanguageViewPopup>(signalBus, popupManager)
{
    private LanguageData? _initialLanguage;
    private LanguageData? _selectedLanguage;

    protected override void OnSignal(ShowSelectBookLanguagePopupSignal signal)
    {
        // Prepare reads the book without a null check, so the signal is dropped here when no book
        // is open.
        if (progressManager.CurrentBook is not null)
            base.OnSignal(signal);
    }

    protected override void Prepare(SelectBookLanguageViewPopup view, ShowSelectBookLanguagePopupSignal signal)
    {
        var book = progressManager.CurrentBook!;
        var offered = gameLanguages.Languages.FindAll(language => book.Language.Contains(language.LanguageCode));
        // Must come before InitLanguages below: FindLanguage may store a default, and
        // CurrentBookLanguage is then read to mark its row.
        _selectedLanguage = _initialLanguage = FindLanguage(offered);

        view.SelectLanguageEvent += ViewPopupOnSelectLanguageEvent;
        view.ConfirmLanguageTapEvent += () => ViewPopupOnConfirmLanguageTapEvent(view);
        view.CloseTapEvent += () => ViewPopupOnCloseTapEvent(view);
        view.InitLanguages(offered, progressManager.CurrentBookLanguage ?? "");
        view.InitTitle(Localization.Get(progressManager.CurrentProfile!.ProfileName));
    }

    private static void ViewPopupOnCloseTapEvent(SelectBookLanguageViewPopup view) => view.Close();

    private void ViewPopupOnSelectLanguageEvent(LanguageData language) => _selectedLanguage = language;

    private void ViewPopupOnConfirmLanguageTapEvent(SelectBookLanguageViewPopup view)
    {
        // Nothing is stored or announced when no language was found or the choice equals the
        // initial one.
        if (_selectedLanguage is { } language && language != _initialLanguage)
            progressManager.UpdateBookSelectedLanguage(language.LanguageCode, notify: true);
        view.Close();
    }

    /// <summary>The story's stored language. If there is none, stores the player's language, or English if the book lacks that.</summary>
    private LanguageData? FindLanguage(List<LanguageData> offered)
    {
        if (progressManager.CurrentBookLanguage is { Length: > 0 } code)
            return gameLanguages.LanguageDataByCode(code);

        // Compared by name, because the progress keeps the player's language as a name but the
        // book's language as a code.
        var language = offered.Find(language => language.LanguageName == progressManager.Language) ?? gameLanguages.LanguageDataByCode(GameLanguages.DefaultCode);
        // Stored without a notification, since this only fills in a default while the popup opens.
        if (language is not null)
            progressManager.UpdateBookSelectedLanguage(language.LanguageCode, notify: false);
        return language;
    }
}
