namespace Kestrune.Manager;

/// <summary>Videos that pay and offers are for who agrees to advertising. Everybody else is asked first.</summary>
public sealed class AdViewManager(QuendraDidomi consent)
{
    /// <summary>False: the player is being asked instead.</summary>
    public bool OnShowAd()
    {
        if (consent.IsAdvertisingRefused)
            consent.ShowPreferences();
        return !consent.IsAdvertisingRefused;
    }
}
