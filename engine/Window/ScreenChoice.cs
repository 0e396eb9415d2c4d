/*
 * Opens the window together with the screen that draws into it. Open tries OpenGL first unless the
 * options or a quick look at the system rule it out, and falls back to a second window with
 * software rendering. The caller receives both and must dispose of the screen before destroying
 * the window.
 */
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>Creates the window with GPU rendering if a GPU is available, otherwise with software rendering.</summary>
internal static unsafe class ScreenChoice
{
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    public static IScreen Open(WindowOptions options, out SDL_Window* window)
    {
        var forced = options.Renderer?.ToLowerInvariant();
        // "gl" skips the GPU check and also accepts a software OpenGL; "cpu" skips OpenGL
        // altogether. Null or any other value leaves the choice to the check.
        if (forced == "gl" || (forced != "cpu" && MayHaveGpu()))
        {
            GpuScreen.Prepare();
            window = CreateWindow(options, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window is not null)
            {
                if (GpuScreen.Create(window, allowSoftware: forced == "gl") is { } gpu)
                    return gpu;

                // This window was created for OpenGL, so the software path starts with a fresh
                // one.
                SDL_DestroyWindow(window);
            }

            if (forced == "gl")
                Log.Warning("OpenGL is not available: using software rendering.");
        }

        window = CreateWindow(options, default);
        if (window is null)
            throw new IOException($"The window could not be opened: {SDL_GetError()}");

        return new SoftwareScreen(window);
    }

    /// <summary>The display's refresh rate in Hz.</summary>
    public static double DisplayRate(SDL_Window* window)
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        // Without a mode or a usable rate, 60 is assumed, which also keeps callers from dividing
        // by zero.
        return mode is not null && mode->refresh_rate > 1 ? mode->refresh_rate : 60;
    }

    /// <summary>Probing OpenGL takes 200 ms, so skip it where there is clearly no GPU.</summary>
    private static bool MayHaveGpu() =>
        !OperatingSystem.IsLinux()
        || (Directory.Exists("/dev/dri") && Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") != "1");

    private static SDL_Window* CreateWindow(WindowOptions options, SDL_WindowFlags flags)
    {
        var (width, height) = WindowSize.AtStart(options);
        var window = SDL_CreateWindow(options.Title, width, height, Flags | flags);
        // Null is passed on: Open then tries software rendering, or throws if that was the last
        // attempt.
        if (window is not null)
            WindowSize.SetLimits(window);
        return window;
    }
}
