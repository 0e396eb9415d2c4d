namespace Kestrune.Manager;

/// <summary>Whoever delivers the adverts.</summary>
public interface IAdNetwork
{
    event Action<AdImpression>? ImpressionEvent;

    /// <summary>To be set before the first advert is loaded.</summary>
    AdPrivacy Privacy { set; }

    bool IsBannerShown { get; }

    /// <param name="appKey">By which the network knows the game.</param>
    void Initialize(string appKey);

    /// <summary>An advert stands still while the game is in the background.</summary>
    void OnApplicationPause(bool isPaused);

    /// <summary>Tells developers whether everything is connected.</summary>
    void CheckIntegration();

    bool IsReady(AdFormat format);

    /// <returns>False: there is none at the moment.</returns>
    Task<bool> Load(AdFormat format);

    /// <summary>Covers the game until the advert is over.</summary>
    /// <param name="onOpened">Nothing of the game can be seen any longer. Not said when it is over before that.</param>
    /// <param name="onSeen">It counts: an interstitial from its first moment, a video when its reward is earned. Networks have been known to say it twice.</param>
    /// <returns>False: it broke off.</returns>
    Task<bool> Show(AdFormat format, string placement, Action onOpened, Action<AdImpression> onSeen);

    /// <param name="load">A new one; else the one that was hidden.</param>
    void ShowBanner(bool load);

    void HideBanner();
}
