using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A smile the player can put on the character's last line.</summary>
public sealed class SmileVariant(string smileId, string price) : BaseVariant
{
    public override string Type { get; set; } = nameof(ChatActions.SmileVariant);

    [JsonIgnore]
    public CurrencyPrice CurrencyPrice { get; set; } = new();

    [JsonPropertyName("smile_id")]
    public string SmileId { get; set; } = smileId;

    [JsonPropertyName("price")]
    public string Price { get; set; } = price;
}
