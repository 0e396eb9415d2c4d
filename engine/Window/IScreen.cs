namespace Kestrune.Engine;

/// <summary>Brings pictures to the window: drawn by the processor or by a graphics card.</summary>
internal interface IScreen : IDisposable
{
    /// <summary>What was drawn last is still there, so only changes have to be drawn.</summary>
    bool KeepsPicture { get; }

    /// <summary>Showing waits for the display by itself.</summary>
    bool WaitsForDisplay { get; }

    int Width { get; }

    int Height { get; }

    /// <summary>The window has another size, or the system has lost the picture.</summary>
    void Resize();

    SKCanvas Begin();

    /// <summary>Shows what was drawn, or the changed parts of it, in pixels.</summary>
    void Show(SKRectI[] changed);

    SKSurface? CreateSurface(SKImageInfo info);
}
