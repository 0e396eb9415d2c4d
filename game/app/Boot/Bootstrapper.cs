using Kestrune.Data.Settings;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Runs the start-up sequence: language check, consent, optional promo video and sign-in, then loads the menu once progress is loaded.</summary>
public sealed class Bootstrapper(
    BootView view,
    ProgressManager progressManager,
    GameLanguages gameLanguages,
    Translations translations,
    PopupManager popupManager,
    AuthenticationController authenticationController,
    SignalBus signalBus,
    AnalyticsManager analyticsManager,
    AssetBundleManager assetBundleManager,
    GameDataManager gameDataManager,
    GameSceneManager gameSceneManager,
    DidomiManager didomiManager,
    QuendraDidomi consent,
    LinksData linksData,
    LinkOpener linkOpener,
    IFrames frames,
    Random random) : IInitializable, ILateDisposable
{
    private const double FirstLook = 2;
    private const double MomentToSettle = 0.5;

    private readonly Lifetime _lifetime = new();
    private bool _loading;

    /// <summary>True if the consent popup or the sign-in screen will follow. Otherwise only a loading tip is shown.</summary>
    private bool IsAnimate => !PreferencesManager.GdprAccepted || authenticationController.IsShowSignBootstrapScreen;

    public void Initialize()
    {
        CheckLanguage();

        // Every sign-in ends with this signal, whether or not a cloud save was loaded.
        signalBus.Subscribe<LoadDataServer>(LoadData);
        view.PlayButtonTapEvent += PlayButtonTap;
        view.SignButtonTapEvent += SignButtonTapEvent;
        view.Gdpr.ContinueButtonTapEvent += () => frames.Run(AcceptConsent);
        view.Gdpr.PrivacyButtonTapEvent += () => linkOpener.Open(linksData.PolicyLink);
        view.Gdpr.TermsButtonTapEvent += () => linkOpener.Open(linksData.TermsLink);

        if (PreferencesManager.UserUid.Length == 0)
            PreferencesManager.UserUid = $"{random.Next(int.MaxValue)}{random.Next(int.MaxValue)}";

        SettingsAnimateScreen();
        frames.Run(Begin);
    }

    public void LateDispose()
    {
        signalBus.Unsubscribe<LoadDataServer>(LoadData);
        _lifetime.Dispose();
    }

    /// <summary>Runs on the first launch only, so that it never overrides the player's own choice.</summary>
    private void CheckLanguage()
    {
        if (PreferencesManager.AppLanguageChecked)
            return;

        if (!gameLanguages.HasLanguage(translations.CurrentLanguage))
            translations.CurrentLanguage = GameLanguages.DefaultLanguage;
        translations.StoreCurrentLanguage();
        PreferencesManager.AppLanguageChecked = true;
    }

    private void SettingsAnimateScreen()
    {
        if (IsAnimate)
            view.IsWaiting = true;
        else
            view.ShowTip(LoadingTips.Next());
    }

    private async Task Begin()
    {
        if (!await frames.Delay(FirstLook, _lifetime.Token))
            return;

        if (!PreferencesManager.GdprAccepted)
        {
            view.IsWaiting = false;
            view.Gdpr.Show();
            return;
        }

        if (await CheckAtt())
            await GoOn();
    }

    private async Task AcceptConsent()
    {
        if (PreferencesManager.GdprAccepted)
            return;

        view.Gdpr.Close();
        view.IsWaiting = true;
        PreferencesManager.GdprAccepted = true;
        if (!await CheckAtt())
            return;

        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_gdpr_agreement);
        if (gameDataManager.ShowPromoVideo)
            await ShowVideo();
        await GoOn();
    }

    /// <summary>Shows the consent notice where required, then starts analytics. Returns false if the scene was unloaded meanwhile.</summary>
    private async Task<bool> CheckAtt()
    {
        didomiManager.Initialize();
        if (!await frames.Delay(MomentToSettle, _lifetime.Token))
            return false;

        if (consent.IsNoticeDue)
        {
            if (!view.Att.IsShown)
            {
                view.Att.ShowPopup();
                await view.Att.OnClickAsync();
            }

            didomiManager.ShowNotice();
            await didomiManager.OnHideNoticeAsync();
        }

        analyticsManager.Initialize();
        return !_lifetime.Ended;
    }

    private async Task ShowVideo()
    {
        if (assetBundleManager.GetVideoClip("promo_video") is not { } clip)
            return;

        var end = new TaskCompletionSource();
        view.Video.EndEvent += () => end.TrySetResult();
        view.Video.Play(clip);
        await end.Task;
        await view.Video.HideVideo();
    }

    private Task GoOn() => authenticationController.IsShowSignBootstrapScreen ? SettingsScreen() : LoadNextScene();

    /// <summary>Shows the Play and Sign in buttons.</summary>
    private async Task SettingsScreen()
    {
        if (!await view.AnimationScrren())
            return;

        // Shown only once. Afterwards, sign-in is available in the settings.
        PreferencesManager.IsShowAuthentication = true;
        view.ShowButtons();
    }

    private void PlayButtonTap()
    {
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_press_play);
        frames.Run(LoadNextScene);
    }

    private void SignButtonTapEvent()
    {
        authenticationController.Login();
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_press_authorization);
    }

    private void LoadData() => frames.Run(LoadNextScene);

    private async Task LoadNextScene()
    {
        // Play can be tapped during a sign-in, so this may be called twice.
        if (_loading)
            return;

        _loading = true;
        view.HideButtons();
        if (!await frames.Until(() => progressManager.Initialized, _lifetime.Token)
            || !await frames.Until(() => !popupManager.IsPopupOpened, _lifetime.Token)
            || !await frames.Delay(MomentToSettle, _lifetime.Token))
        {
            return;
        }

        var load = gameSceneManager.LoadSceneSingle(GameScenes.Menu);
        PreferencesManager.AppLaunchCount++;
        await load;
    }
}
