namespace Kestrune.Manager;

/// <summary>The consent gate of rewarded videos and the offerwall.</summary>
public sealed class AdViewManager(QuendraDidomi consent)
{
    /// <summary>Returns false, and opens the consent preferences, if advertising has not been accepted.</summary>
    public bool OnShowAd()
    {
        if (consent.IsAdvertisingRefused)
            consent.ShowPreferences(QuendraDidomi.Views.Purposes);
        return !consent.IsAdvertisingRefused;
    }
}
