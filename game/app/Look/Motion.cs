namespace Kestrune;

/// <summary>Standard animation durations, in seconds. Use the default easing unless one is named.</summary>
public static class Motion
{
    public const double Popup = 0.5;
    public const double Veil = 0.5;
    public const double Tab = 0.2;
    public const double Scene = 0.25;
    public const double Mood = 0.2;
    public const double Count = 0.5;
    public const double ShineEvery = 4;

    /// <summary>Buttons popping in, each after a random delay of up to <see cref="PopInDelay"/>. Use <see cref="Easing.OutBack"/>.</summary>
    public const double PopIn = 0.35;
    public const double PopInDelay = 0.175;

    /// <summary>A chat bubble growing from its tail. Use <see cref="Easing.OutBack"/>.</summary>
    public const double Bubble = 0.25;

    /// <summary>A sliding panel. Use <see cref="Easing.OutQuint"/>.</summary>
    public const double Panel = 0.75;

    /// <summary>One prize popping in, and the interval between prizes. Use <see cref="Easing.OutBack"/>.</summary>
    public const double Prize = 0.25;
    public const double PrizesApart = 0.1;

    /// <summary>A reward flying to its balance, which then pulses to <see cref="PulseScale"/>.</summary>
    public const double Fly = 1;
    public const float PulseScale = 1.1f;
}
