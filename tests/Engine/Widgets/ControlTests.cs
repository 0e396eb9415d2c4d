/*
 * Operates a slider, a zoomable image and an endless strip the way a finger or a caller would,
 * then checks values, events and positions. Touches go through TestStage, which runs a frame for
 * each of them, and Window.Advance supplies the time that animations and the end of a pinch need.
 * The expected numbers follow from the sizes and speeds that each test sets.
 */
namespace Kestrune.Tests;

public sealed class ControlTests : IDisposable
{
    private readonly TestStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Knobs_follow_the_finger_in_steps_and_cannot_pass_each_other()
    {
        var changes = new List<(float, float)>();
        // The 30 steps span 300 pixels, from x = 13 for 18 to x = 313 for 48, so a step is 10
        // pixels: the high knob at 40 sits at 233 and the low one at 33.
        var range = new Slider { Min = 18, Max = 48, Step = 1, MinDistance = 5, Value = 40, Low = 20, Width = 326, Height = 26 };
        range.ChangeEvent += high => changes.Add((range.Low!.Value, high));
        _stage.Add(range);

        _stage.Drag(new(313 - 80, 13), new(313, 13));
        Assert.Equal((20, 48), (range.Low!.Value, range.Value));
        _stage.Drag(new(33, 13), new(313, 13));
        // The low knob is dragged all the way to 48 but has to stop MinDistance before the high
        // one: 48 - 5 = 43.
        Assert.Equal((43, 48), (range.Low!.Value, range.Value));
        // No pair is reported twice, so moves that stay within one step raise no event.
        Assert.Equal(changes.Distinct(), changes);
        Assert.All(changes, change => Assert.Equal(MathF.Round(change.Item1), change.Item1));
    }

    [Fact]
    public void A_pinch_enlarges_around_the_fingers_and_never_shows_an_edge()
    {
        var photo = new Block { Width = Length.Fill, Height = Length.Fill };
        var zoom = _stage.Add(new ZoomImage { Width = 300, Height = 400, Content = [photo], ZoomSpeed = 0.01f, MaxZoom = 3 });
        zoom.SetActive(true);

        _stage.Touch(TouchPhase.Began, 100, 100, id: 1);
        _stage.Touch(TouchPhase.Began, 200, 100, id: 2);
        _stage.Touch(TouchPhase.Moved, 50, 100, id: 1);
        _stage.Touch(TouchPhase.Moved, 250, 100, id: 2);
        // The fingers went from 100 to 200 pixels apart; the 100 gained times the ZoomSpeed of
        // 0.01 adds 1 to the zoom.
        Assert.Equal(2, zoom.Zoom, 0.01f);
        Assert.Equal(100, photo.ToCanvas(new(150, 100)).Y, 1f);
        _stage.Touch(TouchPhase.Ended, 50, 100, id: 1);
        _stage.Touch(TouchPhase.Ended, 250, 100, id: 2);

        _stage.Drag(new(100, 100), new(290, 390));
        // The drag goes 190 right and 290 down, further than the photo can follow. It stops with
        // its top left corner at the view's corner, so no empty edge appears.
        Assert.Equal(new SKRect(0, 0, 600, 800), photo.CanvasRect);

        _stage.Window.Run(() => zoom.Reset(0.2));
        _stage.Window.Advance(0.3);
        Assert.Equal(new SKRect(0, 0, 300, 400), photo.CanvasRect);
    }

    [Fact]
    public void A_pinch_is_over_half_a_second_after_the_last_finger_and_tells_when_the_size_is_back()
    {
        var told = new List<bool>();
        var zoom = _stage.Add(new ZoomImage { Width = 375, Height = 400 });
        zoom.EditSizeTapEvent += told.Add;
        Pinch(from: 100, to: 200, thenWait: 0.6);
        // The image has not been made active yet, so the same pinch raises no event.
        Assert.Empty(told);

        zoom.SetActive(true);
        // Waits less than half a second, so the next pinch continues this one and both together
        // tell true only once.
        Pinch(from: 100, to: 200, thenWait: 0.4);
        Assert.Equal(1.2f, zoom.Zoom, 0.001f);
        Assert.True(zoom.IsZoom);
        Pinch(from: 100, to: 110, thenWait: 0.6);
        Assert.False(zoom.IsZoom);
        Assert.Equal([true], told);

        Pinch(from: 300, to: 50, thenWait: 0.6);
        Assert.Equal(1, zoom.Zoom);
        // Closing the fingers takes the zoom back to 1; this pinch adds a true and then a false.
        Assert.Equal([true, true, false], told);

        // The first finger stays at x = 10 and only the second moves. The second spent holding
        // still shows that the pause counts from lifting the fingers, not from their last move.
        void Pinch(float from, float to, double thenWait)
        {
            _stage.Touch(TouchPhase.Began, 10, 100, id: 1);
            _stage.Touch(TouchPhase.Began, 10 + from, 100, id: 2);
            _stage.Touch(TouchPhase.Moved, 10 + to, 100, id: 2);
            _stage.Window.Advance(1);
            _stage.Touch(TouchPhase.Ended, 10, 100, id: 1);
            _stage.Touch(TouchPhase.Ended, 10 + to, 100, id: 2);
            _stage.Window.Advance(thenWait);
        }
    }

    [Fact]
    public void An_endless_strip_stops_at_the_requested_child()
    {
        Node[] faces = [.. Enumerable.Range(0, 7).Select(_ => new Block())];
        var strip = _stage.Add(new WrappingStrip { Step = 100, Width = 350, Height = 80, Children = faces });

        // The target 6 comes twice to check that a strip already at its target still makes its
        // rounds.
        foreach (var target in (int[])[3, 0, 6, 6])
        {
            var before = strip.Offset;
            _stage.Window.Run(() => strip.SpinTo(target, rounds: 2, seconds: 1));
            _stage.Window.Advance(1.1);
            Assert.Same(faces[target], strip.Middle);
            // 175 is the middle of the strip's width of 350.
            Assert.Equal(175, faces[target].Slot.X + (faces[target].Size.X / 2), 0.1f);
            // One round is 7 children times 100 = 700. Two rounds give 1400, and reaching the
            // target adds at most one more, with 1 for rounding.
            Assert.InRange(strip.Offset - before, 1400, 2101);
        }
    }
}
