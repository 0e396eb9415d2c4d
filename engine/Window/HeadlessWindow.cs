namespace Kestrune.Engine;

/// <summary>Runs the game without a window, on a manually advanced clock. It only draws on request, so frames are cheap.</summary>
public sealed class HeadlessWindow : IDisposable
{
    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60.0);

    private readonly FrameLoop _frames;
    private readonly int _pixelWidth;
    private readonly int _pixelHeight;

    public HeadlessWindow(Stage stage, FrameLoop frames, int pixelWidth = 540, int pixelHeight = 960)
    {
        Stage = stage;
        _frames = frames;
        _pixelWidth = pixelWidth;
        _pixelHeight = pixelHeight;
        stage.Resize(pixelWidth, pixelHeight);
    }

    public Stage Stage { get; }

    /// <summary>Runs frames, 60 a second, until this much time has passed.</summary>
    public void Advance(double seconds)
    {
        for (var left = TimeSpan.FromSeconds(seconds); left > TimeSpan.Zero; left -= FrameTime)
            RunFrame(left < FrameTime ? left : FrameTime);
    }

    public void RunFrame() => RunFrame(FrameTime);

    public void RunFrame(TimeSpan elapsed) => Run(() => Stage.RunFrame(elapsed));

    /// <summary>Runs the work in the game thread's synchronisation context.</summary>
    public void Run(Action work)
    {
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(_frames.Context);
        try
        {
            work();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outer);
        }
    }

    /// <summary>Takes a screenshot.</summary>
    public SKBitmap TakePicture()
    {
        var bitmap = new SKBitmap(new SKImageInfo(_pixelWidth, _pixelHeight, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        Run(() => Stage.Draw(canvas));
        return bitmap;
    }

    public void Dispose() => Run(Stage.Root.Dispose);
}
