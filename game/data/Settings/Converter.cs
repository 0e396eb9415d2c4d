using System.Text.Json;

namespace Kestrune.Data.Settings;

/// <summary>Strict JSON settings for reward lists: only the three basic currencies, and ISO times taken as UTC. The tables use <see cref="DataJson"/>.</summary>
public static class Converter
{
    public static JsonSerializerOptions Settings { get; } = new()
    {
        Converters = { CurrencyConverter.Singleton, new UtcTimeConverter(static () => TimeZoneInfo.Utc) },
    };
}
