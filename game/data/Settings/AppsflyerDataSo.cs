namespace Kestrune.Data.Settings;

/// <summary>Settings of the attribution service. Its keys lie with all the others, never in the content; while they are empty the service is off.</summary>
public sealed class AppsflyerDataSo(ServiceKeys keys)
{
    public string DevKey => keys.AppsFlyerDevKey;

    public string AppID => keys.AppsFlyerAppId;
}
