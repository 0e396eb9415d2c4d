/*
 * Tests how the stage's input turns hovering, Enter and touches into cursors, highlights and
 * clicks. Each test builds its own TestStage, feeds events into it and runs frames before it
 * counts the clicks that Enter caused. Where input is ignored for a while, the test advances the
 * window's time itself to step past that span.
 */
namespace Kestrune.Tests;

public sealed class DesktopInputTests
{
    [Fact]
    public void The_hand_and_the_highlight_follow_what_can_be_tapped_under_a_resting_mouse()
    {
        using var stage = new TestStage();
        var button = stage.Add(new Button { Width = 100, Height = 50, Children = [new Box { Width = Length.Fill, Height = Length.Fill, Color = SKColors.Blue }] });
        stage.Stage.Input.FeedHover(new(20, 20));
        Assert.Equal((Cursor.Hand, true), Look());

        var veil = stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Solid = true });
        Assert.Equal((Cursor.Arrow, false), Look());

        veil.Dispose();
        Assert.Equal((Cursor.Hand, true), Look());

        button.Enabled = false;
        // At full alpha the pixel is plain blue unless a highlight is drawn, so fading can't be
        // mistaken for one.
        button.Alpha = 1;
        Assert.Equal((Cursor.Arrow, false), Look());

        (Cursor Cursor, bool IsHighlighted) Look()
        {
            // No hover is fed again: the mouse rests at (20, 20), and the stage must work out anew
            // what lies under it.
            stage.Window.RunFrame();
            using var picture = stage.Window.TakePicture();
            return (stage.Stage.Input.Cursor, picture.GetPixel(20, 20) != SKColors.Blue);
        }
    }

    [Theory]
    [InlineData("alone", 1)]
    [InlineData("covered", 0)]
    [InlineData("one of two", 0)]
    [InlineData("locked", 0)]
    [InlineData("typing", 0)]
    public void Enter_taps_the_one_default_button_that_can_be_reached(string situation, int taps)
    {
        using var stage = new TestStage();
        var clicks = 0;
        stage.Add(new Button { Width = 100, Height = 50, IsDefault = true }).ClickEvent += () => clicks++;
        // Adds 10 rather than 1, so the total tells which button was tapped. With two default
        // buttons in reach, neither may be.
        stage.Add(new Button { Width = 100, Height = 50, Position = new(0, 100), IsDefault = situation == "one of two" }).ClickEvent += () => clicks += 10;
        // Present in each case, so that only its Solid flag separates "covered" from "alone".
        stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Solid = situation == "covered" });
        stage.Stage.Input.Locked = situation == "locked";
        if (situation == "typing")
            stage.Add(new InputField { Position = new(0, 200) }).Focus();

        stage.Stage.Input.FeedConfirm();
        stage.Window.RunFrame();

        Assert.Equal(taps, clicks);
    }

    [Fact]
    public void Input_that_only_wakes_the_game_presses_nothing()
    {
        using var stage = new TestStage();
        var (clicks, isAway) = (0, true);
        stage.Add(new Button { Width = 100, Height = 50, IsDefault = true }).ClickEvent += () => clicks++;
        var input = stage.Stage.Input;
        input.OnlyWakes = () => isAway;
        input.FeedHover(null);
        // A hover without a point does not count as input.
        Assert.Equal(TimeSpan.Zero, input.LastInput);

        // A key arrives in two parts. With the first one, the player is back. Pressed again at once, it still isn't meant for what has come up.
        input.FeedConfirm();
        isAway = false;
        input.FeedConfirm();
        stage.Window.RunFrame();
        input.FeedConfirm();
        stage.Window.RunFrame();
        Assert.Equal(0, clicks);

        stage.Window.Advance(1);
        input.FeedConfirm();
        stage.Window.RunFrame();
        Assert.Equal(1, clicks);
        Assert.True(input.LastInput > TimeSpan.Zero);

        // A finger rests on the screen, and it is its release that wakes the game.
        stage.Touch(TouchPhase.Began, 300, 300, id: 1);
        // The touch began while the player was present, so only its release falls into the away
        // time. The tap a second later must count again.
        isAway = true;
        stage.Touch(TouchPhase.Ended, 300, 300, id: 1);
        isAway = false;
        stage.Window.Advance(1);
        stage.Tap(50, 25);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Enter_pressed_again_and_again_taps_the_next_button_after_a_moment()
    {
        using var stage = new TestStage();
        var clicks = new List<string>();
        var first = AddButton("first");
        first.ClickEvent += () =>
        {
            first.Dispose();
            AddButton("second");
        };

        for (var press = 0; press < 3; press++)
            PressEnter(pause: 0.15);
        Assert.Equal(["first"], clicks);

        // The earlier presses came at about 0, 0.15 and 0.3 seconds, and only the first one hit.
        // This one, at about 0.45, reaches the second button although it follows just as closely,
        // so ignored presses do not restart the wait.
        PressEnter(pause: 0.15);
        Assert.Equal(["first", "second"], clicks);

        void PressEnter(double pause)
        {
            stage.Stage.Input.FeedConfirm();
            stage.Window.RunFrame();
            stage.Window.Advance(pause);
        }

        Button AddButton(string name)
        {
            var button = stage.Add(new Button { Width = 100, Height = 50, IsDefault = true });
            button.ClickEvent += () => clicks.Add(name);
            return button;
        }
    }
}
