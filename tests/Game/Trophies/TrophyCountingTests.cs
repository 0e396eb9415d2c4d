/*
 * Checks the arithmetic of one trophy's progress object, without starting a game. The theory plays
 * a string of reports and collections against three stages and compares the answer to each step as
 * well as the final state. The facts cover stages that change under a saved trophy, and a trophy
 * that is not enabled.
 */
namespace Kestrune.Tests.Trophies;

public sealed class TrophyCountingTests
{
    /// <param name="steps">Reported values, and "c" for an attempt to collect.</param>
    /// <param name="answers">What each step returns: + for true, - for false.</param>
    [Theory]
    [InlineData(true, "3 7 6", "-+-", 7, 1, true, 0.467)]
    [InlineData(true, "7 c c", "++-", 7, 1, false, 0.467)]
    [InlineData(true, "25 c c c c", "++++-", 25, 3, false, 1)]
    [InlineData(false, "4 5 c", "---", 9, 0, false, 0.3)]
    [InlineData(false, "35", "+", 35, 2, true, 0.722)]
    [InlineData(false, "35 c 30", "+++", 55, 3, true, 1)]
    [InlineData(false, "35 c c", "+++", 5, 2, false, 0.722)]
    [InlineData(false, "10 c 10", "++-", 10, 1, false, 0.5)]
    [InlineData(false, "100 c c c c 50", "++++--", 90, 3, false, 1)]
    [InlineData(false, "2147483647 5", "+-", int.MaxValue, 3, true, 1)]
    public void Reports_and_collections_move_a_trophy(bool isGlobal, string steps, string answers, int progress, int stages, bool isReady, double bar)
    {
        // Global stages are totals: a lower report is ignored, and 7 fills the bar to (1 + 2/5) /
        // 3 = 0.467. Otherwise reports add up and collecting takes the stage's goal away: 35
        // reaches 10 + 20, and two collections leave 5. Sums stop at int.MaxValue.
        var trophy = new TrophyProgressData(new() { GlobalStages = isGlobal, Stages = isGlobal ? [5, 10, 20] : [10, 20, 30], Enabled = true });

        var results = string.Concat(steps.Split(' ').Select(step => (step == "c" ? trophy.CollectRewards() : trophy.UpdateProgress(int.Parse(step))) ? '+' : '-'));

        Assert.Equal((answers, progress, stages, isReady), (results, trophy.CurrentProgress, trophy.RewardsUnlockedStage, trophy.HasUnlockedRewards));
        Assert.Equal(bar, trophy.TotalProgress, precision: 3);
    }

    [Fact]
    public void A_stage_that_a_new_version_has_shortened_is_ready_at_once_and_not_reported_by_later_progress()
    {
        // Saved when the second stage needed 2.
        var trophy = new TrophyProgressData { CurrentProgress = 1, RewardsUnlockedStage = 1, RewardsCollected = 1 };
        // The saved 1 now meets the second goal. Collecting uses it up, so the third stage, which
        // needs 2, takes two more reports of 1.
        trophy.Attach(new() { Stages = [1, 1, 2], Enabled = true });

        Assert.True(trophy.CollectRewards());
        Assert.False(trophy.UpdateProgress(1));
        Assert.True(trophy.UpdateProgress(1));
        Assert.True(trophy.CollectRewards());
        Assert.True(trophy.IsFinished);
    }

    [Fact]
    public void A_disabled_trophy_counts_nothing()
    {
        var trophy = new TrophyProgressData(new() { Stages = [1] });

        trophy.SetProgress(4);

        Assert.False(trophy.UpdateProgress(4));
        Assert.Equal(0, trophy.CurrentProgress);
    }
}
