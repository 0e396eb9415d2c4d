using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>
/// Asks the network for adverts, spaces them out and sees to it that the game goes on whatever becomes of them: time runs
/// again, a reward is paid once, and whoever waits for the way to be clear gets it.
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

    public bool IsRewardVideoAvailable => consent.IsAdvertisingRefused || adNetwork.IsReady(AdFormat.rewarded_video);

    /// <summary>Where the game runs, no system asks players itself whether it may follow them.</summary>
    public bool IsNeedShowSystemAttPermission => false;

    /// <summary>Every start of the game begins without interstitials.</summary>
    private bool IsGracePeriod => clock.RealTime.TotalMinutes < gameDataManager.InterstitialGraceDelay;

    /// <summary>When the menu opens, or as soon as the player has agreed to adverts. Only the first call counts.</summary>
    public void Initialize()
    {
        if (_initialized)
            return;

        _initialized = true;
        adRevenue.PellomarStart();
        adNetwork.ImpressionEvent += adRevenue.OnImpressionTrackedEvent;
        applicationPauseManager.ApplicationPauseEvent += adNetwork.OnApplicationPause;
        checkNetworkReachability.NetworkReachabilityChanged += OnNetworkReachabilityChanged;

        // A tap that has led to the question has used up no video: its button is to be there again.
        consent.AddEventListener(new() { HidePreferences = () => RewardAdsLoaded?.Invoke() });
        adNetwork.Initialize(keys.IronSourceAppKey);
        StartLoading(AdFormat.interstitial);
        StartLoading(AdFormat.rewarded_video);

        offerwall.CurrencyBalanceUpdateEvent += progressManager.AddOfferWallCurrency;
        frames.Run(offerwall.Initialize);
    }

    public void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData)
    {
        // A second tap on the same button.
        if (!adViewManager.OnShowAd() || _isShowing)
            return;

        if (!adNetwork.IsReady(AdFormat.rewarded_video))
        {
            onAdsShow(ShowResult.Failed);
            return;
        }

        frames.Run(() => Show(AdFormat.rewarded_video, placement, impression =>
        {
            onAdsShow(ShowResult.Finished);
            AnalyticsManager.ShowAdsEvent(placement);
            analyticsManager.AdvertisingFb(adRequestData, impression.Revenue ?? 0);
        }));
    }

    public void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData)
    {
        var isDue = !_isInterstitialComing && !_interstitialsTimerActive && !IsGracePeriod;
        if (isDue && adNetwork.IsReady(AdFormat.interstitial))
        {
            frames.Run(() => ShowInterstitialAfterOverlay(backButtonAction, placement, adRequestData));
            return;
        }

        if (isDue)
            StartLoading(AdFormat.interstitial);
        backButtonAction?.Invoke();
    }

    public void ShowBanner(bool loadBannerRequest) => adNetwork.ShowBanner(loadBannerRequest);

    public void HideBanner() => adNetwork.HideBanner();

    public int GetBannerHeight() => adNetwork.IsBannerShown ? BannerView.LayoutHeight : 0;

    public void ShowOfferWall()
    {
        if (adViewManager.OnShowAd())
            frames.Run(offerwall.ShowOfferwall);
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

    private async Task ShowInterstitialAfterOverlay(Action? nextAction, string placement, AdRequestData adRequestData)
    {
        _isInterstitialComing = true;
        try
        {
            // The overlay carries the action on, and runs it when it closes.
            signalBus.Fire(new ShowLoadingAdsPopupSignal { NextAction = nextAction });
            await frames.Delay(OverlaySeconds);
            signalBus.Fire<HideLoadingAdsPopupSignal>();
            if (!await Show(AdFormat.interstitial, placement, impression => analyticsManager.AdvertisingFb(adRequestData, impression.Revenue ?? 0)))
                return;

            AnalyticsManager.ShowAdsEvent(placement);
            frames.Run(ResetInterstitialTimer);
        }
        finally
        {
            _isInterstitialComing = false;
        }
    }

    /// <summary>No other interstitial comes until this has run out.</summary>
    private async Task ResetInterstitialTimer()
    {
        _interstitialsTimerActive = true;
        await frames.Delay(gameDataManager.InterstitialDelay);
        _interstitialsTimerActive = false;
    }

    private async Task<bool> Show(AdFormat format, string placement, Action<AdImpression> onSeen)
    {
        // The player has found a video while the interstitial was on its way.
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

    /// <summary>Tries until there is one, more and more rarely: after 2, 4, 8 and at last 64 seconds.</summary>
    private async Task Load(AdFormat format)
    {
        for (var failures = 1; !await adNetwork.Load(format); failures++)
            await frames.Delay(Math.Pow(2, Math.Min(LastDoubling, failures)));

        _loading.Remove(format);
        if (format == AdFormat.rewarded_video)
            RewardAdsLoaded?.Invoke();
    }

    private void OnNetworkReachabilityChanged(NetworkReachability reachability)
    {
        if (reachability == NetworkReachability.NotReachable)
            return;

        // What was earned just before the connection broke is still with the provider.
        offerwall.RequestOfferwallContent();
        offerwall.CheckBalance();
    }
}
