using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>
/// While the player moves or resizes the window, Windows and macOS do not return from the event loop. SDL then asks its event watches for new frames.
/// </summary>
internal sealed unsafe class HeldWindow : IDisposable
{
    /// <summary>The first number of an "exposed" event that was sent for this reason.</summary>
    private const int IsHeld = 1;

    private GCHandle _showFrame;

    /// <param name="showFrame">Called on the main thread, in the middle of an event query.</param>
    public HeldWindow(Action showFrame)
    {
        _showFrame = GCHandle.Alloc(showFrame);
        SDL_AddEventWatch(&OnEvent, GCHandle.ToIntPtr(_showFrame));
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&OnEvent, GCHandle.ToIntPtr(_showFrame));
        _showFrame.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint showFrame, SDL_Event* item)
    {
        if (item->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && item->window.data1 == IsHeld)
            ((Action)GCHandle.FromIntPtr(showFrame).Target!)();
        return true;
    }
}
