using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>The chat offers a date.</summary>
public sealed class Date(string dateId) : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.Date);

    [JsonPropertyName("dateId")]
    public string DateId { get; set; } = dateId;

    public int SympathyProgress { get; set; }

    public float SympathyTotal { get; set; }

    /// <summary>Starts without waiting for a tap.</summary>
    [JsonIgnore]
    public bool DateAutoStart { get; set; }
}
