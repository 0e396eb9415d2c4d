using Kestrune.Data.Settings;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>
/// Leads from the first frame to the menu: language, consent, perhaps the film and the sign-in, and then the load,
/// once the player's progress is there.
/// </summary>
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
    IDevice device,
    IFrames frames,
    Random random) : IInitializable, ILateDisposable
{
    private const double FirstLook = 2;
    private const double MomentToSettle = 0.5;

    private readonly Lifetime _lifetime = new();
    private bool _loading;

    /// <summary>The consent or the way in will follow; otherwise the player only waits and reads a tip.</summary>
    private bool IsAnimate => !PreferencesManager.GdprAccepted || authenticationController.IsShowSignBootstrapScreen;

    public void Initialize()
    {
        CheckLanguage();

        // Every sign-in ends with this notice, whatever became of the save in the cloud.
        signalBus.Subscribe<LoadDataServer>(LoadData);
        view.PlayButtonTapEvent += PlayButtonTap;
        view.SignButtonTapEvent += SignButtonTapEvent;
        view.Gdpr.ContinueButtonTapEvent += () => frames.Run(AcceptConsent);
        view.Gdpr.PrivacyButtonTapEvent += () => device.OpenLink(linksData.PolicyLink);
        view.Gdpr.TermsButtonTapEvent += () => device.OpenLink(linksData.TermsLink);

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

    /// <summary>Only ever on the first start: later the player may have chosen another one.</summary>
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

    /// <summary>The consent notice where the law asks for one, then analytics. False when the screen has closed meanwhile.</summary>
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

    /// <summary>The way in: play at once, or sign in first.</summary>
    private async Task SettingsScreen()
    {
        if (!await view.AnimationScrren())
            return;

        // Offered once: who plays without an account finds the sign-in in the profile.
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
        // Play can be tapped while a sign-in still runs, and then both end here.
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
