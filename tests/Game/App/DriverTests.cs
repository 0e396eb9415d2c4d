/*
 * Holds the GameDriver to the promises that tests of the game build on: errors are collected and
 * make Dispose throw unless announced or allowed, texts are read as the player sees them, taps
 * wait for their button or fail with a reason, and time and network obey the test. Failures are
 * provoked on purpose and caught as DriverException, whose Picture names a file that the test
 * deletes. One driver outlives Quit, Kill and Restart of its game, and two drivers can run next to
 * each other.
 */
using Kestrune.Controllers;
using Kestrune.Extensions;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.App;

/// <summary>Tests the driver itself, on which all other tests rely.</summary>
public sealed class DriverTests
{
    [Fact]
    public void Errors_and_events_can_be_read_after_the_game_has_closed()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        // Announced before it happens, since Dispose would throw for an error that nobody
        // expected.
        game.ExpectError("A slip");
        game.Get<IFrames>().Run(static () => throw new InvalidOperationException("A slip"));
        game.Tap("Agree and continue");
        game.Advance(seconds: 2);
        game.Quit();

        Assert.Contains("A slip", Assert.Single(game.Errors));
        Assert.Contains(game.Events, static line => line.Contains("funnel_gdpr_agreement"));

        game.Restart();
        Assert.Single(game.Errors);
    }

    /// <summary>
    /// An error is forgiven by an announcement with the same text or by AllowErrors; an
    /// announcement of another text does not help.
    /// </summary>
    [Theory]
    [InlineData(null, false, true)]
    [InlineData("Another slip", false, true)]
    [InlineData("A slip", false, false)]
    [InlineData(null, true, false)]
    public void An_error_of_any_start_fails_the_test_unless_it_was_announced(string? announced, bool allowErrors, bool fails)
    {
        // No using here: Dispose is what the test itself calls, and it may throw.
        var game = GameDriver.Start(new() { AllowErrors = allowErrors });
        var folder = game.Get<GameEnvironment>().DataFolder;
        if (announced is not null)
            game.ExpectError(announced);
        game.Get<IFrames>().Run(static () => throw new InvalidOperationException("A slip"));
        game.Advance(seconds: 0.1);
        // After this the error belongs to an earlier start, and Dispose must still report it.
        game.Restart();

        var failure = Record.Exception(game.Dispose);

        Assert.Equal(fails, failure is DriverException && failure.Message.Contains("A slip"));
        // Also rules out a failure of another kind in the rows where nothing should be thrown.
        Assert.Equal(fails, failure is not null);
        Assert.False(Directory.Exists(folder));
    }

    [Fact]
    public void Texts_hidden_by_the_drawing_are_not_read()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Advance(seconds: 2);
        game.Get<SignalBus>().Fire(new ShowLootBoxRewardPopupSignal { Rewards = [new(PhotoGiftsType.GiftFlow, 4)], LootboxType = LootboxType.Lootbox1 });
        game.Advance(seconds: 3);
        // The popup is open, but its box is still closed over the reward; the count must not be
        // read before it can be seen.
        Assert.DoesNotContain("x4", game.Texts);

        game.Tap("Box");
        game.Advance(seconds: 3);
        Assert.Contains("x4", game.Texts);
    }

    [Fact]
    public void Kill_raises_no_pause_event_and_Pause_stops_the_game_time()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var heard = new List<string>();
        game.Get<ApplicationPauseManager>().ApplicationPauseEvent += paused => heard.Add($"pause {paused}");
        // A delay of 1 second in game time: the 5 seconds of the pause must not count, and the 1.1
        // after Resume are enough by themselves.
        var delay = game.Get<IFrames>().Delay(1, TestContext.Current.CancellationToken);

        game.Pause();
        game.Advance(seconds: 5);
        Assert.False(delay.IsCompleted);
        game.Resume();
        game.Advance(seconds: 1.1);
        Assert.True(delay.IsCompleted);

        game.Kill();
        Assert.Equal(["pause True", "pause False"], heard);
    }

    [Fact]
    public void Type_needs_a_text_field()
    {
        using var game = GameDriver.Start();
        // The failure leaves a picture on the disk, which is deleted because this failure is
        // wanted.
        File.Delete(Assert.Throws<DriverException>(() => game.Type("Robin")).Picture!);

        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Type("Robin");
        Assert.True(game.Sees("Robin"));
        game.Type("\n");
        game.Advance(seconds: 1);
        Assert.Equal("Robin", game.Get<ProgressManager>().PlayerName);
    }

    [Fact]
    public void The_clock_and_the_network_can_change_while_the_game_is_closed()
    {
        using var game = GameDriver.Start();
        var start = game.Get<IClock>().Now;
        game.Get<IDevice>().Quit();
        // The game has just quit by itself; a tap, a second Quit and a Kill must then pass without
        // an exception.
        game.TapAt(1, 1);
        game.Quit();
        game.Kill();

        (game.Online, game.Adverts) = (false, "none");
        // Moves the clock of the closed game, so the restarted one must read 60 seconds later.
        game.Advance(seconds: 60);
        Assert.Empty(game.Texts);

        game.Restart();
        Assert.False(game.Get<CheckNetworkReachability>().IsNetworkAvailable);
        Assert.Equal(AdvertMode.None, game.Get<ServiceSettings>().Adverts);
        Assert.Equal(60, (game.Get<IClock>().Now - start).TotalSeconds, tolerance: 0.1);
    }

    [Fact]
    public void A_tap_that_is_ignored_fails_if_the_button_reacted_before_the_last_one()
    {
        using var game = MenuPlayer.Start();
        var row = new Row { Anchor = Anchor.Center, Children = [Square("First"), Square("Second")] };
        game.Get<Stage>().Popups.Add(row);
        game.Advance(seconds: 0.1);
        game.Tap("First");
        game.Tap("Second");

        // Second has reacted to a tap before, and that must not be taken for an answer to the next
        // one.
        row.Children[1].Interactable = false;
        var failure = Assert.Throws<DriverException>(() => game.Tap("Second"));
        File.Delete(failure.Picture!);
        Assert.Contains("ignored", failure.Message);

        static Button Square(string name) => new() { Name = name, Width = 50, Height = 50 };
    }

    /// <summary>Escape closes what the button has opened, under a resting pointer. The game then happens to be busy when the button's rest is over.</summary>
    [Fact]
    public void A_button_that_had_to_rest_first_is_not_taken_for_an_ignored_one()
    {
        using var game = MenuPlayer.Start();
        var opened = 0;
        game.Get<SignalBus>().Subscribe<ShowShopPopupSignal>(_ => opened++);
        game.Tap("Shop");
        game.Advance(seconds: 1);
        game.Back();

        var (frames, input) = (game.Get<IFrames>(), game.Get<Stage>().Input);
        // Input is locked from 0.1 to 1.1 seconds, while the tap below is under way; the tap has
        // to hold out that long and open the shop for the second time.
        frames.Run(async () =>
        {
            await frames.Delay(0.1);
            input.Locked = true;
            await frames.Delay(1);
            input.Locked = false;
        });
        game.Tap("Shop");
        Assert.Equal(2, opened);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_failed_tap_tells_a_button_that_has_gone_from_one_that_does_not_react(bool hasGone)
    {
        using var game = MenuPlayer.Start();
        // Interactable is false in both rows, so Active alone makes the difference between missing
        // and ignored.
        var button = new Button { Name = "First", Width = 50, Height = 50, Anchor = Anchor.Center, Interactable = false, Active = !hasGone };
        game.Get<Stage>().Popups.Add(button);

        var failure = Assert.Throws<DriverException>(() => game.Tap("First"));
        File.Delete(failure.Picture!);
        Assert.Equal(hasGone, failure.IsMissing);
    }

    [Fact]
    public void Tap_waits_for_an_exact_match_instead_of_taking_a_similar_text()
    {
        using var game = GameDriver.Start();
        var tapped = new List<string>();
        // "Collect twice" and "Later is fine" contain the wanted words and are there at once, the
        // exact buttons can be used only after 0.5 seconds.
        Button[] buttons = [new WhiteButton { Text = "Collect twice" }, new RoseButton { Text = "Collect", Enabled = false }, new RoseButton { Text = "Later", Active = false }];
        foreach (var button in buttons)
            button.ClickEvent += () => tapped.Add(button.Text);
        game.Get<Stage>().Popups.Add(new Column { Children = [.. buttons, new Label { Text = "Later is fine" }] });

        buttons[1].StartRoutineWithDelay(0.5f, () => buttons[1].Enabled = true);
        game.Tap("Collect");
        buttons[1].StartRoutineWithDelay(0.5f, () => buttons[2].Active = true);
        game.Tap("Later");

        Assert.Equal(["Collect", "Later"], tapped);
    }

    [Fact]
    public void Two_games_side_by_side_leave_the_test_its_own_context()
    {
        var own = SynchronizationContext.Current;
        using var phone = GameDriver.Start();
        using var tablet = GameDriver.Start();
        phone.Tap("Agree and continue");
        Assert.Same(own, SynchronizationContext.Current);

        // Uses the tablet last, so the phone has to wake its own waiter all the same.
        tablet.Get<Bootstrapper>();
        var woke = WakeUp(phone.Get<IFrames>());
        phone.Advance(seconds: 0.1);
        Assert.True(woke.IsCompleted);

        tablet.Quit();
        phone.Quit();
        Assert.Same(own, SynchronizationContext.Current);

        static async Task WakeUp(IFrames frames) => await frames.Next();
    }
}
