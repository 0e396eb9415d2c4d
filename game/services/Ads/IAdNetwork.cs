namespace Kestrune.Manager;

/// <summary>Whoever delivers the adverts.</summary>
public interface IAdNetwork
{
    event Action<AdImpression>? ImpressionEvent;

    /// <summary>False: adverts may not be picked by what is known of the player. To be set before the first one is loaded.</summary>
    bool IsPersonalized { set; }

    bool IsReady(AdFormat format);

    /// <returns>False: there is none at the moment.</returns>
    Task<bool> Load(AdFormat format);

    /// <summary>Covers the game until the advert is over.</summary>
    /// <param name="onReward">The player has seen enough. Networks have been known to say it twice.</param>
    /// <returns>None: it broke off.</returns>
    Task<AdImpression?> Show(AdFormat format, string placement, Action<AdImpression> onReward);

    /// <param name="load">A new one; else the one that was hidden.</param>
    void ShowBanner(bool load);

    void HideBanner();
}
