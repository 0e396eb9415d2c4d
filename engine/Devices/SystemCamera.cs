/*
 * Finds the device's cameras through SDL and delivers their frames as Skia images. FindAll starts
 * SDL's camera subsystem if needed and creates one object per camera id, without opening it. Play
 * opens the camera, ReadFrame then polls it, and Stop closes it. The native pointer is null while
 * the camera is closed, and the other methods test it.
 */
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>A camera through SDL.</summary>
public sealed unsafe class SystemCamera : ICamera
{
    /// <summary>Enough for a portrait, and cheap to convert in every frame.</summary>
    private const int PreferredWidth = 640;

    private readonly SDL_CameraID _id;
    private SDL_Camera* _camera;

    private SystemCamera(SDL_CameraID id) => _id = id;

    /// <summary>A webcam reports no position, and looks at its user.</summary>
    public bool IsFrontFacing => SDL_GetCameraPosition(_id) != SDL_CameraPosition.SDL_CAMERA_POSITION_BACK_FACING;

    /// <summary>
    /// SDL reports a refusal as a negative state and a pending request as zero, so a camera still
    /// waiting for permission is not denied.
    /// </summary>
    public bool IsDenied => _camera is not null && (int)SDL_GetCameraPermissionState(_camera) < 0;

    public static IReadOnlyList<ICamera> FindAll()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_CAMERA) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA))
        {
            Log.Warning($"Cameras are not available: {SDL_GetError()}");
            return [];
        }

        int count;
        var ids = SDL_GetCameras(&count);
        var cameras = new List<ICamera>();
        for (var i = 0; ids is not null && i < count; i++)
            cameras.Add(new SystemCamera(ids[i]));
        SDL_free(ids);
        return cameras;
    }

    public bool Play()
    {
        // A repeated call keeps the open camera. Without a listed format, null lets SDL choose
        // one.
        if (_camera is null)
            _camera = FindFormat() is { } format ? SDL_OpenCamera(_id, &format) : SDL_OpenCamera(_id, null);
        if (_camera is null)
            Log.Warning($"The camera cannot be opened: {SDL_GetError()}");
        return _camera is not null;
    }

    public SKImage? ReadFrame()
    {
        var frame = _camera is null ? null : SDL_AcquireCameraFrame(_camera, null);
        if (frame is null)
            return null;

        // ARGB8888 names a packed 32-bit value, which lies in little-endian memory as B, G, R, A
        // and so matches Bgra8888 below. The result is a separate surface, so the camera's frame
        // can go back at once.
        var pixels = SDL_ConvertSurface(frame, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        SDL_ReleaseCameraFrame(_camera, frame);
        if (pixels is null)
            return null;

        var image = SKImage.FromPixelCopy(new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
        SDL_DestroySurface(pixels);
        return image;
    }

    public void Stop()
    {
        // SDL closes its cameras itself when it shuts down, which may come first.
        if (_camera is not null && SDL_WasInit(SDL_InitFlags.SDL_INIT_CAMERA) != 0)
            SDL_CloseCamera(_camera);
        // Cleared even if SDL has already closed the camera, so that the stale pointer is not used
        // again.
        _camera = null;
    }

    private SDL_CameraSpec? FindFormat()
    {
        int count;
        var formats = SDL_GetCameraSupportedFormats(_id, &count);
        SDL_CameraSpec? best = null;
        for (var i = 0; formats is not null && i < count; i++)
        {
            // Takes the width nearest to 640; on a tie, such as 320 and 960, the earlier format
            // stays. The format is copied by value because the array is freed below.
            if (best is not { } known || Math.Abs(formats[i]->width - PreferredWidth) < Math.Abs(known.width - PreferredWidth))
                best = *formats[i];
        }

        SDL_free(formats);
        return best;
    }
}
