using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>An answer on a date: a line, or a deed without a bubble.</summary>
public sealed class DateMessageVariant : MessageVariant
{
    /// <summary>Marks the moment whose price follows the player's progress.</summary>
    public const string IntimateEffect = "sex";

    public const string SilentMark = "silent";

    [JsonPropertyName("effect")]
    public string Effect { get; set; } = "";

    [JsonPropertyName("silent")]
    public string Silent { get; set; } = "";

    public string PersonsId { get; set; } = "";

    public bool SexEffect => string.Equals(Effect, IntimateEffect, StringComparison.OrdinalIgnoreCase);

    public bool IsSilent => Silent == SilentMark;

    public DateMessageVariant()
    {
    }

    public DateMessageVariant(int messageIndex, string priceId) : base(messageIndex, priceId)
    {
    }
}
