/*
 * Shows the interface languages on a LanguagesPaper and passes each choice on through
 * SelectLanguageEvent, while the paper's cross closes the popup directly. The title is written at
 * construction and again through ShowTitle, which the controller calls after a choice so that it
 * appears in the new language.
 */
namespace Kestrune.Views.Popups;

/// <summary>The list of interface languages.</summary>
public sealed class SelectLanguageViewPopup : AnimatedPopupView
{
    private readonly LanguagesPaper _paper;

    public event Action<LanguageData>? SelectLanguageEvent;

    public SelectLanguageViewPopup()
    {
        Children = [new PopupVeil(), _paper = new LanguagesPaper()];
        ShowTitle();
        _paper.SelectLanguageEvent += OnSelectLanguageEvent;
        _paper.CloseEvent += Close;
    }

    /// <summary>Writes the title in the current language.</summary>
    public void ShowTitle() => _paper.Title = Localization.Get("loc_select_language_title");

    /// <summary>
    /// Rows are matched by LanguageName; a name that fits none leaves every row off.
    /// </summary>
    public void InitLanguages(IEnumerable<LanguageData> languages, string? selectedName) =>
        _paper.InitLanguages(languages, language => language.LanguageName == selectedName);

    private void OnSelectLanguageEvent(LanguageData language) => SelectLanguageEvent?.Invoke(language);
}
