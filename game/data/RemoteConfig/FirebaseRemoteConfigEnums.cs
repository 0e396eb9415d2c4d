/*
 * Names the remote config values for code that reads them. FirebaseManager.GetFirebaseValue turns
 * a member into its key with ToString, so the exact spelling here is what is looked up, first
 * among the published values and then among the authored defaults.
 */
namespace Kestrune.Data.Enums;

/// <summary>The keys of the remote config, written as they are published.</summary>
public enum FirebaseRemoteConfigEnums
{
    currency_price_list,
    currency_price_list_2023,
    sympathy_list,
    delays_list,
    reset_scratch_price,
    reward_ads_delay,
    interstitial_ads_delay,
    inter_grace_period,
    interstitial_settings_back_spot,
    interstitial_collect_rewards_spot,
    show_promo_video,
    show_event_loader,
    skip_chapter_base_price,
    skip_chapter_add_price,
    max_shop_daily_ads_coins_count,
    max_shop_daily_ads_gifts_count,
    daily_rewards_list_new,
    show_ads_sympathy_rewards,
    ab_rewards_screen_variant,
    ads_banner_available,
    ads_banner_paid_ignore,
    ads_banner_time_acivate,
    current_daily_special,
    change_skin_person_ar_date,
}
