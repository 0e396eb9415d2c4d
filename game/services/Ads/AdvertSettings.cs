namespace Kestrune.Data.Settings;

/// <summary>Tells the stand-in for the adverts what to do.</summary>
public sealed class AdvertSettings
{
    public AdvertMode Mode { get; set; }
}
