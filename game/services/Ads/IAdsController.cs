namespace Kestrune.Manager;

/// <summary>
/// All adverts of the game are asked for here, each with the name of its placement, as "ad_reward_daily" or "ad_inter_setting".
/// Whoever has to agree to advertising first is asked instead.
/// </summary>
public interface IAdsController
{
    /// <summary>Whether a video can be watched is worth asking again: one has come, or the player was asked for consent.</summary>
    event Action? RewardAdsLoaded;

    /// <summary>Also true for who has refused advertising: the button then leads to the question.</summary>
    bool IsRewardVideoAvailable { get; }

    void Initialize();

    /// <summary>Answers when the reward is earned, or at once when there is no video. Whoever closes it early gets no answer.</summary>
    void ShowRewardedVideo(Action<ShowResult> onAdsShow, string placement, AdRequestData adRequestData);

    /// <summary>The action always runs, once: it is how the caller goes on.</summary>
    void ShowInterstitial(Action? backButtonAction, string placement, AdRequestData adRequestData);

    /// <summary>At the bottom of the screen, over everything but popups.</summary>
    /// <param name="loadBannerRequest">A new one; else the one that was hidden.</param>
    void ShowBanner(bool loadBannerRequest);

    void HideBanner();

    /// <summary>What a screen leaves free for it: nothing while there is none.</summary>
    int GetBannerHeight();

    void ShowOfferWall();

    /// <summary>Credits that have been earned at the offerwall arrive soon after.</summary>
    void CheckBalance();

    void RequestOfferwallUpdate();

    /// <summary>Tells developers in the log whether adverts are connected.</summary>
    void CheckIntegration();

    /// <summary>Where the system asks players itself whether a game may follow them, the action comes before its question.</summary>
    Task CheckAttPermission(Action action);

    /// <summary>Ends when the system's question is answered: at once where there is none.</summary>
    Task OnAuthorizationRequestDoneAsync();
}
