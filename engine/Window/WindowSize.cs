using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>Keeps the window in a phone's shape and within its display.</summary>
internal static unsafe class WindowSize
{
    // The allowed aspect ratios, from a tall phone to a tablet.
    private const float Narrowest = 9 / 22f;
    private const float Widest = 3 / 4f;

    private const int SmallestWidth = 270;
    private const int SmallestHeight = 480;

    /// <summary>The height of a typical title bar, in unscaled pixels. The real one is unknown until the window is shown.</summary>
    private const int TitleBar = 40;

    /// <summary>The wanted size, multiplied by the desktop's scale and reduced to fit the display.</summary>
    public static (int Width, int Height) AtStart(WindowOptions options)
    {
        var display = SDL_GetPrimaryDisplay();
        var height = Math.Min((int)(options.Height * ScaleOf(display)), TallestOn(display));
        return (options.Width * height / options.Height, height);
    }

    /// <summary>
    /// Call after creating the window. It has no maximum size: a maximised window would sit in a corner of the display, whereas the stage centres the
    /// game in a wide one. On Wayland the aspect ratio would have the same effect, as SDL applies it to maximised windows too.
    /// </summary>
    public static void SetLimits(SDL_Window* window)
    {
        SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
        if (SDL_GetCurrentVideoDriver() != "wayland")
            SDL_SetWindowAspectRatio(window, Narrowest, Widest);
        FitDisplay(window);
    }

    /// <summary>Shrinks a window that is higher than its display, and keeps its shape. Call it whenever its size or display has changed.</summary>
    public static void FitDisplay(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var display = SDL_GetDisplayForWindow(window);
        if (IsFree(window) && height > RoomOn(display))
            SDL_SetWindowSize(window, width * TallestOn(display) / height, TallestOn(display));
    }

    /// <summary>Call it when a display has changed, for instance its resolution. Some window managers then leave the window partly off the screen.</summary>
    public static void ReturnToDisplay(SDL_Window* window)
    {
        FitDisplay(window);
        SDL_SyncWindow(window);

        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        SDL_Rect room;
        if (!IsFree(window) || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room))
            return;

        var (left, top) = (Math.Max(room.x, Math.Min(x, room.x + room.w - width)), Math.Max(room.y, Math.Min(y, room.y + room.h - height)));
        if ((left, top) != (x, y))
            SDL_SetWindowPosition(window, left, top);
    }

    private static bool IsFree(SDL_Window* window) =>
        (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) == 0;

    /// <summary>Above 1 on scaled X11 and Windows desktops. macOS and Wayland scale through the pixel density instead.</summary>
    private static float ScaleOf(SDL_DisplayID display) => Math.Max(1, SDL_GetDisplayContentScale(display));

    private static int TallestOn(SDL_DisplayID display) => Math.Max(SmallestHeight, RoomOn(display) - (int)(TitleBar * ScaleOf(display)));

    private static int RoomOn(SDL_DisplayID display)
    {
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(display, &room) && room.h > 0 ? room.h : short.MaxValue;
    }
}
