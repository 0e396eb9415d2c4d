namespace Kestrune;

/// <summary>What the player feels in the hand, unless the settings say no. Machines without a motor do nothing.</summary>
public static class Vibration
{
    private const byte FullStrength = 255;

    /// <summary>Short and firm, for rewards.</summary>
    public static void VibratePeek() => Vibrate(100);

    /// <summary>Hardly there, for a finger that scratches.</summary>
    public static void VibrateFeather() => VibrateEffect(30, strength: 1);

    public static void Vibrate(int milliseconds) => VibrateEffect(milliseconds, FullStrength);

    /// <param name="strength">From 1 to 255.</param>
    public static void VibrateEffect(int milliseconds, byte strength)
    {
        if (PreferencesManager.AppSettingsVibro)
            RunningGame.Get<IDevice>().Vibrate(TimeSpan.FromMilliseconds(milliseconds), strength);
    }
}
