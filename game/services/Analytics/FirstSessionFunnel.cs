namespace Kestrune.Data.Enums;

/// <summary>The steps of the first session. Member names are sent to analytics as they are.</summary>
public enum FirstSessionFunnel
{
    funnel_first_session_start = 1,
    funnel_gdpr_agreement = 2,
    funnel_press_play = 3,
    funnel_press_authorization = 4,
    funnel_enter_name = 5,
    funnel_interests_choice = 6,
    funnel_gender_player_choice = 7,
    funnel_gender_partner_choice = 8,
    funnel_first_reward_collect = 9,
    funnel_swipe_like_card = 10,
    funnel_chat_now_btn = 11,
    funnel_start_chat = 12,
}
