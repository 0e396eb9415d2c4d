/*
 * Numbers the sources of experience and translates them into the texts that analytics receives.
 * The numbers are explicit, so moving a member does not change its value. The texts are separate
 * from the member names: DailyReward, for example, becomes "daily_cards", so renaming a member
 * leaves the tracked name as it is.
 */
namespace Kestrune.Data.Enums;

/// <summary>Where experience comes from. The holiday event keys its points by the same members.</summary>
public enum ExperienceSource
{
    DailyReward = 0,
    ProfileMatch = 1,
    SympathyCoin = 2,
    SympathyChapterFinished = 3,
    Sex = 4,
    Smile = 5,
    Like = 6,
    ArDatePurchase = 7,
    Photo = 8,
    PhotoHot = 9,
    PurchaseProfilesSingle = 10,
    PurchaseProfilesPack = 11,
    ChapterSkip = 12,
    ChatPaidAnswer = 13,
    DatePaidAnswer = 14,
    Achievements = 15,
    Delayed = 16,
    DateChapterFinished = 17,
    LoveGame = 18,
    Wheel = 19,
    EventFinish = 20,
}

/// <summary>
/// LoveGame, Wheel and EventFinish have no arm in the switch and get the empty text, as does a
/// number outside the enum. A new member also falls through to it without an error until it has its
/// own arm.
/// </summary>
public static class ExperienceSourceExtensions
{
    /// <summary>The source's name in analytics; empty for sources that are not tracked.</summary>
    public static string ToFriendlyString(this ExperienceSource source) => source switch
    {
        ExperienceSource.DailyReward => "daily_cards",
        ExperienceSource.ProfileMatch => "match_person",
        ExperienceSource.SympathyCoin => "sympathy_inter_reward",
        ExperienceSource.SympathyChapterFinished => "sympathy_chapter_end",
        ExperienceSource.Sex => "date_sex_message",
        ExperienceSource.Smile => "give_smile",
        ExperienceSource.Like => "give_like",
        ExperienceSource.ArDatePurchase => "start_ar_date",
        ExperienceSource.Photo => "purchase_normal_photo",
        ExperienceSource.PhotoHot => "purchase_hot_photo",
        ExperienceSource.PurchaseProfilesSingle => "unlock_one_card",
        ExperienceSource.PurchaseProfilesPack => "unlock_pack_cards",
        ExperienceSource.ChapterSkip => "skip_chapter",
        ExperienceSource.ChatPaidAnswer => "chat_paid_message",
        ExperienceSource.DatePaidAnswer => "date_paid_message",
        ExperienceSource.Achievements => "trophy",
        ExperienceSource.Delayed => "delayed",
        ExperienceSource.DateChapterFinished => "start_date",
        _ => "",
    };
}
