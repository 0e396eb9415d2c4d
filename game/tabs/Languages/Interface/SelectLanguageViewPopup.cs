namespace Kestrune.Views.Popups;

/// <summary>The languages that the game speaks.</summary>
public sealed class SelectLanguageViewPopup : AnimatedPopupView
{
    private readonly LanguagesPaper _paper;

    public event Action<LanguageData>? SelectLanguageEvent;

    public SelectLanguageViewPopup()
    {
        Children = [new PopupVeil(), _paper = new LanguagesPaper()];
        ShowTitle();
        _paper.SelectLanguageEvent += language => SelectLanguageEvent?.Invoke(language);
        _paper.CloseEvent += Close;
    }

    /// <summary>In the language that is spoken now.</summary>
    public void ShowTitle() => _paper.Title = Localization.Get("loc_select_language_title");

    public void InitLanguages(IEnumerable<LanguageData> languages, string? selectedName) =>
        _paper.InitLanguages(languages, language => language.LanguageName == selectedName);
}
