/*
 * Carries a sympathy gain as text, which JSON stores under the key sympathy_gain.
 */
using System.Text.Json.Serialization;

namespace Kestrune.Data;

public sealed class Sympathy(string sympGainValue) : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.Sympathy);

    [JsonPropertyName("sympathy_gain")]
    public string SympGainValue { get; set; } = sympGainValue;
}
