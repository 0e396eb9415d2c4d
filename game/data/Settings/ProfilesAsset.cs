using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>All characters, and the sheet they were imported from.</summary>
public sealed class ProfilesAsset
{
    public Profiles Profiles { get; set; } = new();

    [JsonPropertyName("tableId")]
    public string TableId { get; set; } = "";
}
