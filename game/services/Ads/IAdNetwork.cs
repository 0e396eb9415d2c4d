namespace Kestrune.Manager;

/// <summary>The ad mediation service.</summary>
public interface IAdNetwork
{
    event Action<AdImpression>? ImpressionEvent;

    /// <summary>To be set before the first advert is loaded.</summary>
    AdPrivacy Privacy { set; }

    bool IsBannerShown { get; }

    void Initialize(string appKey);

    /// <summary>Pauses the running advert while the game is in the background.</summary>
    void OnApplicationPause(bool isPaused);

    /// <summary>Logs which ad formats are ready.</summary>
    void CheckIntegration();

    bool IsReady(AdFormat format);

    /// <returns>False if no advert is available.</returns>
    Task<bool> Load(AdFormat format);

    /// <summary>Covers the game until the advert is over.</summary>
    /// <param name="onOpened">Called when the advert fully covers the game; not called if it ends earlier.</param>
    /// <param name="onSeen">Called when an interstitial starts or a video earns its reward. A network may call it twice.</param>
    /// <returns>False if the advert failed.</returns>
    Task<bool> Show(AdFormat format, string placement, Action onOpened, Action<AdImpression> onSeen);

    /// <param name="load">Loads a new banner instead of showing the hidden one.</param>
    void ShowBanner(bool load);

    void HideBanner();
}
