using System.Diagnostics;

namespace Kestrune.Engine;

/// <summary>
/// Paints into pixels in memory on all cores: the game thread records the drawing commands, and each of the <see cref="Bands"/> plays them back,
/// clipped to its rows. That takes more processor time in total, so small areas and cheap animations are painted directly.
/// </summary>
internal sealed class BandPainter(SKSurface surface)
{
    private static readonly TimeSpan Cheap = TimeSpan.FromMilliseconds(2);

    private SKRectI _lastArea;
    private TimeSpan _lastWork;

    /// <param name="area">In pixels. Nothing outside it is changed.</param>
    public void Paint(SKRectI area, Action<SKCanvas> draw)
    {
        if (area.Width * area.Height < 2 * Bands.LeastPixels)
        {
            PaintDirectly(area, draw);
            return;
        }

        _lastWork = area == _lastArea && _lastWork < Cheap ? PaintDirectly(area, draw) : PaintInBands(area, draw);
        _lastArea = area;
    }

    private TimeSpan PaintDirectly(SKRectI area, Action<SKCanvas> draw)
    {
        var start = Stopwatch.GetTimestamp();
        surface.Canvas.DrawClipped(area, draw);
        return Stopwatch.GetElapsedTime(start);
    }

    /// <returns>The time of all bands together.</returns>
    private TimeSpan PaintInBands(SKRectI area, Action<SKCanvas> draw)
    {
        using var pixels = surface.PeekPixels();
        var (info, address, rowBytes) = (pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(info.Rect);
        canvas.ClipRect(area);
        draw(canvas);
        using var recording = recorder.EndRecording();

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
