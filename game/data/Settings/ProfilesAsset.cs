using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>All characters. Most come with their books; the table adds those who have none.</summary>
public sealed class ProfilesAsset
{
    public Profiles Profiles { get; set; } = new();

    /// <summary>The sheet the table was imported from.</summary>
    [JsonPropertyName("tableId")]
    public string TableId { get; set; } = "";
}
