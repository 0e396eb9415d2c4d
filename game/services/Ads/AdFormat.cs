namespace Kestrune.Data.Enums;

/// <summary>The kinds of adverts, by the names that the network reports.</summary>
public enum AdFormat
{
    rewarded_video,
    interstitial,
    banner,
}
