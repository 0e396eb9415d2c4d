using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>
/// Loads and shows adverts and spaces out interstitials. However an advert ends, game time resumes, a reward is paid at most once and
/// the caller's continuation runs.
/// </summary>
public sealed class IronSourceAdsController(
    IAdNetwork adNetwork,
    ServiceKeys keys,
    TapjoyOfferwallAdapter offerwall,
    QuendraDidomi consent,
    AdViewManager adViewManager,
    AnalyticsManager analyticsManager,
    AdRevenue adRevenue,
    GameDataManager gameDataManager,
    ProgressManager progressManager,
    ApplicationPauseManager applicationPauseManager,
    CheckNetworkReachability checkNetworkReachability,
    SignalBus signalBus,
    IClock clock,
    IFrames frames) : IAdsController
{
    private const double OverlaySeconds = 2.5;
    private const int LastDoubling = 6;

    private readonly HashSet<AdFormat> _loading = [];
    private bool _initialized;
    private bool _isShowing;
    private bool _isInterstitialComing;
    private bool _interstitialsTimerActive;

    public event Action? RewardAdsLoaded;

    public bool IsRewardVideoAvailable => consent.IsAdvertisingRefused || adNetwork.IsReady(AdFormat.RewardedVideo);

    /// <summary>Desktops have no system tracking prompt.</summary>
    public bool IsNeedShowSystemAttPermission => false;

    /// <summary>No interstitials are shown in the first minutes after each launch.</summary>
    private bool IsGracePeriod => clock.RealTime.TotalMinutes < gameDataManager.InterstitialGraceDelay;

    /// <summary>Called when the menu opens, or as soon as the player has agreed to adverts. Only the first call counts.</summary>
    public void Initialize()
    {
        if (_initialized)
            return;

        _initialized = true;
        adRevenue.PellomarStart();
        adNetwork.ImpressionEvent += adRevenue.OnImpressionTrackedEvent;
        applicationPauseManager.ApplicationPauseEvent += adNetwork.OnApplicationPause;
        checkNetworkReachability.NetworkReachabilityChanged += OnNetworkReachabilityChanged;

        // An ad button that only opened the consent preferences must be enabled again afterwards.
        var listener = new QuendraDidomiEventListener();
        listener.HidePreferences += (_, _) => OnRewardAdsLoaded();
        consent.AddEventListener(listener);

        adNetwork.Initialize(keys.AppKey);
        StartLoading(AdFormat.Interstitial);
        StartLoading(AdFormat.RewardedVideo);

        offerwall.CurrencyBalanceUpdateEvent += progressManager.AddOfferWallCurrency;
        frames.Run(offerwall.Initialize);
    }

    public void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData)
    {
        // While an advert is showing, this is the second tap of a double tap.
        if (!adViewManager.OnShowAd() || _isShowing)
            return;

        if (!adNetwork.IsReady(AdFormat.RewardedVideo))
        {
            SayThatThereIsNoAdvert();
            onAdsShow(ShowResult.Failed);
            return;
        }

        frames.Run(async () =>
        {
            var isOver = await Show(AdFormat.RewardedVideo, placement, impression =>
            {
                onAdsShow(ShowResult.Finished);
                AnalyticsManager.ShowAdsEvent(placement);
                analyticsManager.AdvertisingFb(adRequestData, impression.Revenue ?? 0);
            });
            if (!isOver)
                SayThatThereIsNoAdvert();
        });
    }

    public void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData)
    {
        var isDue = !_isInterstitialComing && !_interstitialsTimerActive && !IsGracePeriod;
        if (isDue && adNetwork.IsReady(AdFormat.Interstitial))
        {
            frames.Run(() => ShowInterstitialAfterOverlay(backButtonAction, placement, adRequestData));
            return;
        }

        if (isDue)
            StartLoading(AdFormat.Interstitial);
        backButtonAction?.Invoke();
    }

    public void ShowBanner(bool loadBannerRequest) => adNetwork.ShowBanner(loadBannerRequest);

    public void HideBanner() => adNetwork.HideBanner();

    public int GetBannerHeight() => adNetwork.IsBannerShown ? BannerView.LayoutHeight : 0;

    public void ShowOfferWall()
    {
        if (!adViewManager.OnShowAd())
            return;

        frames.Run(async () =>
        {
            if (!await offerwall.ShowOfferwall())
                SayThatThereIsNoAdvert();
        });
    }

    public void CheckBalance() => offerwall.CheckBalance();

    public void RequestOfferwallUpdate() => offerwall.RequestOfferwallContent();

    public void CheckIntegration() => adNetwork.CheckIntegration();

    public Task CheckAttPermission(Action action)
    {
        if (IsNeedShowSystemAttPermission)
            action();
        return OnAuthorizationRequestDoneAsync();
    }

    public Task OnAuthorizationRequestDoneAsync() => Task.CompletedTask;

    private void SayThatThereIsNoAdvert() => signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });

    private async Task ShowInterstitialAfterOverlay(Action? nextAction, string placement, AdRequestData adRequestData)
    {
        _isInterstitialComing = true;
        try
        {
            // The overlay runs the action when it closes.
            signalBus.Fire(new ShowLoadingAdsPopupSignal { NextAction = nextAction });
            await frames.Delay(OverlaySeconds);
            signalBus.Fire<HideLoadingAdsPopupSignal>();
            if (!await Show(AdFormat.Interstitial, placement, impression => analyticsManager.AdvertisingFb(adRequestData, impression.Revenue ?? 0)))
                return;

            AnalyticsManager.ShowAdsEvent(placement);
            frames.Run(ResetInterstitialTimer);
        }
        finally
        {
            _isInterstitialComing = false;
        }
    }

    /// <summary>Starts the cooldown during which no other interstitial is shown.</summary>
    private async Task ResetInterstitialTimer()
    {
        _interstitialsTimerActive = true;
        await frames.Delay(gameDataManager.InterstitialDelay);
        _interstitialsTimerActive = false;
    }

    private async Task<bool> Show(AdFormat format, string placement, Action<AdImpression> onSeen)
    {
        // A rewarded video can start during the interstitial's overlay.
        if (_isShowing)
            return false;

        _isShowing = true;
        try
        {
            var isSeen = false;
            return await adNetwork.Show(format, placement, onOpened: () => clock.TimeScale = 0, onSeen: impression =>
            {
                if (isSeen)
                    return;

                isSeen = true;
                onSeen(impression);
            });
        }
        finally
        {
            clock.TimeScale = 1;
            _isShowing = false;
            StartLoading(format);
        }
    }

    private void StartLoading(AdFormat format)
    {
        if (_loading.Add(format))
            frames.Run(() => Load(format));
    }

    /// <summary>Retries without limit, with a back-off of 2, 4, 8 and at most 64 seconds.</summary>
    private async Task Load(AdFormat format)
    {
        for (var failures = 1; !await adNetwork.Load(format); failures++)
            await frames.Delay(Math.Pow(2, Math.Min(LastDoubling, failures)));

        _loading.Remove(format);
        if (format == AdFormat.RewardedVideo)
            OnRewardAdsLoaded();
    }

    private void OnRewardAdsLoaded() => RewardAdsLoaded?.Invoke();

    private void OnNetworkReachabilityChanged(NetworkReachability reachability)
    {
        if (reachability == NetworkReachability.NotReachable)
            return;

        // Also fetch credits that were earned just before the connection was lost.
        offerwall.RequestOfferwallContent();
        offerwall.CheckBalance();
    }
}
