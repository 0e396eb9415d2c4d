namespace Kestrune.AR;

/// <summary>Tells without starting a session whether AR support is installed on the device.</summary>
public sealed class ARSupportChecker(ServiceSettings settings)
{
    public bool IsSupported() => settings.Room is not (RoomMode.Unsupported or RoomMode.NeedsInstall);
}
