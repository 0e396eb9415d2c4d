/*
 * Lets Skia write directly into the memory of SDL's window surface, so no separate copy of the
 * frame is kept here. Resize fetches that memory and builds the Skia surface and the band painter
 * on it. Paint then fills dirty areas through the painter, and Show passes the same rectangles to
 * SDL. The memory belongs to SDL, so only the Skia wrapper is disposed here.
 */
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>Software rendering: Skia draws on the CPU, straight into the window's surface.</summary>
internal sealed unsafe class SoftwareScreen : IScreen
{
    private readonly SDL_Window* _window;
    private SKSurface? _surface;
    private BandPainter? _painter;

    public SoftwareScreen(SDL_Window* window)
    {
        _window = window;

        // Without this hint SDL presents through a software OpenGL texture, which costs eight times as much.
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION"u8, "0"u8);
        // Must follow the hint, because this first request for the window surface is where SDL
        // decides how to present it.
        Resize();
        Prerendered.UsesWorker = true;
    }

    /// <summary>
    /// The pixels stay in memory between frames, so undamaged areas need no redrawing.
    /// </summary>
    public bool KeepsPicture => true;

    public bool WaitsForDisplay => false;

    public int Width { get; private set; }

    public int Height { get; private set; }

    public void Resize()
    {
        // The old wrapper points into memory that SDL may free when asked for a surface of the new
        // size.
        _surface?.Dispose();
        var memory = SDL_GetWindowSurface(_window);
        if (memory is null)
            throw new InvalidOperationException($"The window has no picture to draw on: {SDL_GetError()}");

        (Width, Height) = (memory->w, memory->h);
        var info = new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        // The pitch is passed on because rows may be padded beyond Width * 4 bytes.
        _surface = SKSurface.Create(info, memory->pixels, memory->pitch)
            ?? throw new InvalidOperationException($"Cannot draw into a window of {Width} x {Height}.");
        // The painter is bound to one surface, so it is replaced along with it.
        _painter = new(_surface);
    }

    public void Paint(SKRectI area, Action<SKCanvas> draw) => _painter!.Paint(area, draw);

    public void Show(SKRectI[] changed)
    {
        var rects = stackalloc SDL_Rect[changed.Length];
        for (var i = 0; i < changed.Length; i++)
            rects[i] = new() { x = changed[i].Left, y = changed[i].Top, w = changed[i].Width, h = changed[i].Height };

        SDL_UpdateWindowSurfaceRects(_window, rects, changed.Length);
    }

    public SKSurface? CreateSurface(SKImageInfo info) => SKSurface.Create(info);

    public void Dispose()
    {
        Prerendered.UsesWorker = false;
        _surface?.Dispose();
    }
}
