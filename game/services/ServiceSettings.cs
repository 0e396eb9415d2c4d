namespace Kestrune.Data.Settings;

/// <summary>
/// How the local stand-ins for the outside services behave. For trying things out, a file of the data folder can set it,
/// as { "Adverts": "None", "IsConsentRequired": true }.
/// </summary>
public sealed class ServiceSettings
{
    private const string FileName = "services.json";

    public AdvertMode Adverts { get; set; }

    /// <summary>The revenue of one advert, in dollars.</summary>
    public float AdvertRevenue { get; set; } = 0.01f;

    /// <summary>Consent is required in the player's country.</summary>
    public bool IsConsentRequired { get; set; }

    /// <summary>The consent form fails to load.</summary>
    public bool ConsentFails { get; set; }

    /// <summary>Refused for good from the start, until the player grants them on the settings page.</summary>
    public HashSet<Permission> RefusedPermissions { get; set; } = [];

    /// <summary>Notifications need a prompt, as on newer phones. Otherwise they are granted from the start.</summary>
    public bool AsksForNotifications { get; set; }

    /// <summary>The simulated AR session of the dates in the room.</summary>
    public RoomMode Room { get; set; }

    public static ServiceSettings Read(GameEnvironment environment) =>
        SettingsFile.Read<ServiceSettings>(Path.Combine(environment.DataFolder, FileName));
}
