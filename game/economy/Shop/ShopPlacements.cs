/*
 * Lists the places from which the shop can be opened. The shop controller reports a member through
 * ToString, so renaming one changes the reported text, while renumbering does not.
 */
namespace Kestrune.Data.Enums;

/// <summary>Where the shop was opened from; analytics reads the name.</summary>
public enum ShopPlacements
{
    daily_reward_reset_purchase = 0,
    chat_photo_purchase = 1,
    chat_sympathy_photo_purchase = 2,
    ar_message_purchase = 3,
    date_message_purchase = 4,
    ar_date_purchase = 5,
    skip_chapter_delay_purchase = 6,
    reset_ar_date_purchase = 7,
    gallery_photo_purchase = 8,
    profile_screen = 9,
    main_screen_bank = 10,
    wheel_screen = 11,
    photo_gifts = 12,
    photo_gifts_purchase = 13,
    love_game_pack = 14,
}
