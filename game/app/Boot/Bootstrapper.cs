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
    FirebaseRealtimeDatabaseController databaseController,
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
    private const double TitleSeconds = 2;
    private const double SettleSeconds = 0.5;

    private readonly Lifetime _lifetime = new();
    private bool _loading;

    /// <summary>True if the consent popup or the sign-in screen will follow. Otherwise only a loading tip is shown.</summary>
    private bool IsAnimate { get; set; }

    public void Initialize()
    {
        CheckLanguage();

        signalBus.Subscribe<CompletedAuthentication>(SignIn);

        // Subscribed from the start: the cloud sync can finish before SignIn has its own answer.
        signalBus.Subscribe<LoadDataServer>(LoadData);
        view.PlayButtonTapEvent += PlayButtonTap;
        view.SignButtonTapEvent += SignButtonTapEvent;
        view.Gdpr.ContinueButtonTapEvent += GdprViewPopupOnContinueButtonTapEvent;
        view.Gdpr.PrivacyButtonTapEvent += GdprViewPopupOnPrivacyButtonTapEvent;
        view.Gdpr.TermsButtonTapEvent += GdprViewPopupOnTermsButtonTapEvent;

        if (PreferencesManager.UserUid.Length == 0)
            PreferencesManager.UserUid = $"{random.Next(int.MaxValue)}{random.Next(int.MaxValue)}";

        SettingsAnimateScreen();
        frames.Run(Begin);
    }

    public void LateDispose()
    {
        signalBus.Unsubscribe<CompletedAuthentication>(SignIn);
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
        IsAnimate = !PreferencesManager.GdprAccepted || authenticationController.IsShowSignBootstrapScreen;
        if (IsAnimate)
            view.IsWaiting = true;
        else
            SettingsTips();
    }

    private void SettingsTips() => view.ShowTip(LoadingTips.Next());

    private async Task Begin()
    {
        if (!await frames.Delay(TitleSeconds, _lifetime.Token))
            return;

        if (!PreferencesManager.GdprAccepted)
        {
            view.IsWaiting = false;
            view.Gdpr.Show();
            return;
        }

        if (await CheckAtt())
            await ShowSignInOrMenu(flash: authenticationController.IsShowSignBootstrapScreen);
    }

    private void GdprViewPopupOnPrivacyButtonTapEvent() => linkOpener.Open(linksData.PolicyLink);

    private void GdprViewPopupOnTermsButtonTapEvent() => linkOpener.Open(linksData.TermsLink);

    private void GdprViewPopupOnContinueButtonTapEvent() => frames.Run(AcceptConsent);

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
        var hasSeenVideo = gameDataManager.ShowPromoVideo && await ShowVideo();
        await ShowSignInOrMenu(flash: hasSeenVideo || authenticationController.IsShowSignBootstrapScreen);
    }

    /// <summary>Shows the consent notice where required, then starts analytics. Returns false if the scene was unloaded meanwhile.</summary>
    private async Task<bool> CheckAtt()
    {
        didomiManager.Initialize();
        if (!await frames.Delay(SettleSeconds, _lifetime.Token))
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

    /// <summary>Returns false if the clip is missing.</summary>
    private async Task<bool> ShowVideo()
    {
        if (assetBundleManager.GetVideoClip("promo_video") is not { } clip)
            return false;

        var end = new TaskCompletionSource();
        view.Video.EndEvent += () => end.TrySetResult();
        view.Video.Play(clip);
        await end.Task;
        await view.Video.HideVideo();
        return true;
    }

    private async Task ShowSignInOrMenu(bool flash)
    {
        if (flash && !await view.AnimationScrren())
            return;

        if (authenticationController.IsShowSignBootstrapScreen)
            SettingsScreen();
        else
            await LoadNextScene();
    }

    /// <summary>Shows the Play and Sign in buttons.</summary>
    private void SettingsScreen()
    {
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

    /// <summary>Without a cloud save there is nothing to wait for. Otherwise the start continues in <see cref="LoadData"/>.</summary>
    private void SignIn() => frames.Run(async () =>
    {
        if (await databaseController.IsExistSave() == CloudSaveState.Absent)
            await LoadNextScene();
    });

    private void LoadData() => frames.Run(LoadNextScene);

    private async Task LoadNextScene()
    {
        // Play can be tapped during a sign-in, so this may be called twice.
        if (_loading)
            return;

        _loading = true;
        view.HideButtons();
        if (!await frames.Until(() => progressManager.Initialized, _lifetime.Token))
            return;

        await databaseController.WaitForFirstLook();

        // Checked again after the delay: a popup may have opened meanwhile, or another device's progress have arrived.
        do
        {
            if (!await frames.Until(CanOpenMenu, _lifetime.Token) || !await frames.Delay(SettleSeconds, _lifetime.Token))
                return;
        }
        while (!CanOpenMenu());

        var load = gameSceneManager.LoadSceneSingle(GameScenes.Menu);
        PreferencesManager.AppLaunchCount++;
        await load;

        bool CanOpenMenu() => progressManager.IsProgressLoaded && !popupManager.IsPopupOpened;
    }
}
