namespace Kestrune.Engine;

/// <summary>A rendering back end: software or GPU.</summary>
internal interface IScreen : IDisposable
{
    /// <summary>True if the previous frame is preserved, so that only dirty rectangles need drawing.</summary>
    bool KeepsPicture { get; }

    /// <summary>True if <see cref="Show"/> waits for vsync.</summary>
    bool WaitsForDisplay { get; }

    int Width { get; }

    int Height { get; }

    /// <summary>Recreates the surface after a resize.</summary>
    void Resize();

    /// <summary>Runs the drawing on a canvas that is clipped to these pixels.</summary>
    void Paint(SKRectI area, Action<SKCanvas> draw);

    /// <summary>Presents the frame, or only the given rectangles in pixels.</summary>
    void Show(SKRectI[] changed);

    SKSurface? CreateSurface(SKImageInfo info);
}
