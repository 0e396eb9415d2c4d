namespace Kestrune.Data.Enums;

/// <summary>What a line of the player is written on: it shows how the line was paid for.</summary>
public enum MessageBackground
{
    Free = 0,
    Coins = 1,
    Gifts = 2,
    NewChapter = 3,
}
