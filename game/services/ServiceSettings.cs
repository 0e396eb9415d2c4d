using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>
/// How the local stand-ins for the outside services behave. For trying things out, a file of the data folder can set it,
/// as { "Adverts": "None", "IsConsentRequired": true }.
/// </summary>
public sealed class ServiceSettings
{
    private const string FileName = "services.json";

    private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter() } };

    public AdvertMode Adverts { get; set; }

    /// <summary>What an advert brings in, in dollars.</summary>
    public float AdvertRevenue { get; set; } = 0.01f;

    /// <summary>The player lives where the law asks for an answer before anything is shared.</summary>
    public bool IsConsentRequired { get; set; }

    /// <summary>What the player will not let the game do.</summary>
    public HashSet<Permission> RefusedPermissions { get; set; } = [];

    public static ServiceSettings Read(GameEnvironment environment)
    {
        var file = Path.Combine(environment.DataFolder, FileName);
        if (!File.Exists(file))
            return new();

        try
        {
            return JsonSerializer.Deserialize<ServiceSettings>(File.ReadAllBytes(file), Options) ?? new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{FileName} cannot be read: the services behave as usual. {error.Message}");
            return new();
        }
    }
}
