/*
 * Shows a story's languages on a LanguagesPaper with a confirm button under the list. It remembers
 * no choice: selecting, confirming and tapping the cross each go out as an event, and the
 * controller decides what to store and when to close.
 */
namespace Kestrune.Views.Popups;

/// <summary>The languages in which a story can be read.</summary>
public sealed class SelectBookLanguageViewPopup : AnimatedPopupView
{
    private readonly LanguagesPaper _paper;

    public event Action<LanguageData>? SelectLanguageEvent;

    public event Action? ConfirmLanguageTapEvent;

    public event Action? CloseTapEvent;

    public SelectBookLanguageViewPopup()
    {
        var confirmButton = new RoseButton { Name = "Confirm", Text = Localization.Get("loc_select_book_lang_confirm"), Width = Length.Fill };
        // CreateRow has to be in place before InitLanguages makes the rows; these ones also show
        // the short code.
        Children = [new PopupVeil(), _paper = new LanguagesPaper { Action = confirmButton, CreateRow = static () => new BookLanguageToggleView() }];

        _paper.SelectLanguageEvent += OnSelectLanguageEvent;
        // The cross only raises CloseTapEvent here, so the popup stays open until a handler calls
        // Close.
        _paper.CloseEvent += OnCloseTapEvent;
        confirmButton.ClickEvent += OnConfirmLanguageTapEvent;
    }

    public void InitTitle(string characterName) => _paper.Title = Localization.Get("loc_select_book_lang_title", characterName);

    public void InitLanguages(IEnumerable<LanguageData> languages, string selectedCode) =>
        _paper.InitLanguages(languages, language => language.LanguageCode == selectedCode);

    private void OnSelectLanguageEvent(LanguageData language) => SelectLanguageEvent?.Invoke(language);

    private void OnConfirmLanguageTapEvent() => ConfirmLanguageTapEvent?.Invoke();

    private void OnCloseTapEvent() => CloseTapEvent?.Invoke();
}
