/*
 * Ranks the leagues upward from Bronze at 0, with None below them at -1.
 */
namespace Kestrune.Data.Enums;

public enum LeagueType
{
    None = -1,
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Emerald = 3,
    Diamond = 4,
}
