/*
 * Draws the window through Skia on an OpenGL context. Prepare must run before the window exists;
 * Create then makes the context, rejects unsuitable renderers and hands the rest to the private
 * constructor, which sets the swap interval and builds the first surface. Each frame goes through
 * Paint, which draws clipped to an area, and then Show, which flushes and swaps. Resize replaces
 * the surface but keeps the context.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>GPU rendering: Skia on OpenGL.</summary>
internal sealed unsafe class GpuScreen : IScreen
{
    private const int StencilBits = 8;
    private const uint Rgba8 = 0x8058;
    private const uint RendererName = 0x1F01;

    /// <summary>
    /// Parts of renderer names, matched anywhere in the name and without regard to case.
    /// </summary>
    private static readonly string[] Software = ["llvmpipe", "softpipe", "GDI Generic", "Basic Render", "swrast"];

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _openGl;
    private readonly GRContext _context;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;

    private GpuScreen(SDL_Window* window, SDL_GLContextState* openGl, GRContext context)
    {
        _window = window;
        _openGl = openGl;
        _context = context;

        // On a display with a multiple of the game's frame rate, swap only every n-th refresh.
        var interval = Math.Max(1, (int)Math.Round(ScreenChoice.DisplayRate(window) / Window.MaxFrameRate));
        // At 144 Hz, 144 / 60 = 2.4 rounds to an interval of 2, so 72 swaps a second. If the
        // driver refuses that, 1 is tried; if both fail, this is false and the main loop keeps the
        // full frame time itself.
        WaitsForDisplay = SDL_GL_SetSwapInterval(interval) || SDL_GL_SetSwapInterval(1);
        Resize();
    }

    /// <summary>
    /// A swap does not preserve the back buffer, so the window marks the whole stage for redrawing
    /// before each drawn frame.
    /// </summary>
    public bool KeepsPicture => false;

    public bool WaitsForDisplay { get; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Call before the window is created.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    /// <summary>Returns null if OpenGL is unavailable or only a software implementation.</summary>
    public static GpuScreen? Create(SDL_Window* window, bool allowSoftware)
    {
        var openGl = SDL_GL_CreateContext(window);
        if (openGl is null)
            return null;

        if (allowSoftware || !IsSoftware())
        {
            using var system = GRGlInterface.Create();
            if (system is not null && GRContext.CreateGl(system) is { } context)
                return new(window, openGl, context);
        }

        // Reached for a rejected software renderer or when Skia cannot use the context. The window
        // stays open, because the caller owns it.
        SDL_GL_DestroyContext(openGl);
        return null;
    }

    public void Resize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        (Width, Height) = (width, height);

        _surface?.Dispose();
        _target?.Dispose();
        // Framebuffer 0 is the window's own. The stencil size must match the one requested in
        // Prepare.
        _target = new(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        // OpenGL counts rows from the bottom, so another origin would turn the picture upside
        // down.
        _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"The graphics card cannot draw a window of {width} x {height}.");
    }

    public void Paint(SKRectI area, Action<SKCanvas> draw) => _surface!.Canvas.DrawClipped(area, draw);

    /// <summary>
    /// The rectangles are ignored, since a swap presents the whole buffer.
    /// </summary>
    public void Show(SKRectI[] changed)
    {
        _context.Flush();
        SDL_GL_SwapWindow(_window);
    }

    /// <summary>
    /// Falls back to a surface in main memory when the GPU cannot provide one.
    /// </summary>
    public SKSurface? CreateSurface(SKImageInfo info) => SKSurface.Create(_context, true, info) ?? SKSurface.Create(info);

    public void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();

        // Nodes may still hold GPU images, which must not call OpenGL after the context is destroyed.
        _context.AbandonContext(releaseResources: true);
        _context.Dispose();
        SDL_GL_DestroyContext(_openGl);
    }

    /// <summary>
    /// Needs the new context to be current. A missing function or name counts as software.
    /// </summary>
    private static bool IsSoftware()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString"u8);
        var name = getString is null ? null : Marshal.PtrToStringUTF8((nint)getString(RendererName));
        return name is null || Software.Any(software => name.Contains(software, StringComparison.OrdinalIgnoreCase));
    }
}
