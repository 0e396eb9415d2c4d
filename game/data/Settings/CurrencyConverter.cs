/*
 * Limits reward lists read or written through Converter.Settings to three currencies, matched by
 * their exact, case-sensitive names.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>Reads and writes coins, gifts and experience by name, and refuses every other currency. The serializer handles null for <c>Currency?</c>.</summary>
public sealed class CurrencyConverter : JsonConverter<Currency>
{
    public static CurrencyConverter Singleton { get; } = new();

    /// <summary>
    /// A token that is not a string becomes null and reaches the throwing case, because GetString
    /// would fail on a number with a different exception. So "Coins" is read, while "coins" and 0
    /// are refused.
    /// </summary>
    public override Currency Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        (reader.TokenType == JsonTokenType.String ? reader.GetString() : null) switch
        {
            nameof(Currency.Coins) => Currency.Coins,
            nameof(Currency.Gifts) => Currency.Gifts,
            nameof(Currency.Exp) => Currency.Exp,
            _ => throw new JsonException("Cannot unmarshal type Currency"),
        };

    /// <summary>
    /// The name is chosen before the writer is called, so a refused currency throws without writing
    /// its value.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, Currency value, JsonSerializerOptions options) => writer.WriteStringValue(
        value is Currency.Coins or Currency.Gifts or Currency.Exp ? value.ToString() : throw new JsonException("Cannot marshal type Currency"));
}
