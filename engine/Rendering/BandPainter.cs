using System.Diagnostics;

namespace Kestrune.Engine;

/// <summary>
/// Paints into pixels in memory on all cores: the game thread records the drawing commands, and each of the <see cref="Bands"/> plays them back,
/// clipped to its rows. That takes more processor time in total, so small areas and steady cheap animations stay on one thread.
/// </summary>
internal sealed class BandPainter(SKSurface surface)
{
    /// <summary>More than a fade takes: one thread would need a layer as large as the window for it.</summary>
    private const int SteadyFrames = 45;

    private static readonly TimeSpan Cheap = TimeSpan.FromMilliseconds(2);

    private bool _hasPainted;
    private int _cheapFrames;
    private (SKRectI Area, int Commands, TimeSpan Work) _last;

    /// <param name="area">In pixels. Nothing outside it is changed.</param>
    public void Paint(SKRectI area, Action<SKCanvas> draw)
    {
        // The first picture must not wait for threads to start.
        if (!_hasPainted || area.Width * area.Height < 2 * Bands.LeastPixels)
        {
            _hasPainted = true;
            surface.Canvas.DrawClipped(area, draw);
            return;
        }

        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(area.Right, area.Bottom)).DrawClipped(area, draw);
        using var recording = recorder.EndRecording();

        // Nested commands stand in for a picture that is still being rendered, which is never cheap.
        var commands = recording.GetApproximateOperationCount(includeNested: true);
        var staysCheap = area == _last.Area && _last.Work < Cheap && commands < _last.Commands * 1.3 && commands == recording.ApproximateOperationCount;
        _cheapFrames = staysCheap ? _cheapFrames + 1 : 0;
        _last = (area, commands, _cheapFrames > SteadyFrames ? PlayAtOnce(recording) : PlayInBands(recording, area));
    }

    private TimeSpan PlayAtOnce(SKPicture recording)
    {
        var start = Stopwatch.GetTimestamp();
        recording.Playback(surface.Canvas);
        return Stopwatch.GetElapsedTime(start);
    }

    /// <returns>The time of all bands together.</returns>
    private TimeSpan PlayInBands(SKPicture recording, SKRectI area)
    {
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
