/*
 * Feeds touches, mouse moves, text and wheel turns into a TestStage and checks which nodes react.
 * Pads and fields write what they hear to a list, and TakeCalls is read after each group of
 * touches. Tap is the short form where the phases do not matter; Touch spells them out, with an id
 * or pointer where several fingers or the mouse are involved. Many cases hinge on time: a node
 * that has just come up under a pointer is deaf for a while, so tests call Advance to let it
 * settle or leave it out to hit that period. The private nodes at the end record drags, text and
 * pinches.
 */
namespace Kestrune.Tests;

public sealed class InputTests
{
    [Fact]
    public void What_lies_under_something_solid_cannot_be_tapped()
    {
        using var stage = new TestStage();
        var button = new Pad { Width = 100, Height = 100 };
        var veil = new Block { Width = Length.Fill, Height = Length.Fill, Solid = true };
        stage.Add(button);
        // This block covers the button too, but it is not Solid, so the tap goes through. The veil
        // has the same size and stops it.
        stage.Add(new Block { Width = Length.Fill, Height = Length.Fill });
        stage.Tap(50, 50);
        Assert.Equal(["press", "tap"], button.TakeCalls());

        stage.Window.Run(() => stage.Stage.Popups.Add(veil));
        stage.Window.RunFrame();
        stage.Tap(50, 50);
        Assert.Empty(button.TakeCalls());

        // Solid alone does not decide: with TakesTaps off, the veil is still there and the button
        // is tapped again.
        veil.TakesTaps = false;
        stage.Window.Advance(1);
        stage.Tap(50, 50);
        Assert.Equal(["press", "tap"], button.TakeCalls());

        // Locking twice and unlocking once leaves the input open, as the press further down shows.
        // Locked is a switch, not a count.
        stage.Stage.Input.Locked = true;
        stage.Stage.Input.Locked = true;
        stage.Tap(50, 50);
        stage.Stage.Input.Locked = false;
        Assert.Empty(button.TakeCalls());

        // Also when the node stops being interactable during the touch, like a closing popup.
        stage.Touch(TouchPhase.Began, 50, 50);
        // The press was already reported, so the node must still get its "release", but no "tap".
        // The next tap finds the parent closed and gives not even a press.
        button.Parent!.Interactable = false;
        stage.Touch(TouchPhase.Ended, 50, 50);
        Assert.Equal(["press", "release"], button.TakeCalls());

        stage.Tap(50, 50);
        Assert.Empty(button.TakeCalls());
    }

