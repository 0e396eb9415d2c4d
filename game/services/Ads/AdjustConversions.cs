/*
 * Translates an ad format into the text that the analytics events for impressions carry.
 */
namespace Kestrune.Data;

/// <summary>The names under which the ad formats are reported.</summary>
public static class AdjustConversions
{
    public const string REWARD_VIDEO_FORMAT = "rewarded_video";
    public const string INTERSTITIAL_FORMAT = "interstitial";
    public const string BANNER_FORMAT = "banner";

    /// <summary>
    /// Anything but the two named formats, even a value outside the enum, is reported as a banner.
    /// </summary>
    public static string NameOf(AdFormat format) => format switch
    {
        AdFormat.RewardedVideo => REWARD_VIDEO_FORMAT,
        AdFormat.Interstitial => INTERSTITIAL_FORMAT,
        _ => BANNER_FORMAT,
    };
}
