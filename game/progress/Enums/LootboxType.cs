namespace Kestrune.Data.Enums;

public enum LootboxType
{
    Lootbox1 = 0,
    Lootbox2 = 1,
    Lootbox3 = 2,
    Lootbox4 = 3,
    Lootbox5 = 4,

    /// <summary>The two boxes of the holiday event.</summary>
    Ev_Lootbox1 = 5,
    Ev_Lootbox2 = 6,
}

public static class LootboxTypes
{
    /// <summary>It holds event points instead of photo gifts.</summary>
    public static bool IsEventBox(this LootboxType box) => box is LootboxType.Ev_Lootbox1 or LootboxType.Ev_Lootbox2;
}
