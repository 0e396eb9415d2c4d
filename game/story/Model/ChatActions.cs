/*
 * Names the kinds of story action. Action classes such as MessageVariant set their Type with
 * nameof on a member here, so the text follows the member's name and not its number, and renaming
 * a member changes that text.
 */
namespace Kestrune.Data.Enums;

/// <summary>Every kind of action. An action stores the member's name as its <see cref="IChatAction.Type"/>.</summary>
public enum ChatActions
{
    Message = 0,
    SympathyReward = 1,
    DateThirdPersonMessage = 2,
    SmileVariants = 3,
    SmileVariant = 4,
    Photo = 5,
    MessageVariants = 6,
    MessageVariant = 7,
    RateUs = 8,
    Sympathy = 9,
    Date = 10,
    DateCharacter = 11,
    DateBackground = 12,
    ChapterEnd = 13,
    ChapterStart = 14,
    Like = 15,
    DateNarration = 16,
    DateMessageVariant = 17,
    DateMessageVariants = 18,
    ExtraPhoto = 19,
    DateAR = 20,
    DateARCharacter = 21,
    DateARBackground = 22,
    DateARBackgroundSex = 23,
    ChapterAREnd = 24,
    ChapterARStart = 25,
    DownloadBundles = 26,
}
