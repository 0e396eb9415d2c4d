namespace Kestrune.Data;

/// <summary>The figures shown to help the player choose between two saves. A match or an answer alone must make a difference.</summary>
public sealed record SaveSummary(int Level, int Coins, int Gifts, int Matches, int Answers)
{
    public static SaveSummary Of(PlayerProgressData player, Dictionary<string, BookProgressData> books) => new(
        player.PlayerLevel, player.Coins, player.Gifts, player.MatchedProfiles.Count, player.DateAnswers + books.Values.Sum(static book => book.SelectedVariants.Count));
}
