/*
 * Lists the kinds and placements that describe an advert request, and the result that a rewarded
 * video's callback receives.
 */
namespace Kestrune.Data.Enums;

public enum AdvType
{
    interstitial = 0,
    reward = 1,
}

public enum AdPlacement
{
    profiles_add_adv = 0,
    bank_adv = 1,
    wheel_adv = 2,
    flirt_box = 3,
    achievement_adv = 4,
    luck_card_adv = 5,
    relation_level_up = 6,
    settings = 7,
    level_up = 8,
    league_reward = 9,
    flirt_extend = 10,
    daily_reward = 11,
}

public enum ShowResult
{
    Finished = 0,
    Failed = 1,
}
