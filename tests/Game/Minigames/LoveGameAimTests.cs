/*
 * These tests check the aiming in the love game: which pointer positions hit, how fast the pointer
 * runs in a stage, and which moment of a tap is judged. The bar is tested alone for its edges and
 * in a running game for speed and timing. SecondsOfOneRun measures the pointer by watching it
 * cross the middle. The bag that supplies the phrases is tested here too, without a game.
 */
using Kestrune.Controllers;
using Kestrune.Views;

namespace Kestrune.Tests.Minigames;

public sealed class LoveGameAimTests
{
    [Fact]
    public void Both_edges_of_the_band_count()
    {
        using var game = GameDriver.Start();
        using var bar = new AimBar();
        (float Margin, float Pointer, bool IsHit)[] cases =
        [
            (0.3f, 0.3f, true), (0.3f, 0.7f, true), (0.3f, 0.2999f, false), (0.3f, 0.7001f, false),
            (0.34f, 0.66f, true), (0.34f, 0.6601f, false), (0.28f, 0.72f, true), (0.36f, 0.5f, true), (0.36f, 0, false), (0.36f, 1, false),
        ];
        // The band runs from the margin to 1 minus the margin, both included: a margin of 0.34
        // accepts 0.66 and refuses 0.6601. One bar serves all cases, so Init has to replace the
        // previous margin.
        Assert.All(cases, shot =>
        {
            bar.Init(shot.Margin, speed: 1);
            bar.Pointer = shot.Pointer;
            Assert.Equal(shot.IsHit, bar.IsOnGoal);
        });
    }

    /// <summary>A stage reached in play speeds the running pointer up; a prepared game has a formula of its own.</summary>
    [Theory]
    [InlineData(20, 0, 1.000, 0.952, 0.31f)]
    [InlineData(70, 1, 0.950, 0.820, 0.34f)]
    [InlineData(130, 2, 0.900, 0.704, 0.36f)]
    public void Each_stage_has_its_speed_and_band(int score, int stage, double secondsPrepared, double secondsInNextStage, float nextMargin)
    {
        // The scores lie one hit, 10 points, below the end of a stage: 20 becomes 30 and brings
        // the box, after which the next stage is measured.
        using var game = Archer.Start(lives: 3, score, prizes: stage);
        game.EnterLoveGame();
        Assert.Equal(secondsPrepared, SecondsOfOneRun(game), tolerance: 0.006);

        game.Shoot(toHit: true);
        game.CollectBox();
        Assert.Equal(secondsInNextStage, SecondsOfOneRun(game), tolerance: 0.006);
        Assert.Equal(nextMargin, game.Bar.GoalArea);
        Assert.Equal($"Skin_{stage + 2}", game.Find<Skeleton>().Skin);
    }

    [Fact]
    public void A_shot_is_judged_where_the_pointer_stood_when_the_button_went_down()
    {
        using var game = Archer.Start(lives: 3);
        game.EnterLoveGame();
        // Starting from the right end makes the pointer reach the band's left edge from inside, so
        // its next step leads out of the band.
        game.WaitUntil(() => game.Bar.Pointer > 0.95f);

        // The last frame inside the band: one frame later would be a miss.
        game.WaitUntil(() => game.Bar.Pointer is > 0.28f and < 0.31f);
        var drawn = game.Bar.Pointer;
        // The touch begins and is not lifted, so a hit here comes from the press and not from the
        // release.
        game.Get<Stage>().Input.Feed(new(0, TouchPhase.Began, new(187, 603)));
        game.Advance(0.3);

        Assert.Equal(drawn, game.Bar.Pointer);
        Assert.Equal((10, 2), (game.Get<ProgressManager>().ProgressLoveGame, game.Get<ProgressManager>().LivesLoveGameCount));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("a", "a")]
    [InlineData("a a", "a")]
    [InlineData("a b c", "a b c")]
    public void Phrases_come_once_for_each_bag_and_any_list_can_be_drawn_from(string list, string expected)
    {
        var keys = list.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var bag = new PhraseBag(keys, new Random(1));
        var drawn = Enumerable.Range(0, 60).Select(_ => bag.Draw()).ToList();

        // Sixty draws divide evenly into rounds as long as the list, so each round must hold all
        // the different keys. Max keeps the chunk size valid for an empty list, whose draws must
        // join to an empty text.
        Assert.All(drawn.Chunk(Math.Max(1, keys.Length)), round => Assert.Equal(expected, string.Join(' ', round.Distinct().Order())));
        // The same phrase may not come twice in a row, even where one round meets the next. With a
        // single key this cannot be avoided.
        if (keys.Distinct().Count() > 1)
            Assert.DoesNotContain(drawn.Zip(drawn.Skip(1)), pair => pair.First == pair.Second);
    }

    /// <summary>
    /// From one crossing of the middle to the next, the pointer goes to an end and back, which is
    /// as long as one run across the bar. Even runs wait for the right half and odd ones for the
    /// left. Averaging six runs divides the error of a frame at the start and end by six.
    /// </summary>
    private static double SecondsOfOneRun(GameDriver game)
    {
        const int runs = 6;
        var (bar, clock) = (game.Bar, game.Get<IClock>());
        game.WaitUntil(() => bar.Pointer > 0.95f);
        game.WaitUntil(() => bar.Pointer < 0.5f);
        var start = clock.GameTime;
        for (var run = 0; run < runs; run++)
            game.WaitUntil(() => bar.Pointer > 0.5f == (run % 2 == 0));
        return (clock.GameTime - start).TotalSeconds / runs;
    }
}
