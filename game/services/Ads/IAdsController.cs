namespace Kestrune.Manager;

/// <summary>All adverts of the game are asked for here.</summary>
public interface IAdsController
{
    /// <summary>Another video can be watched.</summary>
    event Action? RewardAdsLoaded;

    bool IsRewardVideoAvailable { get; }

    void Initialize();

    /// <summary>Answers when the reward is earned, or at once when there is no video. Whoever closes it early gets no answer.</summary>
    void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData);

    /// <summary>The action always runs, once: it is how the caller goes on.</summary>
    void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData);

    void ShowOfferWall();

    void CheckBalance();

    void RequestOfferwallUpdate();
}
