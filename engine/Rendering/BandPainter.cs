using System.Diagnostics;

namespace Kestrune.Engine;

/// <summary>
/// Paints into pixels in memory on all cores: the game thread records the drawing commands, and each of the <see cref="Bands"/> plays them back,
/// clipped to its rows. That takes twice the processor time, so an area that should be cheap, judging by the last one, is first tried directly.
/// The trial is given up as soon as it turns out to be expensive.
/// </summary>
internal sealed class BandPainter(SKSurface surface)
{
    private const int BandOverhead = 2;
    private const int LongestPause = 40;

    private static readonly TimeSpan Cheap = TimeSpan.FromMilliseconds(2.5);

    [ThreadStatic]
    private static BandPainter? _inTrial;

    private readonly SKCanvas _canvas = surface.Canvas;
    private bool _hasPainted;
    private double _lastSecondsPerPixel = 1;
    private int _framesToNextTrial;
    private int _pause;
    private long _trialStart;
    private bool _hasGivenUp;

    /// <summary>True if what is drawn on this canvas will be painted again in bands, and can be skipped.</summary>
    /// <param name="isExpensive">The caller is about to draw something that is never cheap.</param>
    public static bool GivesUp(SKCanvas canvas, bool isExpensive = false) =>
        _inTrial is { } painter && painter._canvas == canvas && (painter._hasGivenUp |= isExpensive || Stopwatch.GetElapsedTime(painter._trialStart) > Cheap);

    /// <param name="area">In pixels. Nothing outside it is changed.</param>
    /// <param name="draw">Must cover the whole area, since it may be called a second time over a half-finished first.</param>
    public void Paint(SKRectI area, Action<SKCanvas> draw)
    {
        var pixels = area.Width * area.Height;

        // The first picture must not wait for threads to start.
        if (!_hasPainted || pixels < 2 * Bands.LeastPixels)
        {
            _hasPainted = true;
            _canvas.DrawClipped(area, draw);
            return;
        }

        TimeSpan? work = null;
        if (_framesToNextTrial > 0)
        {
            _framesToNextTrial--;
        }
        else if (pixels * _lastSecondsPerPixel < Cheap.TotalSeconds)
        {
            // One failure may be a hiccup of the system. The more follow, the longer the pause.
            work = TryDirectly(area, draw);
            _framesToNextTrial = work is null ? _pause : 0;
            _pause = work is null ? Math.Min((_pause * 3) + 1, LongestPause) : 0;
        }

        _lastSecondsPerPixel = (work ?? PaintInBands(area, draw) / BandOverhead).TotalSeconds / pixels;
    }

    /// <returns>The time it took; null if it was given up.</returns>
    private TimeSpan? TryDirectly(SKRectI area, Action<SKCanvas> draw)
    {
        (_inTrial, _trialStart, _hasGivenUp) = (this, Stopwatch.GetTimestamp(), false);
        try
        {
            _canvas.DrawClipped(area, draw);
            return _hasGivenUp ? null : Stopwatch.GetElapsedTime(_trialStart);
        }
        finally
        {
            _inTrial = null;
        }
    }

    /// <returns>The time of all bands together.</returns>
    private TimeSpan PaintInBands(SKRectI area, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(area.Right, area.Bottom)).DrawClipped(area, draw);
        using var recording = recorder.EndRecording();

        using var pixels = surface.PeekPixels();
        var (info, address, rowBytes) = (pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        var ticks = 0L;
        Bands.Run(area, band =>
        {
            var start = Stopwatch.GetTimestamp();
            using var target = SKSurface.Create(info, address, rowBytes);
            var own = target.Canvas;
            own.ClipRect(band);
            recording.Playback(own);
            Interlocked.Add(ref ticks, Stopwatch.GetElapsedTime(start).Ticks);
        });
        return new(ticks);
    }
}
