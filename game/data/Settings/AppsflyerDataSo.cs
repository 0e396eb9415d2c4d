namespace Kestrune.Data.Settings;

/// <summary>
/// Settings of the attribution service. Its keys come from <see cref="ServiceKeys"/>, never from the content; while they are empty the service is
/// off.
/// </summary>
public sealed class AppsflyerDataSo(ServiceKeys keys)
{
    public string DevKey => keys.AppsFlyerDevKey;

    public string AppID => keys.AppsFlyerAppId;
}
