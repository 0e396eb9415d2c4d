using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>The answer of a file dialog.</summary>
/// <param name="Path">Null if the player cancelled or the dialog failed.</param>
/// <param name="HasFailed">The system has no dialog, or could not show it.</param>
public readonly record struct PickedFile(string? Path, bool HasFailed = false);

/// <summary>The system's dialog for opening a file, through SDL.</summary>
public static unsafe class FileDialog
{
    /// <summary>Never freed: SDL reads it for as long as a dialog is open.</summary>
    private static readonly SDL_DialogFileFilter* PictureFilter = CreateFilter("PNG, JPEG, WebP, GIF, BMP", "png;jpg;jpeg;webp;gif;bmp");

    /// <summary>Call it on the main thread. The task may complete on any thread.</summary>
    public static Task<PickedFile> PickPicture()
    {
        var answer = new TaskCompletionSource<PickedFile>(TaskCreationOptions.RunContinuationsAsynchronously);
        SDL_ShowOpenFileDialog(&OnAnswer, GCHandle.ToIntPtr(GCHandle.Alloc(answer)), SDL_GetKeyboardFocus(), PictureFilter, 1, (byte*)null, false);
        return answer.Task;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnAnswer(nint state, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(state);
        var answer = (TaskCompletionSource<PickedFile>)handle.Target!;
        handle.Free();
        var path = files is null ? null : Marshal.PtrToStringUTF8((nint)files[0]);
        answer.SetResult(new(string.IsNullOrEmpty(path) ? null : path, HasFailed: files is null));
    }

    private static SDL_DialogFileFilter* CreateFilter(string name, string extensions)
    {
        var filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        filter->name = (byte*)Marshal.StringToCoTaskMemUTF8(name);
        filter->pattern = (byte*)Marshal.StringToCoTaskMemUTF8(extensions);
        return filter;
    }
}
