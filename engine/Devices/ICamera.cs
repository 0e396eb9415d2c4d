namespace Kestrune.Engine;

/// <summary>One camera of the device.</summary>
public interface ICamera
{
    bool IsFrontFacing { get; }

    /// <summary>The system has refused access after <see cref="Play"/>.</summary>
    bool IsDenied { get; }

    /// <summary>False if the camera cannot be opened.</summary>
    bool Play();

    /// <summary>The next frame, upright, or null if there is no new one. The caller disposes it.</summary>
    SKImage? ReadFrame();

    void Stop();
}