    [Fact]
    public void Small_buttons_can_be_tapped_beside_but_neighbours_come_first()
    {
        using var stage = new TestStage();
        // The small pad covers x 100 to 110 and the neighbour 115 to 145. A tap at 90 misses the
        // small pad by 10 and still counts for it; at 120 it is as close to the small pad but
        // inside the neighbour, which wins; at 70 it is 30 away and hits nothing.
        var small = new Pad { Width = 10, Height = 10, Position = new(100, 100) };
        var neighbour = new Pad { Width = 30, Height = 30, Position = new(115, 90) };
        stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Children = [neighbour, small] });
        stage.Window.Advance(1);

        stage.Tap(90, 105);
        stage.Tap(120, 105);
        stage.Tap(70, 105);

        Assert.Equal(["press", "tap"], small.TakeCalls());
        Assert.Equal(["press", "tap"], neighbour.TakeCalls());
    }

    [Fact]
    public void Turned_and_scaled_nodes_are_hit_where_they_are_seen()
    {
        using var stage = new TestStage();
        // The pad turns and grows about its centre at (150, 110), so it is seen from x 130 to 170
        // and y 10 to 210. The tap at (150, 200) hits it although its unturned slot ends at y 120.
        // The tap at (60, 110) would hit only if the scale counted and the rotation did not. Its
        // own top left corner, (-50, -10) from the centre, doubles and turns to (20, -100), hence
        // (170, 10).
        var pad = new Pad { Width = 100, Height = 20, Anchor = Anchor.TopLeft, Position = new(100, 100), Rotation = 90, Scale = new(2, 2) };
        stage.Add(pad);

        stage.Tap(150, 200);
        Assert.Equal(["press", "tap"], pad.TakeCalls());
        stage.Tap(60, 110);
        Assert.Empty(pad.TakeCalls());
        Assert.Equal(new Vector2(170, 10), pad.ToCanvas(Vector2.Zero));
        Assert.Equal(Vector2.Zero, pad.FromCanvas(new(170, 10)));
    }

    [Fact]
    public void A_drag_takes_the_finger_from_a_pressed_button()
    {
        using var stage = new TestStage();
        var button = new Pad { Width = 100, Height = 100 };
        var list = new DragArea { Width = 200, Height = 300, Children = [button] };
        stage.Add(list);

        stage.Touch(TouchPhase.Began, 50, 50);
        stage.Touch(TouchPhase.Moved, 54, 50);
        // This move is 40 sideways, so StartDrag refuses and the button keeps the finger.
        stage.Touch(TouchPhase.Moved, 90, 50);
        Assert.Empty(list.Moves);
        // Now the finger is 58 below its start and the drag is accepted. The list gets 50 of
        // these, so 8 are used up before the drag begins; the following 20 arrive whole.
        stage.Touch(TouchPhase.Moved, 50, 108);
        stage.Touch(TouchPhase.Moved, 50, 128);
        stage.Touch(TouchPhase.Ended, 50, 128);

        Assert.Equal(["press", "release"], button.TakeCalls());
        Assert.Equal([50, 20], list.Moves);
        Assert.Equal(1, list.Ends);
        Assert.True(list.LastSpeed > 0);
    }

    [Fact]
    public void A_press_that_loses_its_button_is_no_tap()
    {
        using var stage = new TestStage();
        var button = new Pad { Width = 100, Height = 100 };
        stage.Add(button);

        // Three ways to lose a press: the finger lifts outside, the touch is cancelled, or the
        // button goes inactive while held. Each must end in "release", so that a button does not
        // stay pressed.
        stage.Touch(TouchPhase.Began, 50, 50);
        stage.Touch(TouchPhase.Ended, 250, 50);
        stage.Touch(TouchPhase.Began, 50, 50);
        stage.Touch(TouchPhase.Cancelled, 50, 50);
        stage.Touch(TouchPhase.Began, 50, 50);
        button.Active = false;
        stage.Touch(TouchPhase.Ended, 50, 50);

        Assert.Equal(["press", "release", "press", "release", "press", "release"], button.TakeCalls());
    }

    [Fact]
    public void A_field_ends_its_edit_before_the_tap_that_took_the_focus()
    {
        using var stage = new TestStage();
        var calls = new List<string>();
        // Field and button write to one list, because the point is the order between them.
        var field = new Field(calls) { Width = 50, Height = 50 };
        var button = new Pad(calls) { Width = 50, Height = 50, Position = new(200, 0) };
        stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Children = [field, button] });

        stage.Stage.Input.Focus = field;
        stage.Stage.Input.FeedText("Hi");
        // A tap inside the focused field leaves the focus alone and adds no entry. The next one,
        // on the button, takes it away, and "focus False" must come before "press" so that the
        // edit is finished when the button acts. Text fed later has no receiver.
        stage.Tap(25, 25);
        stage.Tap(225, 25);
        stage.Stage.Input.FeedText("lost");
        stage.Window.RunFrame();

        Assert.Equal(["focus True", "Hi", "focus False", "press", "tap"], calls);
    }

    [Fact]
    public void Two_answers_cannot_be_tapped_at_once()
    {
        var calls = new List<string>();
        using var stage = new TestStage();
        stage.Add(new Row { Children = [new Pad(calls) { Width = 100, Height = 50 }, new Pad(calls) { Width = 100, Height = 50 }] });

        // While finger 1 holds the first pad, finger 2 is ignored from press to release. After
        // finger 1 lifts, the second pad can be tapped, which gives the second pair of calls.
        stage.Touch(TouchPhase.Began, 20, 20, id: 1);
        stage.Touch(TouchPhase.Began, 120, 20, id: 2);
        stage.Touch(TouchPhase.Ended, 120, 20, id: 2);
        stage.Touch(TouchPhase.Ended, 20, 20, id: 1);
        stage.Tap(120, 20);

        Assert.Equal(["press", "tap", "press", "tap"], calls);
    }

    /// <summary>
    /// After a first tap on "open", each number in more is the x of another tap, with pause seconds
    /// after every tap. With "20 20 20 20" and 0.2, "buy" is deaf at 0.2 and 0.4 and heard at 0.6
    /// and 0.8, past its 0.5 reading seconds. An offer that needs rest takes 1.5: taps 0.7 apart
    /// buy at 2.1, but taps 0.4 apart buy nothing even at 3.2, since hasty tapping keeps it
    /// waiting. Going to the neighbour and back lifts the wait at a pause of 0.1, not at 0.02, and
    /// creeping over in steps of 8 does not lift it.
    /// </summary>
    [Theory]
    [InlineData("opens", "20", 0.1, "open")]
    [InlineData("opens", "90", 0.1, "open")]
    [InlineData("opens", "20", 0.6, "open buy")]
    [InlineData("opens", "20 20 20 20", 0.2, "open buy buy")]
    [InlineData("sells", "20 20 20 20 20 20 20 20", 0.4, "open")]
    [InlineData("sells", "20 20", 0.7, "open")]
    [InlineData("sells", "20 20 20", 0.7, "open buy")]
    [InlineData("sells", "130 20", 0.1, "open neighbour buy")]
    [InlineData("sells", "130 20", 0.02, "open neighbour")]
    [InlineData("sells", "112 104 96 88", 0.1, "open neighbour")]
    [InlineData("uncovers", "20", 0.1, "open")]
    [InlineData("uncovers", "130", 0.1, "open neighbour")]
    [InlineData("stays", "20", 0.1, "open open")]
    [InlineData("stays", "130", 0.1, "open neighbour")]
    public void What_comes_up_under_a_resting_pointer_waits_until_it_can_have_been_read(string effect, string more, double pause, string expected)
    {
        // Mouse and finger must give the same result, each on a fresh stage.
        foreach (var pointer in (int[])[Touch.MouseId, 1])
        {
            using var stage = new TestStage();
            var clicks = new List<string>();
            // Added before "open", so it lies beneath it. It is active only for "uncovers", where
            // the click on "open" hides the opener and bares it; in the other cases this copy
            // stays out of play.
            AddButton("buy", x: 0).Active = effect == "uncovers";
            AddButton("neighbour", x: 110);
            var opener = AddButton("open", x: 0);
            opener.ClickEvent += () =>
            {
                // "opens" and "sells" put a new button on top of the opener; otherwise the opener
                // hides itself, unless the effect is "stays".
                if (effect is "opens" or "sells")
                    AddButton("buy", x: 0);
                else
                    opener.Active = effect == "stays";
            };

            // The first tap is near the edge, to reach the neighbour from there.
            stage.Window.Advance(1);
            foreach (var x in more.Split(' ').Select(float.Parse).Prepend(more[0] == '1' ? 95 : 20))
            {
                stage.Touch(TouchPhase.Began, x, 20, pointer);
                stage.Touch(TouchPhase.Ended, x, 20, pointer);
                stage.Window.Advance(pause);
            }

            Assert.Equal(expected, string.Join(' ', clicks));

            Button AddButton(string name, float x)
            {
                var isOffer = name == "buy" && effect == "sells";
                // Only the offer is strict, with NeedsRest and three times the reading time of the
                // other buttons.
                var button = new Button { Width = 100, Height = 50, Position = new(x, 0), NeedsRest = isOffer, ReadingSeconds = isOffer ? 1.5 : 0.5 };
                button.ClickEvent += () => clicks.Add(name);
                stage.Window.Run(() => stage.Stage.Scenes.Add(button));
                return button;
            }
        }
    }

    [Theory]
    [InlineData("moves", true)]
    [InlineData("rests", false)]
    [InlineData("slips with every tap", false)]
    public void A_mouse_that_goes_to_something_new_is_heard_at_once(string mouse, bool isHeard)
    {
        using var stage = new TestStage();
        // The pad will cover y 0 to 50. Resting at 20 means it appears right under the mouse; at
        // 90 the mouse is still outside.
        stage.Stage.Input.FeedHover(new(20, mouse == "rests" ? 20 : 90));
        stage.Window.Advance(1);
        var pad = stage.Add(new Pad { Width = 100, Height = 50 });
        stage.Window.Advance(0.1);
        // Seven hover steps, a frame each, from 90 to 30: the mouse visibly travels to the pad,
        // which lifts the wait.
        for (var y = 90; mouse == "moves" && y > 20; y -= 10)
        {
            stage.Stage.Input.FeedHover(new(20, y));
            stage.Window.RunFrame();
        }

        // The same path made of taps does not count as going there. The taps that already land on
        // the pad, from 50 upwards, must stay unheard too, as the list is expected to be empty.
        for (var y = 90; mouse == "slips with every tap" && y > 20; y -= 10)
            stage.Tap(20, y);

        stage.Tap(20, 20);
        Assert.Equal(isHeard ? ["press", "tap"] : [], pad.TakeCalls());
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(200, true)]
    public void After_a_button_has_gone_the_screen_below_hears_a_tap_elsewhere_at_once(float x, bool isHeard)
    {
        using var stage = new TestStage();
        var screen = stage.Add(new Pad { Width = Length.Fill, Height = Length.Fill });
        var answer = stage.Add(new Button { Width = 100, Height = 50 });
        answer.ClickEvent += () => answer.Active = false;
        stage.Window.Advance(1);

        // The first tap hides the answer and bares the screen beneath. A second tap 10 away may be
        // a repeat meant for the answer and is dropped; one 180 away is plainly meant for
        // something else and is heard without any wait.
        stage.Tap(20, 20);
        stage.Tap(x, 20);

        Assert.Equal(isHeard ? ["press", "tap"] : [], screen.TakeCalls());
    }

    [Theory]
    [InlineData("slides off its button")]
    [InlineData("hits a popup that is closing")]
    public void A_touch_that_taps_nothing_does_not_swallow_the_next_tap(string first)
    {
        var calls = new List<string>();
        using var stage = new TestStage();
        // Only the second pad writes to calls, so whatever the first pad hears does not show.
        stage.Add(new Row { Children = [new Pad { Width = 100, Height = 50 }, new Pad(calls) { Width = 100, Height = 50 }] });
        stage.Window.Advance(1);
        if (first == "slides off its button")
        {
            stage.Touch(TouchPhase.Began, 90, 20);
            stage.Touch(TouchPhase.Ended, 120, 20);
        }
        else
        {
            // The closing popup takes no tap itself but also lets none through. Were it to let one
            // through, calls would hold four entries.
            var popup = stage.Add(new Pad { Width = Length.Fill, Height = Length.Fill, Interactable = false });
            stage.Tap(120, 20);
            stage.Window.Run(popup.Dispose);
        }

        stage.Tap(120, 20);
        Assert.Equal(["press", "tap"], calls);
    }

    [Fact]
    public void A_list_can_be_flicked_quickly_although_other_rows_come_under_the_finger()
    {
        using var stage = new TestStage();
        var list = new ScrollView { Width = Length.Fill, Height = 300, Children = [new Column { Children = [.. Enumerable.Range(0, 40).Select(static _ => new Pad { Width = 300, Height = 50 })] }] };
        stage.Add(list);
        // This tap and the jump to 60 put another row under the finger just before the drag. Those
        // rows may be deaf to taps, but the list must still follow: from 60 it has to pass 100
        // with a drag of 100.
        stage.Tap(100, 200);
        list.Offset = 60;

        stage.Drag(new(100, 200), new(100, 100), frames: 3);
        Assert.True(list.Offset > 100);
    }

    [Fact]
    public void Two_fingers_or_ctrl_enlarge()
    {
        using var stage = new TestStage();
        var photo = new Photo { Width = Length.Fill, Height = Length.Fill };
        stage.Add(photo);

        stage.Touch(TouchPhase.Began, 100, 100, id: 1);
        stage.Touch(TouchPhase.Began, 200, 100, id: 2);
        // The fingers move from 100 to 200 apart. That spread of 100 adds 1 to Zoom.
        stage.Touch(TouchPhase.Moved, 300, 100, id: 2);
        Assert.Equal(2, photo.Zoom, 0.01f);
        stage.Touch(TouchPhase.Ended, 100, 100, id: 1);
        stage.Touch(TouchPhase.Ended, 300, 100, id: 2);

        // With the pinch key down one finger is enough: moving up by 100 counts like spreading by
        // 100. The key is still held for the wheel below, which then shrinks the photo instead of
        // scrolling.
        stage.Stage.Input.FeedPinchKey(true);
        stage.Touch(TouchPhase.Began, 100, 300);
        stage.Touch(TouchPhase.Moved, 100, 200);
        stage.Touch(TouchPhase.Ended, 100, 200);
        Assert.Equal(3, photo.Zoom, 0.01f);

        var before = photo.Zoom;
        stage.Stage.Input.FeedWheel(new(100, 100), new(0, 100));
        stage.Window.RunFrame();
        Assert.True(photo.Zoom < before);
    }

    private sealed class DragArea : Container, IDraggable
    {
        public List<float> Moves { get; } = [];

        public int Ends { get; private set; }

        public float LastSpeed { get; private set; }

        public void OnTouch(Vector2 at)
        {
        }

        /// <summary>
        /// Takes only drags that are more vertical than sideways; an even diagonal is refused.
        /// </summary>
        public bool StartDrag(Drag drag) => Math.Abs(drag.Delta.Y) > Math.Abs(drag.Delta.X);

        public void OnDrag(Drag drag) => Moves.Add(drag.Delta.Y);

        public void OnDragEnd(Drag drag) => (Ends, LastSpeed) = (Ends + 1, drag.Speed.Y);
    }

    private sealed class Field(List<string> calls) : Node, ITextTarget
    {
        public void OnFocus(bool focused) => calls.Add($"focus {focused}");

        public void OnText(string text) => calls.Add(text);

        public void OnKey(Key key, KeyModifiers modifiers)
        {
        }

        public void OnComposition(string text)
        {
        }
    }

    private sealed class Photo : Node, IPinchable
    {
        public float Zoom { get; private set; } = 1;

        /// <summary>
        /// Adds rather than multiplies, so 100 units of spread are worth exactly 1 at any zoom, and
        /// the sums in the test stay simple.
        /// </summary>
        public void OnPinch(Vector2 center, float spread, Vector2 delta) => Zoom += spread / 100;

        public void OnPinchEnd()
        {
        }
    }
}
