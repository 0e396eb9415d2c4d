namespace Kestrune.Data.Enums;

/// <summary>The kinds of balance. A member's name is also its text in movements and analytics.</summary>
public enum Currency
{
    Coins = 0,
    Gifts = 1,
    Exp = 2,
    Lives = 3,

    /// <summary>Held per character.</summary>
    Tickets = 4,
    Fragments = 5,
    Energy = 6,

    /// <summary>Held per kind of gift.</summary>
    PhotoGifts = 7,
    EventPoints = 8,

    /// <summary>The boxes are rewards only: they open into photo gifts.</summary>
    PhotoGiftsBox1 = 9,
    PhotoGiftsBox2 = 10,
    PhotoGiftsBox3 = 11,
    PhotoGiftsBox4 = 12,
}
