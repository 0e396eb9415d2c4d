using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>The character likes the player's last line.</summary>
public sealed class Like : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.Like);

    [JsonPropertyName("smile_id")]
    public string SmileId { get; set; } = "";

    public bool ShowAnimation { get; set; } = true;
}
