using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>A message of the system, for what goes wrong before there is a window or when it cannot be opened.</summary>
public static unsafe class MessageBox
{
    /// <summary>Returns when the player has closed it, and at once if there is no display.</summary>
    public static void Show(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
}
