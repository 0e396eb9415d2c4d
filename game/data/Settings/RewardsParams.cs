namespace Kestrune.Data.Settings;

/// <summary>Coins of a sympathy reward.</summary>
public sealed class RewardsParams
{
    public int ChapterSympathyReward { get; set; }

    public int EndChapterSympathyReward { get; set; }
}
