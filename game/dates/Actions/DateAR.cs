using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>The chat offers a date in the player's own room.</summary>
public sealed class DateAR(string dateId) : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateAR);

    [JsonPropertyName("dateId")]
    public string DateId { get; set; } = dateId;

    public int SympathyProgress { get; set; }
}
