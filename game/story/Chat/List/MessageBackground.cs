namespace Kestrune.Data.Enums;

/// <summary>The bubble style of a player's line, by how the line was paid.</summary>
public enum MessageBackground
{
    Free = 0,
    Coins = 1,
    Gifts = 2,
    NewChapter = 3,
}
