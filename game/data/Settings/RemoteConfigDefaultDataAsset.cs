using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>What every key of the remote config holds until somebody publishes another value.</summary>
public sealed class RemoteConfigDefaultDataAsset
{
    [JsonConverter(typeof(RemoteConfigTextsConverter))]
    public Dictionary<FirebaseRemoteConfigEnums, string> RemoteConfigData { get; set; } = [];

    public Dictionary<string, string> GetDictionary() =>
        RemoteConfigData.ToDictionary(entry => entry.Key.ToString(), entry => entry.Value);
}
