/*
 * Drives PopupManager inside a running game with small popup classes declared at the end of the
 * class. The constructor writes the manager's open, close and focus events into _events, and many
 * tests compare that list or the names in _game.Popups. Show fetches a view and shows it, but lets
 * no game time pass, so a test has to call Advance before it expects an animation, a fade or a
 * wait to move on. The popup classes differ in whether they are animated, whether they replace the
 * popup below and whether a tap beside them closes them.
 */
using System.Text.Json;
using Kestrune.Controllers.Popups;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.App;

public sealed class PopupStackTests : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly PopupManager _popups;
    private readonly List<string> _events = [];

    public PopupStackTests()
    {
        _popups = _game.Get<PopupManager>();
        _popups.PopupOpenEvent += type => _events.Add($"open {type.Name}");
        _popups.PopupCloseEvent += () => _events.Add("close");
        _popups.FocusChangeEvent += focus => _events.Add($"focus {focus}");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task A_new_popup_takes_the_place_of_the_one_on_top()
    {
        await Show<PlainPopup>();
        await Show<FadingPopup>();

        Assert.Equal(["FadingPopup"], _game.Popups);
        // The replaced popup closes before the new one is reported open. "focus True" does not
        // appear between them, since a popup takes over directly from another.
        Assert.Equal(["open PlainPopup", "focus False", "close", "open FadingPopup", "focus False"], _events);
    }

    [Fact]
    public async Task Every_popup_is_reported_the_new_one_before_the_one_it_replaces()
    {
        _game.Tap("Agree and continue");
        _game.Advance(seconds: 1);

        await Show<PlainPopup>();
        (await Show<FadingPopup>()).Close();
        _game.Advance(seconds: 1);

        // This order differs from the manager's own events: here the new popup's show comes before
        // the close of the popup it replaces.
        string[] expected = ["popup_show PlainPopup", "popup_show FadingPopup", "popup_close PlainPopup", "popup_close FadingPopup"];
        // Only lines whose event name starts with "popup_" count. Distinct keeps the first of
        // several entries that are equal apart from upper and lower case, so an event reported in
        // two spellings counts once.
        Assert.Equal(expected, _game.Events
            .Select(static line => JsonDocument.Parse(line).RootElement)
            .Where(static line => line.GetProperty("event").GetString()!.StartsWith("popup_", StringComparison.Ordinal))
            .Select(static line => $"{line.GetProperty("event")} {line.GetProperty("parameters").GetProperty("popup_name")}")
            .Distinct(StringComparer.OrdinalIgnoreCase), StringComparer.OrdinalIgnoreCase);
    }

    [Fact]
    public async Task A_popup_that_lies_on_others_leaves_them_open()
    {
        var lower = await Show<PlainPopup>();
        var back = 0;
        lower.OnOpenBack += () => back++;
        var upper = await Show<UpperPopup>();
        // Index 0 is the bottom of the stack.
        Assert.Equal((0, 1), (lower.indexInStack, upper.indexInStack));

        upper.Close();
        Assert.Equal(["PlainPopup"], _game.Popups);
        // Closing the upper popup tells the one below that it is on top again.
        Assert.Equal(1, back);

        // Closing a lower popup leaves the upper one open.
        upper = await Show<UpperPopup>();
        lower.Close();
        Assert.Equal(["UpperPopup"], _game.Popups);
        Assert.False(upper.Disposed);
        // Focus returns to the screen only when the last popup has gone, and the upper one is
        // still open here.
        Assert.DoesNotContain("focus True", _events);

        upper.Close();
        Assert.Equal("focus True", _events[^1]);
    }

    [Fact]
    public async Task A_fading_popup_stays_on_the_stack_until_it_is_gone_and_begins_to_close_once()
    {
        var popup = await Show<FadingPopup>();
        var (shown, requests, closes) = (0, 0, 0);
        popup.PopupShowAnimationFinished += () => shown++;
        popup.RequestCloseEvent += () => requests++;
        popup.CloseEvent += () => closes++;
        // Closing begins after 0.3 seconds, before the entrance animation has ended. That is why
        // PopupShowAnimationFinished must stay at zero in the last check.
        _game.Advance(seconds: 0.3);

        popup.Close();
        _game.Advance(seconds: 0.3);
        // Still on the stack 0.3 seconds after Close and gone 0.25 seconds later, so the exit
        // takes between 0.3 and 0.55 seconds.
        Assert.Equal(["FadingPopup"], _game.Popups);

        // A second press of the back key does not bring the popup back.
        var alpha = popup.Alpha;
        _game.Back();
        // The alpha may only stay or fall. A rise would mean that the back key had started the
        // popup again.
        Assert.InRange(popup.Alpha, 0, alpha);
        _game.Advance(seconds: 0.25);
        Assert.Empty(_game.Popups);
        // The back key during the exit adds no second request, and the close is reported once, at
        // the end.
        Assert.Equal((0, 1, 1), (shown, requests, closes));
    }

    [Fact]
    public async Task Every_popup_says_that_it_closes_but_only_an_answered_one_that_it_is_dismissed()
    {
        var said = new List<string>();
        await Listen();
        _popups.CloseAll();
        // No time passes between CloseAll and this check, so CloseAll finishes a fading popup
        // without waiting for its animation.
        Assert.Equal(["request", "dismiss", "close", "dismissed"], said);
        // CloseAll raises the events of the popup itself but not the manager's PopupCloseEvent.
        Assert.DoesNotContain("close", _events);

        said.Clear();
        await Listen();
        _popups.AbandonAll();
        // AbandonAll closes without an answer, so both dismiss events are missing.
        Assert.Equal(["request", "close"], said);

        // The player has closed it, and the session restarts during its exit animation.
        said.Clear();
        (await Listen()).Close();
        _popups.AbandonAll();
        // The dismissal began with Close, so AbandonAll completes it instead of dropping it, and
        // "request" is not raised again.
        Assert.Equal(["request", "dismiss", "close", "dismissed"], said);

        async Task<FadingPopup> Listen()
        {
            var popup = await Show<FadingPopup>();
            popup.RequestCloseEvent += () => said.Add("request");
            popup.DismissEvent += () => said.Add("dismiss");
            popup.CloseEvent += () => said.Add("close");
            popup.DismissedEvent += () => said.Add("dismissed");
            return popup;
        }
    }

    [Fact]
    public async Task A_sliding_popup_comes_from_its_edge()
    {
        var popup = await Show<SlidingPopup>();
        _game.Advance(seconds: 1 / 60.0);
        // After a single frame the body is still at least 300 units to the left of its place; it
        // ends at 0.
        Assert.InRange(popup.Body.Position.X, -375, -300);

        _game.Advance(seconds: 0.6);
        Assert.Equal(0, popup.Body.Position.X);
    }

    [Fact]
    public async Task Of_several_popups_that_wait_for_their_turn_only_the_first_opens()
    {
        var frames = _game.Get<IFrames>();
        var opened = new List<string>();
        var first = await Show<PlainPopup>();
        foreach (var name in new[] { "first", "second", "third" })
        {
            // Each task waits for its turn and then opens a popup of its own, which makes the
            // remaining tasks wait again.
            frames.Run(async () =>
            {
                await _popups.WaitForTurn();
                opened.Add(name);
                await Show<PlainPopup>();
            });
        }

        first.Close();
        _game.Advance(seconds: 0.1);
        // Closing the popup wakes one waiting task, the earliest. The popup it opens keeps
        // "second" and "third" waiting until that one closes too.
        Assert.Equal(["first"], opened);

        _popups.GetCurrentPopupView()!.Close();
        _game.Advance(seconds: 0.1);
        Assert.Equal(["first", "second"], opened);
    }

    [Fact]
    public async Task Taps_beside_the_popup_close_it_only_when_its_view_says_so()
    {
        await Show<PlainPopup>();
        _game.Advance(seconds: 0.5);
        _game.TapAt(20, 20);
        Assert.Equal(["PlainPopup"], _game.Popups);

        await Show<TapBesidePopup>();
        _game.Advance(seconds: 0.5);
        // This point lies on the paper in the middle of the screen, so the tap is not beside the
        // popup.
        _game.TapAt(187, 333);
        Assert.Equal(["TapBesidePopup"], _game.Popups);
        // The same point left PlainPopup open. TapBesidePopup sets EscapeOnBackPressed and closes
        // at once, as it has no exit animation.
        _game.TapAt(20, 20);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public async Task The_back_key_does_nothing_while_input_is_locked()
    {
        await Show<PlainPopup>();
        _popups.LockEventSystem(true);
        _game.Back();
        Assert.Equal(["PlainPopup"], _game.Popups);

        _popups.LockEventSystem(false);
        _game.Advance(seconds: 1);
        _game.Back();
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public void The_back_key_opens_the_escape_window_only_when_nothing_else_is_open()
    {
        _game.Back();
        // Without an escape window the back key has nothing to open.
        Assert.Empty(_game.Popups);

        _game.Advance(seconds: 1);
        _popups.SetEscapeWindow<FadingPopup>();
        _game.Back();
        _game.Advance(seconds: 1);
        Assert.Equal(["FadingPopup"], _game.Popups);

        // The escape window is open now, so the back key closes it and does not open another.
        _game.Back();
        _game.Advance(seconds: 1);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public void Screen_fades_run_one_after_the_other_and_let_taps_through_afterwards()
    {
        var steps = new List<string>();
        // Both fades are requested at once. The second has to wait for the first, otherwise "seen"
        // could come before the screen is covered.
        _popups.FadeIn(() => steps.Add("covered"));
        _popups.FadeOut(() => steps.Add("seen"));

        _game.Advance(seconds: 0.6);
        Assert.Equal(["covered"], steps);
        // The back key is unavailable until the last fade has ended, not just between the two.
        Assert.False(_popups.BackAvailable);

        _game.Advance(seconds: 1);
        Assert.Equal(["covered", "seen"], steps);
        Assert.True(_popups.BackAvailable);
        // The tap must reach the button on the screen below, which it could not do if the cover
        // still caught input.
        _game.Tap("Agree and continue");
    }

    /// <summary>
    /// The two numbers are milliseconds: loading done after 300 leaves 700 of the full second to
    /// wait, and after 2500 nothing is left, so hiding completes within the call.
    /// </summary>
    [Theory]
    [InlineData(300, 700)]
    [InlineData(2500, 0)]
    public void The_scene_loader_is_up_for_a_second_at_least(int loadedAfter, int hiddenAfter)
    {
        _popups.ShowSceneLoader();
        _game.Advance(loadedAfter / 1000.0);
        var hiding = _popups.HideSceneLoader();
        if (hiddenAfter > 0)
        {
            // Checks 50 ms before and 50 ms after the end. With 300 and 700 the loader is still up
            // at 950 ms and gone at 1050 ms.
            _game.Advance((hiddenAfter - 50) / 1000.0);
            Assert.True(_popups.IsPopupOpened);
            // The loader makes IsPopupOpened true but is not counted as a window.
            Assert.Equal(0, _popups.GetOpenedWindowsCount());
            _game.Advance(seconds: 0.1);
        }

        Assert.True(hiding.IsCompletedSuccessfully);
        Assert.False(_popups.IsPopupOpened);
    }

    [Fact]
    public void A_scene_loader_that_is_shown_again_outlasts_the_call_that_was_about_to_hide_it()
    {
        _popups.ShowSceneLoader();
        _ = _popups.HideSceneLoader();
        _game.Advance(seconds: 0.5);
        // The first hide is still waiting for its second to pass. Showing the loader again must
        // cancel that wait, or the loader would vanish in the middle of the new load.
        _popups.ShowSceneLoader();
        _game.Advance(seconds: 2);
        Assert.True(_popups.IsPopupOpened);

        // The loader has been up for two seconds since it was last shown, so this call hides it
        // immediately.
        _ = _popups.HideSceneLoader();
        Assert.False(_popups.IsPopupOpened);
    }

    [Fact]
    public void A_popup_that_cannot_be_filled_does_not_stay_in_the_way()
    {
        // Announced before the signal is fired, since the failure is intended and ends up in
        // _game.Errors.
        _game.ExpectError("Nothing to show");
        var signals = _game.Get<SignalBus>();
        new FailingController(signals, _popups).Initialize();

        // FailingController has string as its signal type, so firing a plain string makes it open
        // its popup, and Prepare throws.
        signals.Fire("show");
        _game.Advance(seconds: 0.1);

        Assert.False(_popups.IsPopupOpened);
        Assert.Contains("Nothing to show", Assert.Single(_game.Errors));
    }

    [Fact]
    public async Task A_background_picture_lies_behind_the_content_and_lets_a_tap_beside_it_through()
    {
        var popup = await Show<TapBesidePopup>();
        using var picture = SkiaSharp.SKImage.Create(new(750, 1400));
        popup.InitBackImage(new(picture));
        // The second call must replace the first picture. The pattern below matches exactly two
        // children, with the picture before the paper and so behind it.
        popup.InitBackImage(new(picture));
        _game.Advance(seconds: 0.5);
        Assert.True(popup.Children is [Image, PopupPaper]);

        // The picture covers the background but must not catch the tap, which has to close the
        // popup as it would without a picture.
        _game.TapAt(20, 20);
        _game.Advance(seconds: 0.1);
        Assert.Empty(_game.Popups);
    }

    [Theory]
    [InlineData(PopupShowAnimation.Right)]
    [InlineData(PopupShowAnimation.Bottom)]
    public async Task A_page_that_is_sliding_in_lets_no_tap_through_to_the_screen_below(PopupShowAnimation from)
    {
        var below = await Show<TapBesidePopup>();
        // Show is not used here, because the side has to be set before ShowPopup starts the
        // animation.
        var page = (await _popups.GetView<SlidingPage>())!;
        page.SlideFrom(from);
        page.ShowPopup(false);
        below.SubscribeBackgroundButton(() => _events.Add("tap below"));

        // No Advance is called between the taps, so they come while the page is still on its way
        // in. A tap that got through would close TapBesidePopup or call the subscribed handler.
        for (var tap = 0; tap < 20; tap++)
            _game.TapAt(20, 20);

        Assert.Equal(["TapBesidePopup", "SlidingPage"], _game.Popups);
        Assert.DoesNotContain("tap below", _events);
    }

    /// <summary>
    /// Returns right after ShowPopup, so an animated popup is still at the start of its entrance
    /// and callers can subscribe before it finishes.
    /// </summary>
    private async Task<TView> Show<TView>() where TView : BasePopupView, new()
    {
        var view = await _popups.GetView<TView>();
        view!.ShowPopup(false);
        return view;
    }

    private sealed class FailingController(SignalBus signalBus, PopupManager popupManager) : PopupController<string, PlainPopup>(signalBus, popupManager)
    {
        protected override void Prepare(PlainPopup view, string signal) => throw new InvalidOperationException("Nothing to show");
    }

    private sealed class PlainPopup : BasePopupView;

    private sealed class FadingPopup : AnimatedPopupView;

    private sealed class SlidingPage : AnimatedPopupView
    {
        public SlidingPage()
        {
            // With false, the popup lies on top of the open ones instead of replacing them.
            hidePreviosWindow = false;
        }

        public void SlideFrom(PopupShowAnimation side) => AnimationType = side;
    }

    private sealed class UpperPopup : BasePopupView
    {
        public UpperPopup()
        {
            hidePreviosWindow = false;
        }
    }

    private sealed class TapBesidePopup : BasePopupView
    {
        public TapBesidePopup()
        {
            EscapeOnBackPressed = true;
            Children = [new PopupPaper { Height = 200, Anchor = Anchor.Center }];
        }
    }

    private sealed class SlidingPopup : AnimatedPopupView
    {
        public SlidingPopup()
        {
            AnimationType = PopupShowAnimation.Left;
            Children = [Body = new PopupPaper { Height = 200, Anchor = Anchor.Center }];
            // Names the node that the slide moves, so the test can follow the animation through
            // Body.Position.
            PopupTransform = Body;
        }

        public Node Body { get; }
    }
}
