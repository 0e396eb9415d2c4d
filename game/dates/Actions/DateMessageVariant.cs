using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>An answer on a date: a spoken line, or a silent action without a speech bubble.</summary>
public sealed class DateMessageVariant : MessageVariant
{
    /// <summary>Marks the intimate answer, whose price depends on how many were bought before.</summary>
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

    public DateMessageVariant(string message, string priceId, string effect, string silent) : base(message, priceId)
    {
        Effect = effect;
        Silent = silent;
    }

    public DateMessageVariant(int messageIndex, string persons, string priceId, string effect, string silent) : base(messageIndex, priceId)
    {
        PersonsId = persons;
        Effect = effect;
        Silent = silent;
    }
}
