using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>Opens the window for the quicker of the two ways to draw.</summary>
internal static unsafe class ScreenChoice
{
    private const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    // A phone's shapes, from the longest to a tablet's.
    private const float Narrowest = 9 / 22f;
    private const float Widest = 3 / 4f;

    public static IScreen Open(WindowOptions options, out SDL_Window* window)
    {
        var forced = options.Renderer?.ToLowerInvariant();
        if (forced == "gl" || (forced != "cpu" && MayHaveCard()))
        {
            CardScreen.Prepare();
            window = CreateWindow(options, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window is not null)
            {
                if (CardScreen.Create(window, allowSoftware: forced == "gl") is { } card)
                    return card;

                SDL_DestroyWindow(window);
            }

            if (forced == "gl")
                Log.Warning("There is no OpenGL here: the processor draws.");
        }

        window = CreateWindow(options, default);
        if (window is null)
            throw new InvalidOperationException($"The window could not be opened: {SDL_GetError()}");

        return new ProcessorScreen(window);
    }

    /// <summary>Pictures a second.</summary>
    public static double DisplayRate(SDL_Window* window)
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        return mode is not null && mode->refresh_rate > 1 ? mode->refresh_rate : 60;
    }

    /// <summary>Asking OpenGL takes 200 ms, which a machine without a card can spare.</summary>
    private static bool MayHaveCard() =>
        !OperatingSystem.IsLinux()
        || (Directory.Exists("/dev/dri") && Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") != "1");

    private static SDL_Window* CreateWindow(WindowOptions options, SDL_WindowFlags flags)
    {
        var (width, height) = (options.Width, options.Height);
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) && room.h > 0 && room.h < height)
            (width, height) = (width * room.h / height, room.h);

        var window = SDL_CreateWindow(options.Title, width, height, Flags | flags);
        if (window is not null)
        {
            SDL_SetWindowMinimumSize(window, 270, 480);
            SDL_SetWindowAspectRatio(window, Narrowest, Widest);
        }

        return window;
    }
}
