using System.Text.Json;

namespace Kestrune.Data.Settings;

/// <summary>
/// Settings of the attribution service. The keys lie on the machine that runs the game, never in its content; while
/// they are empty the service is off.
/// </summary>
public sealed class AppsflyerDataSo
{
    private const string FileName = "attribution.json";

    public string DevKey { get; set; } = "";

    public string AppID { get; set; } = "";

    public string UWPAppID { get; set; } = "";

    public bool IsDebug { get; set; }

    public bool GetConversionData { get; set; }

    public static AppsflyerDataSo Read(GameEnvironment environment)
    {
        var file = Path.Combine(environment.DataFolder, FileName);
        if (!File.Exists(file))
            return new();

        try
        {
            return JsonSerializer.Deserialize(File.ReadAllBytes(file), DataJson.Default.AppsflyerDataSo) ?? new();
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            // The message would quote the file, and with it the key.
            Log.Warning($"{FileName} cannot be read: the attribution service stays off.");
            return new();
        }
    }
}
