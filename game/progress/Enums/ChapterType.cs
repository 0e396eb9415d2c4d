/*
 * Numbers the kinds of chapter explicitly, so reordering the members leaves their values
 * unchanged.
 */
namespace Kestrune.Data.Enums;

public enum ChapterType
{
    Chat = 0,
    Date = 1,
    DateAR = 2,
    ThreePersonDate = 3,
}
