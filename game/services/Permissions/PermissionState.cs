namespace Kestrune.Data.Enums;

/// <summary>The player's answer to a permission. The numbers are stored in the preferences.</summary>
public enum PermissionState
{
    NotAsked = 0,
    Granted = 1,

    /// <summary>The game may ask again.</summary>
    Refused = 2,

    /// <summary>Only the settings page can grant it.</summary>
    RefusedForGood = 3,
}
