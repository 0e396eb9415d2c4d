namespace Kestrune.Data.Settings;

/// <summary>
/// Settings of the attribution service. The keys come from the player's own machine and never from the content; while
/// they are empty the service is off.
/// </summary>
public sealed class AppsflyerDataSo
{
    public string DevKey { get; set; } = "";

    public string AppID { get; set; } = "";

    public string UWPAppID { get; set; } = "";

    public bool IsDebug { get; set; }

    public bool GetConversionData { get; set; }
}
