namespace Kestrune.Data.Enums;

/// <summary>The state of the player's league week.</summary>
public enum StatusLeague
{
    NotAvailable = 1,
    WaitStart = 3,
    WaitStartNewLeague = 4,
    Play = 5,
    PlayOffline = 6,
    Finish = 7,
    WaitRewards = 8,
}
