namespace Kestrune.Manager;

/// <summary>No advertising network is connected: nobody is offered a video, and everybody goes on at once.</summary>
public sealed class IronSourceAdsController : IAdsController
{
    public event Action? RewardAdsLoaded
    {
        add { }
        remove { }
    }

    public bool IsRewardVideoAvailable => false;

    public void Initialize()
    {
    }

    public void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData) => onAdsShow(ShowResult.Failed);

    public void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData) => backButtonAction?.Invoke();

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
