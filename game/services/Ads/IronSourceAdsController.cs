namespace Kestrune.Manager;

/// <summary>Stands in for the advertising network: whoever asks for a video has earned its reward with the next frame.</summary>
public sealed class IronSourceAdsController(AdvertSettings settings, IFrames frames) : IAdsController
{
    public event Action? RewardAdsLoaded;

    public bool IsRewardVideoAvailable => settings.Mode != AdvertMode.None;

    public void Initialize() => RewardAdsLoaded?.Invoke();

    public void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData)
    {
        if (settings.Mode is AdvertMode.None or AdvertMode.Fails)
            onAdsShow(ShowResult.Failed);
        else if (settings.Mode == AdvertMode.Ready)
            frames.Post(() => onAdsShow(ShowResult.Finished));
    }

    public void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData) => backButtonAction?.Invoke();

    public void ShowBanner(bool loadBannerRequest)
    {
    }

    public void HideBanner()
    {
    }

    public int GetBannerHeight() => 50;

    public void ShowOfferWall()
    {
    }

    public void CheckBalance()
    {
    }

    public void RequestOfferwallUpdate()
    {
    }
}
