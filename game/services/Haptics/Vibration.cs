namespace Kestrune;

/// <summary>What the player feels in the hand, unless the settings say no. Machines without a motor do nothing.</summary>
public static class Vibration
{
    private const byte FullStrength = 255;

    /// <summary>Short and firm, for rewards.</summary>
    public static void VibratePeek() => Vibrate(100, FullStrength);

    /// <summary>Hardly there, for a finger that scratches.</summary>
    public static void VibrateFeather() => Vibrate(30, strength: 1);

    private static void Vibrate(int milliseconds, byte strength)
    {
        if (PreferencesManager.AppSettingsVibro)
            RunningGame.Get<IDevice>().Vibrate(TimeSpan.FromMilliseconds(milliseconds), strength);
    }
}
