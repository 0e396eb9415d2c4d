namespace Kestrune;

/// <summary>How long things take. Where no easing is named, the default fits.</summary>
public static class Motion
{
    public const double Press = Button.PressSeconds;
    public const double Popup = 0.5;
    public const double Veil = 0.5;
    public const double Tab = 0.2;
    public const double Scene = 0.25;
    public const double Mood = 0.2;
    public const double Count = 0.5;
    public const double ShineEvery = 4;

    /// <summary>Buttons that arrive late, each after a random part of <see cref="PopInDelay"/>. With <see cref="Easing.OutBack"/>.</summary>
    public const double PopIn = 0.35;
    public const double PopInDelay = 0.175;

    /// <summary>From its tail, with <see cref="Easing.OutBack"/>.</summary>
    public const double Bubble = 0.25;

    /// <summary>With <see cref="Easing.OutQuint"/>.</summary>
    public const double Panel = 0.75;

    /// <summary>Each prize, and the time to the next. With <see cref="Easing.OutBack"/>.</summary>
    public const double Prize = 0.25;
    public const double PrizesApart = 0.1;

    /// <summary>To the balance that counts it, which then pulses to <see cref="PulseScale"/>.</summary>
    public const double Fly = 1;
    public const float PulseScale = 1.1f;
}
