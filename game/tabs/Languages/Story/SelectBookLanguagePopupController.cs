using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player read the open story in another language than the rest of the game.</summary>
public sealed class SelectBookLanguagePopupController(
    SignalBus signalBus, PopupManager popupManager, GameLanguages gameLanguages, ProgressManager progressManager)
    : BasePopupController(signalBus, popupManager)
{
    private SelectBookLanguageViewPopup? _viewPopup;
    private LanguageData? _initialLanguage;
    private LanguageData? _selectedLanguage;

    public override void Initialize() => SignalBus.Subscribe<ShowSelectBookLanguagePopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        var book = progressManager.CurrentBook!;
        var offered = gameLanguages.Languages.FindAll(language => book.Language.Contains(language.LanguageCode));
        _initialLanguage = _selectedLanguage = FindLanguage(offered);

        _viewPopup!.InitLanguages(offered, progressManager.CurrentBookLanguage ?? "");
        _viewPopup.InitTitle(Localization.Get(progressManager.CurrentProfile!.ProfileName));
        Subscribe();
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.RequestCloseEvent += ViewPopupOnCloseEvent;
        _viewPopup.SelectLanguageEvent += ViewPopupOnSelectLanguageEvent;
        _viewPopup.ConfirmLanguageTapEvent += ViewPopupOnConfirmLanguageTapEvent;
        _viewPopup.CloseTapEvent += ViewPopupOnCloseTapEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.RequestCloseEvent -= ViewPopupOnCloseEvent;
        _viewPopup.SelectLanguageEvent -= ViewPopupOnSelectLanguageEvent;
        _viewPopup.ConfirmLanguageTapEvent -= ViewPopupOnConfirmLanguageTapEvent;
        _viewPopup.CloseTapEvent -= ViewPopupOnCloseTapEvent;
    }

    private async void GetPopup(ShowSelectBookLanguagePopupSignal signal)
    {
        if (progressManager.CurrentBook is not null && await GetView<SelectBookLanguageViewPopup>() is not null)
            ShowPopup(out _viewPopup);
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

    private void ViewPopupOnSelectLanguageEvent(LanguageData language) => _selectedLanguage = language;

    private void ViewPopupOnConfirmLanguageTapEvent()
    {
        if (_selectedLanguage is { } language && language != _initialLanguage)
            progressManager.UpdateBookSelectedLanguage(language.LanguageCode, notify: true);
        _viewPopup!.Close();
    }

    private void ViewPopupOnCloseTapEvent() => _viewPopup!.Close();

    private void ViewPopupOnCloseEvent() => Unsubscribe();
}
