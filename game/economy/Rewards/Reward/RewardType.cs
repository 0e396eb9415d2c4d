/*
 * Tells RewardPopupController the occasion of a gift, where NewPlayer selects its own texts and a
 * funnel report.
 */
namespace Kestrune.Data.Enums;

public enum RewardType
{
    SpecialOffer = 0,
    NewPlayer = 1,
    ChainOffer = 2,
    OfferWall = 3,
}
