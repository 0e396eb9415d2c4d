/*
 * Names ten debug actions with explicit numbers, so reordering the members changes no value.
 */
namespace Kestrune.Data.Enums;

public enum DebugMenuActions
{
    ResetChapter = 0,
    ResetBook = 1,
    SkipChapter = 2,
    SpeedTyping = 3,
    SkipDate = 4,
    SkipChapterEnd = 5,
    SetPenultMessageChapter = 6,
    CompletedLoveStage = 7,
    NextLoveGameGirl = 8,
    ResetDate = 9,
}
