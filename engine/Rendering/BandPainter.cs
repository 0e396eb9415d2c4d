using System.Diagnostics;

namespace Kestrune.Engine;

/// <summary>
/// Paints into pixels in memory on all cores: the game thread records the drawing commands, and each of the <see cref="Bands"/> plays them back,
/// clipped to its rows. That takes twice the processor time, so after a cheap frame of about the same size it first tries directly; the trial is given
/// up as soon as it turns out to be expensive.
/// </summary>
internal sealed class BandPainter(SKSurface surface)
{
    private static readonly TimeSpan Cheap = TimeSpan.FromMilliseconds(2.5);

    [ThreadStatic]
    private static BandPainter? _inTrial;

    private readonly SKCanvas _canvas = surface.Canvas;
    private bool _hasPainted;
    private (int Pixels, TimeSpan Work) _last;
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

        var work = pixels < _last.Pixels * 1.25 && _last.Work < Cheap ? TryDirectly(area, draw) : null;
        _last = (pixels, work ?? PaintInBands(area, draw));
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
