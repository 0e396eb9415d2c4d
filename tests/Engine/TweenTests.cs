/*
 * Drives tweens and sequences through a headless stage, advancing time by hand and checking values
 * between steps. The tests tell three endings apart: running out or Finish, which reach the target
 * and complete Task with true; Stop, which leaves the node where it is and gives false; and
 * disposal of the node, which also gives false. Callbacks append to a list, so that their order
 * and number can be checked.
 */
namespace Kestrune.Tests;

public sealed class TweenTests
{
    /// <summary>
    /// For values that have arrived but went through floating-point curves; values checked in
    /// mid-flight get wider tolerances.
    /// </summary>
    private const float Precision = 0.01f;

    [Fact]
    public void Stopping_stays_and_finishing_jumps_to_the_end()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block());
        var steps = new List<string>();

        var stopped = block.MoveTo(new(100, 0), 1).Ease(Easing.Linear).Then(() => steps.Add("stopped"));
        stage.Window.RunFrame();
        stage.Window.Advance(0.5);
        stopped.Stop();
        stage.Window.Advance(1);
        // Half of one second at a linear pace covers 50 of the 100 units, and the further second
        // must not move the block.
        Assert.Equal(50, block.Position.X, 0.5f);
        Assert.False(stopped.Task.Result);

        var finished = block.MoveTo(new(100, 0), 1).Then(() => steps.Add("finished"));
        finished.Finish();
        // The second Finish must do nothing, or "finished" would be listed twice.
        finished.Finish();
        Assert.Equal(100, block.Position.X);
        Assert.True(finished.Task.Result);
        Assert.Equal(["finished"], steps);
    }

    [Fact]
    public void Awaiting_a_tween_returns_false_when_its_node_is_disposed()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block());
        // Null means that the await has not returned yet, which keeps "still waiting" apart from
        // the result false.
        bool? reached = null;
        stage.Window.Run(() => stage.Frames.Run(async () => reached = await block.FadeTo(0, 5)));

        stage.Window.Advance(1);
        Assert.Null(reached);
        block.Dispose();
        // Runs a frame after the disposal so that the awaiting method can continue and store its
        // result.
        stage.Window.RunFrame();
        Assert.False(reached);
    }

    [Fact]
    public void A_tweens_delay_repetitions_and_speed_combine()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block());
        // Time line: 0.5 s of delay, 1 s from 0 to 10, then 1 s back to 0, because the second
        // repetition runs in reverse.
        var tween = block.ValueTo(static () => 0, 10, value => block.Rotation = value, 1)
            .Ease(Easing.Linear).Delay(0.5).Repeat(2, thereAndBack: true);
        stage.Window.RunFrame();

        float At(double seconds)
        {
            stage.Window.Advance(seconds);
            return block.Rotation;
        }

        Assert.Equal(0, At(0.5), 0.2f);
        Assert.Equal(10, At(1), 0.2f);
        Assert.Equal(5, At(0.5), 0.2f);
        tween.Speed = 2;
        // At 2 s the way back is half done and 0.5 s remains. Doubling the speed turns that into
        // 0.25 s, so 0.26 s is just enough.
        Assert.Equal(0, At(0.26), Precision);
        Assert.True(tween.Ended);
    }

    [Fact]
    public void A_sequence_plays_in_order_and_finishes_with_all_its_steps()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block());
        var steps = new List<string>();

        // With runs beside the step before it, so the fade shares the first second with the move.
        // The wait takes the second from 1 to 2, and the last move the one from 2 to 3.
        Tween Play() => block.Sequence()
            .Then(block.MoveTo(new(10, 0), 1).Ease(Easing.Linear).Then(() => steps.Add("there")))
            .With(block.FadeTo(0.5f, 0.5))
            .Do(() => steps.Add($"at {block.Position.X:0}"))
            .Wait(1)
            .Then(block.MoveTo(new(50, 0), 1).Ease(Easing.Linear))
            .Do(() => steps.Add("end"))
            .Play();

        var played = Play();
        stage.Window.Advance(0.6);
        Assert.Equal(0.5f, block.Alpha);
        // After 0.6 s the half-second fade is complete, while the move has covered 6 of its 10
        // units.
        Assert.Equal(6, block.Position.X, 0.5f);
        stage.Window.Advance(1.2);
        Assert.Equal(10, block.Position.X);
        // At 1.8 s only the wait is running, with about 0.2 s left. The stage must report that
        // time instead of asking for frames that change nothing.
        Assert.InRange(stage.Stage.SecondsToWork, 0.1, 0.25);
        stage.Window.Advance(0.7);
        // At 2.5 s the second move is halfway from 10 to 50. It starts from where the first one
        // ended, not from where the block was when the sequence was built.
        Assert.Equal(30, block.Position.X, 2f);
        stage.Window.Advance(0.6);
        Assert.True(played.Task.Result);
        Assert.Equal(["there", "at 10", "end"], steps);

        steps.Clear();
        block.Position = Vector2.Zero;
        // Finish has to go through all the steps at once and in order: "at 10" shows that the
        // first move was completed before the callback after it ran.
        Play().Finish();
        Assert.Equal(50, block.Position.X);
        Assert.Equal(["there", "at 10", "end"], steps);

        steps.Clear();
        var stopped = Play();
        stage.Window.Advance(0.5);
        stopped.Stop();
        stage.Window.Advance(3);
        // Stopped at 0.5 s, before the first move ended at 1 s, so no callback may have run, then
        // or later.
        Assert.Empty(steps);
    }

    [Fact]
    public void A_step_may_end_its_own_tween()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block());
        var steps = new List<string>();
        // Declared before they are assigned because the callbacks refer to them; these run only
        // once Advance is called.
        Tween? arrives = null, givesUp = null;

        // Ending a tween that is already ending must neither repeat "arrived" nor turn its result
        // from true to false.
        arrives = block.FadeTo(0, 0.1).Then(() => steps.Add("arrived")).Then(() => arrives!.Finish()).Then(() => arrives!.Stop());
        // Once a step has stopped the sequence, the steps after it must not run, not even the move
        // that takes no time.
        givesUp = block.Sequence().Wait(0.2).Do(() => givesUp!.Stop()).Do(() => steps.Add("went on")).Then(block.MoveTo(new(9), 0)).Play();
        stage.Window.Advance(0.5);

        Assert.Equal(["arrived"], steps);
        Assert.Equal((true, false, Vector2.Zero), (arrives.Task.Result, givesUp.Task.Result, block.Position));
    }

    [Fact]
    public void Jumps_punches_and_turns_end_at_their_target()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block { Width = 10, Height = 10 });

        block.JumpTo(new(30, 40), height: 20, leaps: 2, seconds: 0.2);
        block.PunchScale(0.3f, 0.2);
        block.RotateTo(720, 0.2);
        stage.Window.Advance(0.1);
        // Halfway through, the punch must be visible, since a scale that never changed would also
        // pass the check at the end.
        Assert.NotEqual(Vector2.One, block.Scale);
        stage.Window.Advance(0.2);

        // Compared exactly: the tweens must set their end values rather than stop close to them.
        Assert.Equal((new Vector2(30, 40), Vector2.One, 720f), (block.Position, block.Scale, block.Rotation));
        block.MoveBy(new(-50, 0), 0.1);
        stage.Window.Advance(0.2);
        // MoveBy is relative to the current position: 30 - 50 = -20.
        Assert.Equal(new Vector2(-20, 40), block.Position);
    }

    [Fact]
    public void Curves_run_from_start_to_end()
    {
        Assert.All(
            [Easing.Linear, Easing.OutQuad, Easing.InOutQuad, Easing.OutQuint, Easing.OutBack, Easing.InOutSine],
            static easing => Assert.Equal((0, 1), (easing.At(0), easing.At(1))));
        // 1 - (1 - 0.5)² = 0.75.
        Assert.Equal(0.75f, Easing.OutQuad.At(0.5f));
        // OutBack overshoots its target before it settles on 1.
        Assert.True(Easing.OutBack.At(0.8f) > 1);
        Assert.Equal(0.5f, Easing.InOutSine.At(0.5f), Precision);
    }
}
