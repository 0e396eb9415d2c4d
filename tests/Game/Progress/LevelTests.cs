/*
 * Checks how experience becomes levels, when delayed experience starts to count and how rewards
 * for new levels are paid. Each test starts a ProgressGame whose content gets an empty
 * LevelUpRewardsList, so that the plain level sizes apply. It then drives game.Progress and reads
 * the outcome from the player's record and from the events and signals raised on the way.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Progress;

public sealed class LevelTests
{
    /// <summary>The levels need 125, 135, 145 points.</summary>
    [Theory]
    [InlineData(100, 24, 1, 124)]
    [InlineData(100, 25, 2, 0)]
    [InlineData(100, 300, 3, 140)]
    public void Experience_carries_the_player_over_levels(int before, int gained, int level, int rest)
    {
        using var game = StartWithPlainLevels();
        game.Player.CurrentExperience = before;
        var levelUps = 0;
        var gains = new List<XpView>();
        game.Progress.PlayerLevelUpEvent += () => levelUps++;
        game.Progress.PlayerGainExpEvent += gains.Add;

        // In the third row 100 + 300 = 400 points: 125 complete level 1 and 135 complete level 2,
        // which leaves 140 of the 145 for level 3.
        game.Progress.AddExperience(gained, ExperienceSource.Smile, delayed: false);

        Assert.Equal((level, rest), (game.Progress.PlayerLevel, game.Progress.PlayerLevelProgressExp));
        // Passing two levels in one gain still raises the event once.
        Assert.Equal(level > 1 ? 1 : 0, levelUps);
        var gain = Assert.Single(gains);
        Assert.Equal((1, before / 125f), (gain.CurrentLevel, gain.CurrentProgress));
        // 115 + 10 * level gives the size of a level, such as 145 for level 3.
        Assert.Equal((level, (float)rest / (115 + 10 * level)), (gain.NextLevel, gain.NextProgress));
    }

    [Fact]
    public void Delayed_experience_counts_once_and_only_when_it_is_collected()
    {
        using var game = StartWithPlainLevels();
        game.Player.StatusLeague = StatusLeague.Play;
        game.Progress.AddExperience(30, ExperienceSource.Wheel, delayed: true);
        game.Progress.AddCurrency(Currency.Exp, 20, ResourceTargetPlacement.wheel_spin);
        Assert.Equal(0, game.Player.TotalExperience);

        var badge = new XpView();
        game.Progress.InitDelayedXp(badge);
        // The first call has emptied the store, so a second badge must not add the 50 points
        // again.
        game.Progress.InitDelayedXp(new XpView());

        Assert.Equal((50, 50, 0), (game.Player.TotalExperience, game.Player.Lights, game.Player.DelayedExperience));
        Assert.Equal((ExperienceSource.Delayed, 50), (badge.ExperienceSource, badge.Experience));
    }

    [Fact]
    public void Each_level_pays_its_own_reward()
    {
        using var game = StartWithPlainLevels();
        var popups = 0;
        var trophies = new List<int>();
        game.Signals.Subscribe<ShowLevelUpRewardsPopupSignal>(_ => popups++);
        game.Signals.Subscribe<UpdateTrophySignal>(trophy => trophies.Add(trophy.TrophyValue));
        // Exactly enough for two levels, so two rewards are waiting.
        game.Progress.AddExperience(125 + 135, ExperienceSource.Smile, delayed: false);

        var paid = new List<int>();
        while (game.Progress.IsLevelUpRewardsAvailable)
        {
            game.Progress.CheckLevelUpRewardsAvailable();
            paid.Add(game.Progress.GetLevelReward().Level);
            game.Progress.CollectLevelRewards();
        }

        // With nothing left to collect, this check must not open a third popup.
        game.Progress.CheckLevelUpRewardsAvailable();
        Assert.Equal([1, 2], paid);
        // A reward carries the level that was completed, the trophy the level that was reached.
        Assert.Equal([2, 3], trophies);
        Assert.Equal(2, popups);
    }

    private static ProgressGame StartWithPlainLevels() => new(content: static bindings => bindings.Add(new LevelUpRewardsList()));
}
