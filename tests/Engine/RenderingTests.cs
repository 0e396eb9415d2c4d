/*
 * Draws scenes in two ways, or before and after some work, and compares the resulting pixels. One
 * way is the plain drawing, the other goes through bands, a worker, a recording or the skipping of
 * covered areas. Most comparisons are byte for byte over a whole surface, with PixelsOf copying
 * the bytes out. Prerendered.UsesWorker is static, so the tests that switch it on also switch it
 * off again. A large slow picture keeps the worker busy, which makes the state before the worker
 * is done observable.
 */
namespace Kestrune.Tests;

/// <summary>The shortcuts of a window without a GPU must not change the picture.</summary>
public sealed class RenderingTests
{
    /// <summary>
    /// The same size as the window that TestStage creates, so a node that fills the stage also
    /// fills a surface of this format.
    /// </summary>
    private static readonly SKImageInfo Format = new(375, 667, SKColorType.Bgra8888, SKAlphaType.Premul);

    [Fact]
    public void Bands_paint_the_same_as_one_thread_and_nothing_outside_their_area()
    {
        using var stage = new TestStage();
        stage.Add(new Container
        {
            Width = Length.Fill, Height = Length.Fill, Alpha = 0.7f,
            Children =
            [
                new Box { Width = 300, Height = 600, Position = new(20, 30), Gradient = Gradient.Down(SKColors.Red, SKColors.Blue), Shadow = new(SKColors.Black, 12, 4) },
                new Block { Width = 100, Height = 400, Position = new(90, 100), Color = SKColors.Green, CacheAsPicture = true },
            ],
        });
        // The area lies inside the surface on all four sides. Since whole surfaces are compared, a
        // pixel painted in the margin, for example at (5, 5), makes the test fail.
        var area = new SKRectI(10, 13, 371, 650);
        using var inBands = SKSurface.Create(Format);
        using var direct = SKSurface.Create(Format);

        // The reference: one clipped drawing on this thread, made once and compared with both
        // rounds below.
        direct.Canvas.DrawClipped(area, stage.Stage.Draw);
        var painter = new BandPainter(inBands);

        // After frames that cost nothing it tries without bands, and has to give that up at the translucent container.
        foreach (var cheapFrames in new[] { 1, 5 })
        {
            // The scene is translucent, so without clearing, the second round would blend over the
            // first and differ from the reference.
            inBands.Canvas.Clear();
            for (var frame = 0; frame < cheapFrames; frame++)
                painter.Paint(area, static _ => { });
            painter.Paint(area, stage.Stage.Draw);
            Assert.True(PixelsOf(direct).SequenceEqual(PixelsOf(inBands)));
        }
    }

    [Fact]
    public void A_picture_looks_the_same_before_and_after_the_worker_has_rendered_it()
    {
        Prerendered.UsesWorker = true;

        // Keeps the worker busy, so that the next picture is first drawn from its recording.
        using var slow = new Prerendered(2000, 2000, static canvas => canvas.Clear(SKColors.Red));
        using var picture = new Prerendered(300, 300, static canvas =>
        {
            // Clear erases the square down to transparent, so the yellow of the surface must show
            // through it. Playing the recording straight onto the surface would erase the yellow
            // too, which is the difference this test looks for.
            using var hole = new SKPaint { BlendMode = SKBlendMode.Clear };
            canvas.DrawColor(SKColors.Blue);
            canvas.DrawRect(50, 50, 100, 100, hole);
        });
        Prerendered.UsesWorker = false;

        var before = Draw();
        // Image stays null until the worker is done. Only then does the second Draw use the
        // finished image instead of the recording.
        Assert.True(SpinWait.SpinUntil(() => picture.Image is not null, TimeSpan.FromMinutes(1)));
        Assert.True(before.SequenceEqual(Draw()));

        byte[] Draw()
        {
            using var surface = SKSurface.Create(Format);
            surface.Canvas.Clear(SKColors.Yellow);
            picture.Draw(surface.Canvas, 20, 30, SKFilterMode.Nearest);
            return PixelsOf(surface);
        }
    }

