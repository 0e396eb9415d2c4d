namespace Kestrune.Engine;

/// <summary>
/// A drawing that is rendered into a bitmap once and then only copied. Filling megabytes of fresh memory would hold up a frame, so in a window
/// without a GPU a large one is rendered on a worker thread, and its recorded commands are drawn in its place until it is ready.
/// </summary>
public sealed class Prerendered : IDisposable
{
    private const int LargePixels = 50_000;

    /// <summary>One at a time, to leave the other cores to the frames.</summary>
    private static readonly TaskFactory Worker = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    [ThreadStatic]
    private static bool _usesWorker;

    [ThreadStatic]
    private static int _nesting;

    private readonly Lock _gate = new();
    private SKPicture? _recording;
    private SKImage? _image;
    private bool _disposed;

    /// <param name="draw">Draws in pixels on a transparent canvas. It is called at once.</param>
    /// <param name="stage">If given, the bitmap lives in video memory when the stage is drawn by a GPU.</param>
    /// <param name="isOpaque">The drawing is known to cover every pixel.</param>
    public Prerendered(int width, int height, Action<SKCanvas> draw, Stage? stage = null, bool isOpaque = false)
    {
        (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
        var info = new SKImageInfo(Width, Height, SKColorType.Bgra8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        if (!_usesWorker || !IsLarge(Width, Height))
        {
            using var surface = stage?.SurfaceFactory(info) ?? SKSurface.Create(info);
            DrawNested(surface.Canvas, canvas => Render(canvas, draw));
            Finish(surface.Snapshot());
            return;
        }

        using var recorder = new SKPictureRecorder();
        DrawNested(recorder.BeginRecording(info.Rect), draw);
        var recording = _recording = recorder.EndRecording();
        Worker.StartNew(() => RenderRecording(recording, info));
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Null while the worker is rendering it.</summary>
    public SKImage? Image => Volatile.Read(ref _image);

    /// <summary>True if it is rendered and has no translucent pixel.</summary>
    public bool IsOpaque { get; private set; }

    /// <summary>Set for the game thread by a window without a GPU. Elsewhere, as in tests, everything is rendered at once.</summary>
    internal static bool UsesWorker
    {
        get => _usesWorker;
        set => _usesWorker = value;
    }

    /// <summary>False for a large part of something that is cached as a whole: its own bitmap would only double the memory.</summary>
    internal static bool IsWorthwhile(SKSizeI size) => _nesting == 0 || !IsLarge(size.Width, size.Height);

    /// <summary>Draws something that is cached as a whole. See <see cref="IsWorthwhile"/>.</summary>
    internal static void DrawNested(SKCanvas canvas, Action<SKCanvas> draw)
    {
        _nesting++;
        try
        {
            draw(canvas);
        }
        finally
        {
            _nesting--;
        }
    }

    /// <summary>Draws it with one unit of the canvas for each pixel.</summary>
    public void Draw(SKCanvas canvas, float x, float y, SKFilterMode filter, SKPaint? paint = null)
    {
        lock (_gate)
        {
            if (_image is not null)
            {
                canvas.DrawImage(_image, x, y, new SKSamplingOptions(filter), paint);
                return;
            }

            ObjectDisposedException.ThrowIf(_disposed, this);
            if (BandPainter.GivesUp(canvas, isExpensive: true))
                return;

            var area = SKRect.Create(Width, Height);
            var depth = canvas.Save();
            canvas.Translate(x, y);
            canvas.ClipRect(area);
            canvas.SaveLayer(area, paint);
            canvas.DrawPicture(_recording);
            canvas.RestoreToCount(depth);
        }
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _disposed = true;
            _image?.Dispose();
            _image = null;
        }
    }

    private static bool IsLarge(int width, int height) => (long)width * height >= LargePixels;

    private static void Render(SKCanvas canvas, Action<SKCanvas> draw)
    {
        canvas.Clear(SKColors.Transparent);
        draw(canvas);
    }

    private void RenderRecording(SKPicture recording, SKImageInfo info)
    {
        using var surface = Volatile.Read(ref _disposed) ? null : SKSurface.Create(info);
        if (surface is null)
        {
            // Without memory for the bitmap, the recording goes on being drawn.
            if (_disposed)
                recording.Dispose();
            return;
        }

        Render(surface.Canvas, recording.Playback);
        Finish(surface.Snapshot());
    }

    private void Finish(SKImage image)
    {
        using var pixels = image.PeekPixels();
        var isOpaque = pixels?.ComputeIsOpaque() ?? false;
        lock (_gate)
        {
            _recording?.Dispose();
            (_recording, _image, IsOpaque) = (null, image, isOpaque);
            if (_disposed)
                Dispose();
        }
    }
}
