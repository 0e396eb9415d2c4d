namespace Kestrune.Data;

/// <summary>The figures shown to help the player choose between two saves.</summary>
public sealed record SaveSummary(int Level, int FinishedChapters, int Coins, int Gifts)
{
    public static SaveSummary Of(PlayerProgressData player, Dictionary<string, BookProgressData> books) =>
        new(player.PlayerLevel, books.Values.Sum(static book => book.UnlockedChapterIndex), player.Coins, player.Gifts);
}
