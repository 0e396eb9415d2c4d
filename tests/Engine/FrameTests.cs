/*
 * Drives a TestStage by hand to pin down what happens within one frame and between frames. Each
 * test sets up waits, tweens or nodes, moves time on with RunFrame or Advance, and then compares a
 * recorded list, a completed task or SecondsToWork. Nothing runs on its own between those calls,
 * so an assertion sees exactly the frames asked for. Code that starts waits or tweens is often
 * wrapped in Window.Run.
 */
namespace Kestrune.Tests;

public sealed class FrameTests
{
    [Fact]
    public void A_frame_runs_its_steps_in_order()
    {
        // The steps are registered in another order than the expected one, so only the frame
        // itself can bring them into line. The last entry reads Size.Y as 7, not 1, which needs
        // layout to run after the tween sets Height and before End continues.
        using var stage = new TestStage();
        var steps = new List<string>();
        var block = stage.Add(new Block { Height = 1 });

        stage.Stage.Input.BackEvent += () => steps.Add("input");
        stage.Stage.UpdateEvent += () => steps.Add("update");
        stage.Window.Run(() =>
        {
            stage.Frames.Run(async () => { await stage.Frames.Next(); steps.Add("wait"); });
            stage.Frames.Run(async () => { await stage.Frames.End(); steps.Add($"end, laid out to {block.Size.Y}"); });
            Tweener.Start(block, new(1, () => { steps.Add("tween"); block.Height = 7; }, static _ => { }));
        });
        stage.Frames.Post(() => steps.Add("posted"));
        stage.Stage.Input.FeedBack();
        stage.Window.RunFrame();

        Assert.Equal(["input", "posted", "update", "wait", "tween", "end, laid out to 7"], steps);
    }

    [Fact]
    public void A_waiter_continues_before_the_next_condition_is_tested()
    {
        using var stage = new TestStage();
        var open = 0;
        stage.Window.Run(() =>
        {
            // All three waiters see open at 0 at first. The first to continue raises it to 1, so
            // the other two must fail their test in the same frame; testing all conditions up
            // front would give 3.
            for (var i = 0; i < 3; i++)
                stage.Frames.Run(async () => { await stage.Frames.Until(() => open == 0); open++; });
        });

        stage.Window.RunFrame();
        Assert.Equal(1, open);
        open = 0;
        stage.Window.RunFrame();
        Assert.Equal(1, open);
    }

    [Fact]
    public async Task A_cancelled_or_failing_wait_returns_false_and_does_not_affect_others()
    {
        using var stage = new TestStage();
        using var log = new ErrorLog();
        var life = new Lifetime();
        var delay = stage.Frames.Delay(5, life.Token);
        var failing = stage.Frames.Until(static () => throw new InvalidOperationException("broken"));
        var next = stage.Frames.Next();

        life.Dispose();
        // A second Dispose must do no harm.
        life.Dispose();
        stage.Window.RunFrame();

        Assert.False(await delay);
        Assert.False(await failing);
        Assert.True(await next);
        // The token belongs to a lifetime that has already ended, so this wait fails without any
        // frame. Only the throwing condition is logged; cancelling is no error.
        Assert.False(await stage.Frames.Delay(1, life.Token));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void Game_time_can_stand_still_while_real_time_goes_on()
    {
        using var stage = new TestStage();
        var game = stage.Frames.Delay(0.5);
        var real = stage.Frames.RealDelay(0.5);

        stage.Clock.TimeScale = 0;
        stage.Window.Advance(1);
        Assert.True(real.IsCompleted);
        Assert.False(game.IsCompleted);

        // At double speed 0.3 real seconds are 0.6 game seconds, enough for the 0.5 that had not
        // begun to run down while the scale was 0.
        stage.Clock.TimeScale = 2;
        stage.Window.Advance(0.3);
        Assert.True(game.IsCompleted);
    }

    [Fact]
    public void The_main_loop_sleeps_only_while_nothing_is_animating()
    {
        using var stage = new TestStage();
        var block = stage.Add(new Block());
        stage.Window.Advance(0.1);
        Assert.Equal(0.25, stage.Stage.SecondsToWork);

        // An open condition does not keep the loop awake: the 0.1 second delay still decides how
        // long it may sleep.
        _ = stage.Frames.Until(static () => false);
        _ = stage.Frames.Delay(0.1);
        stage.Window.RunFrame();
        Assert.InRange(stage.Stage.SecondsToWork, 0.05, 0.1);

        // The fade waits 0.2 seconds, then runs for 0.2. At 0.1 the loop may sleep for the rest of
        // the wait; at 0.25 the fade is running and the answer is 0.
        stage.Window.Run(() => block.FadeTo(0, 0.2).Delay(0.2));
        stage.Window.Advance(0.1);
        Assert.InRange(stage.Stage.SecondsToWork, 0.05, 0.15);
        stage.Window.Advance(0.15);
        Assert.Equal(0, stage.Stage.SecondsToWork);

        // An invisible animation causes no redraws, but still completes.
        var hidden = new Block { Active = false };
        stage.Add(hidden);
        Tween? fading = null;
        stage.Window.Run(() => fading = hidden.FadeTo(0, 0.3));
        stage.Window.Run(() => hidden.ScaleTo(2, 0.1).Repeat());
        stage.Window.Advance(0.2);
        Assert.InRange(stage.Stage.SecondsToWork, 0.05, 0.2);
        stage.Window.Advance(0.2);
        Assert.True(fading!.Ended);

        stage.Window.Advance(0.5);
        Assert.Equal(0.25, stage.Stage.SecondsToWork);
        stage.Frames.Post(static () => { });
        Assert.Equal(0, stage.Stage.SecondsToWork);
    }

    [Fact]
    public void A_node_is_activated_started_and_disposed_with_its_parent()
    {
        using var stage = new TestStage();
        var child = new Block();
        var parent = new Container { Active = false, Children = [child] };
        stage.Add(parent);
        Assert.Empty(child.Calls);

        parent.Active = true;
        stage.Window.RunFrame();
        // Switching off and on within one frame gives "off" and "on" but no second "start".
        parent.Active = false;
        parent.Active = true;
        stage.Window.RunFrame();
        parent.Remove(child);
        Assert.Equal(["on", "start", "off", "on", "off"], child.Calls);

        stage.Window.Run(() => parent.Add(child));
        var wait = stage.Frames.Delay(1, child.Lifetime.Token);
        parent.Dispose();
        Assert.True(child.Disposed);
        Assert.True(wait.IsCompleted);
        Assert.Empty(stage.Stage.Scenes.Children);
    }
}
