/*
 * Holds raw samples with their format, and has SDL decode WAV bytes into a managed copy.
 */
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>Decoded audio samples.</summary>
public sealed record AudioClip(byte[] Samples, SDL_AudioSpec Format)
{
    /// <summary>
    /// For 16-bit stereo at 44,100 Hz, a frame is 4 bytes, so 352,800 bytes last 2 seconds.
    /// </summary>
    public TimeSpan Length => TimeSpan.FromSeconds(Samples.Length / (double)(SDL_AUDIO_FRAMESIZE(Format) * Format.freq));

    /// <summary>Decodes a WAV file; null if the bytes are not one.</summary>
    public static unsafe AudioClip? Decode(byte[] file)
    {
        SDL_AudioSpec format;
        byte* samples;
        uint length;
        fixed (byte* bytes = file)
        {
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)bytes, (nuint)file.Length), closeio: true, &format, &samples, &length))
                return null;
        }

        // The samples are in SDL's own memory, so they are copied before being freed.
        var clip = new AudioClip(new ReadOnlySpan<byte>(samples, (int)length).ToArray(), format);
        SDL_free(samples);
        return clip;
    }
}
