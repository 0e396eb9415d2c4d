namespace Kestrune;

/// <summary>Haptic feedback, if it is switched on in the settings. A device without a motor does nothing.</summary>
public static class Vibration
{
    private const byte FullStrength = 255;

    /// <summary>Short and firm, for rewards.</summary>
    public static void VibratePeek() => Vibrate(100);

    /// <summary>Very light, for scratching a photo free.</summary>
    public static void VibrateFeather() => VibrateEffect(30, strength: 1);

    public static void Vibrate(long milliseconds) => VibrateEffect(milliseconds, FullStrength);

    /// <param name="strength">From 1 to 255.</param>
    public static void VibrateEffect(long milliseconds, byte strength)
    {
        if (PreferencesManager.AppSettingsVibro)
            RunningGame.Get<IDevice>().Vibrate(TimeSpan.FromMilliseconds(milliseconds), strength);
    }
}
