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
    IFrames frames) : BasePopupController(signalBus, popupManager)
{
    private SelectLanguageViewPopup? _viewPopup;
    private string _shownLanguage = "";

    public override void Initialize() => SignalBus.Subscribe<ShowSelectLanguagePopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        _shownLanguage = translations.CurrentLanguage;
        _viewPopup!.InitLanguages(gameLanguages.Languages, progressManager.Language);
        Subscribe();
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.SelectLanguageEvent += ViewPopupOnSelectLanguageEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.SelectLanguageEvent -= ViewPopupOnSelectLanguageEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnCloseEvent;
    }

    private async void GetPopup(ShowSelectLanguagePopupSignal signal)
    {
        if (await GetView<SelectLanguageViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnSelectLanguageEvent(LanguageData language)
    {
        progressManager.Language = language.LanguageName;
        translations.CurrentLanguage = language.LanguageName;
        _viewPopup!.ShowTitle();
    }

    private void ViewPopupOnCloseEvent()
    {
        Unsubscribe();
        if (translations.CurrentLanguage != _shownLanguage)
            frames.Run(gameSceneManager.RestartSession);
    }
}
