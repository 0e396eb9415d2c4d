/*
 * Keeps default texts under enum keys and hands them out under the keys' names, in a new
 * dictionary on each call.
 */
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The default value of each remote-config key.</summary>
public sealed class RemoteConfigDefaultDataAsset
{
    [JsonConverter(typeof(RemoteConfigTextsConverter))]
    public Dictionary<FirebaseRemoteConfigEnums, string> RemoteConfigData { get; set; } = [];

    public Dictionary<string, string> GetDictionary() =>
        RemoteConfigData.ToDictionary(entry => entry.Key.ToString(), entry => entry.Value);
}
