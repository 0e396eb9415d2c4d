namespace Kestrune.Data;

/// <summary>The trophy ids. A member's name is the id in the authored list and in the save.</summary>
public enum Trophy
{
    trophy_levels = 0,
    trophy_swipes = 1,
    trophy_matches = 2,
    trophy_dates = 3,
    trophy_dates_vip = 4,
    trophy_sympathy_level = 5,
    trophy_unlock_photo_coins = 6,
    trophy_unlock_photo_gifts = 7,
    trophy_missmatches = 8,
    trophy_skip_chapter = 9,
    trophy_shop_purchases = 10,
    trophy_daily = 11,
    trophy_spent_coins = 12,
    trophy_spent_gifts = 13,
    trophy_messages = 14,
    trophy_unlock_photos = 15,
    trophy_smiles = 16,
    trophy_unlock_matches = 17,
    trophy_unlock_sympathy_level = 18,
    trophy_unlock_photo_coupons = 19,
    trophy_purchase_messages = 20,
    trophy_league_upgrade = 21,
}
