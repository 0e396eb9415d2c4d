/*
 * Names the reward kinds, whose numeric order WheelRewardData's range checks rely on.
 */
namespace Kestrune.Data.Enums;

public enum WheelRewardType
{
    Coins = 0,
    Gifts = 1,
    Exp = 2,
    Lives = 3,
    Fragments = 4,
    Quest = 5,
    Tickets = 6,
    Energy = 7,
    EnergyAds = 8,
    None = 999,
}
