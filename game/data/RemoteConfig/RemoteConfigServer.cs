using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// The stand-in for the remote config server. It reads the published values from a file in the cloud folder, such as { "delays_list": { "delay1": 1
/// }, "show_promo_video": true }.
/// </summary>
public sealed class RemoteConfigServer(GameEnvironment environment, CheckNetworkReachability network)
{
    public const string FileName = "remote_config.json";

    public bool IsReachable => network.IsNetworkAvailable;

    /// <summary>The published values; null when the device is offline or the server cannot be read.</summary>
    public Dictionary<string, string>? Fetch()
    {
        if (!IsReachable)
            return null;

        var values = new Dictionary<string, string>();
        try
        {
            var file = Path.Combine(environment.CloudFolder, FileName);
            if (File.Exists(file))
            {
                using var published = JsonDocument.Parse(File.ReadAllBytes(file));
                foreach (var entry in published.RootElement.EnumerateObject())
                    values[entry.Name] = entry.Value.ValueKind == JsonValueKind.String ? entry.Value.GetString()! : entry.Value.GetRawText();
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Warning($"The remote config cannot be read: {error.Message}");
            return null;
        }

        foreach (var (key, value) in environment.RemoteConfig)
            values[key] = value;

        return values;
    }
}