    [Fact]
    public void A_backdrop_that_a_worker_blurs_is_drawn_again_when_it_is_ready()
    {
        // Without the worker the blur is there at once, which gives the picture that the worker's
        // version has to arrive at.
        var atOnce = DrawUntilAtRest(usesWorker: false);
        Assert.True(atOnce.SequenceEqual(DrawUntilAtRest(usesWorker: true)));

        static byte[] DrawUntilAtRest(bool usesWorker)
        {
            using var test = new TestStage();
            using var surface = SKSurface.Create(Format.WithSize(375, 667));
            test.Add(new Box { Width = 100, Height = 100, Color = SKColors.Blue });
            test.Add(new Backdrop { Blur = 9, Color = SKColors.Black.WithAlpha(100) });

            Prerendered.UsesWorker = usesWorker;
            try
            {
                // Keeps the worker busy during the first frame.
                using var slow = new Prerendered(2000, 2000, static canvas => canvas.Clear(SKColors.Red));
                test.Stage.Draw(surface.Canvas);
                // The first full drawing may lack the blur. Frames are then run until one reports
                // that nothing is due immediately, and if the finished blur did not cause a
                // redraw, the pixels would differ from those of the first run.
                Assert.True(SpinWait.SpinUntil(RunFrame, TimeSpan.FromMinutes(1)));
            }
            finally
            {
                Prerendered.UsesWorker = false;
            }

            return PixelsOf(surface);

            bool RunFrame()
            {
                test.Stage.RunFrame(TimeSpan.FromMilliseconds(16), null);
                test.Stage.DrawChanges(surface.Canvas);
                // Zero means that the stage wants another frame right away; anything above it
                // counts as being at rest.
                return test.Stage.SecondsToWork > 0;
            }
        }
    }

    [Fact]
    public void A_recording_keeps_the_pixels_that_a_buffer_had_when_it_was_drawn()
    {
        using var buffer = new PixelBuffer();
        using var recorder = new SKPictureRecorder();
        // Only row 0 is written, which is why the pixel checked at the end is (1, 0).
        buffer.Fill(new(4, 4), _ => buffer.Row(0).Fill((uint)SKColors.Red));
        buffer.Draw(recorder.BeginRecording(Format.Rect), 0, 0);
        using var recording = recorder.EndRecording();
        // The buffer is overwritten after the recording has ended but before it is played. A
        // recording that merely referred to the buffer's memory would now show blue.
        buffer.Fill(new(4, 4), _ => buffer.Row(0).Fill((uint)SKColors.Blue));

        using var screen = new SKBitmap(Format);
        using var canvas = new SKCanvas(screen);
        canvas.DrawPicture(recording);
        Assert.Equal(SKColors.Red, screen.GetPixel(1, 0));
    }

    [Fact]
    public void Changes_under_an_opaque_popup_are_only_drawn_when_it_goes()
    {
        using var stage = new TestStage();
        using var screen = new SKBitmap(Format);
        using var canvas = new SKCanvas(screen);
        var below = stage.Add(new Block { Width = 20, Height = 20, Position = new(100, 100) });
        // Block is opaque red by default and fills the stage, so it hides the small block
        // completely.
        var popup = new Block { Width = Length.Fill, Height = Length.Fill };
        stage.Window.Run(() => stage.Stage.Popups.Add(popup));
        stage.Window.RunFrame();
        // Brings the screen up to date first, so that the next call reports only what the colour
        // change causes.
        stage.Stage.DrawChanges(canvas);

        below.Color = SKColors.Blue;
        Assert.Empty(stage.Stage.DrawChanges(canvas));

        popup.Active = false;
        stage.Stage.DrawChanges(canvas);
        // The popup and the block's old colour are both red, so blue proves that the popup has
        // gone and that the change held back beneath it has been drawn.
        Assert.Equal(SKColors.Blue, screen.GetPixel(110, 110));
    }

    private static byte[] PixelsOf(SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        // The span points into the surface's own memory. It is copied because callers dispose the
        // surface before they compare.
        return pixels.GetPixelSpan().ToArray();
    }
}
