namespace Kestrune.Manager;

/// <summary>
/// Every advert is requested here, with the name of its placement, such as "ad_reward_daily". If advertising has been refused, rewarded
/// videos and the offerwall open the consent preferences instead.
/// </summary>
public interface IAdsController
{
    /// <summary>Raised when a video has loaded or the consent preferences have closed: refresh the ad buttons.</summary>
    event Action? RewardAdsLoaded;

    /// <summary>Also true while advertising is refused, so that the button leads to the consent preferences.</summary>
    bool IsRewardVideoAvailable { get; }

    void Initialize();

    /// <summary>
    /// Calls back when the reward is earned, or at once if there is no video. Does not call back if the video is closed early or breaks off. Without a
    /// whole video the player is told so.
    /// </summary>
    void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData);

    /// <summary>The action is the caller's continuation and runs exactly once.</summary>
    void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData);

    /// <summary>At the bottom of the screen, over everything but popups.</summary>
    /// <param name="loadBannerRequest">Loads a new banner instead of showing the hidden one.</param>
    void ShowBanner(bool loadBannerRequest);

    void HideBanner();

    /// <summary>The height to leave free for the banner; 0 while none is shown.</summary>
    int GetBannerHeight();

    void ShowOfferWall();

    /// <summary>Fetches the credits earned at the offerwall, asynchronously.</summary>
    void CheckBalance();

    void RequestOfferwallUpdate();

    /// <summary>Logs which ad formats are ready.</summary>
    void CheckIntegration();

    /// <summary>Runs the action before the system tracking prompt, on systems that have one.</summary>
    Task CheckAttPermission(Action action);

    /// <summary>Completes when the system tracking prompt is answered, or at once if there is none.</summary>
    Task OnAuthorizationRequestDoneAsync();
}
