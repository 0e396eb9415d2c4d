/*
 * Tells the ad network and the revenue counters which kind of advert is meant.
 */
namespace Kestrune.Data.Enums;

public enum AdFormat
{
    RewardedVideo,
    Interstitial,
    Banner,
}
