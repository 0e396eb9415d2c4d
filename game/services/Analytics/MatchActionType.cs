/*
 * Names a like and a dislike, each with a fixed number.
 */
namespace Kestrune.Data.Enums;

public enum MatchActionType
{
    Like = 0,
    Dislike = 1,
}
