using System.Globalization;

namespace Kestrune.Data;

/// <summary>A remote-config text with typed views, which throw <see cref="FormatException"/> for a text of another type.</summary>
public readonly record struct RemoteConfigValue(string StringValue)
{
    public long LongValue => long.Parse(StringValue, NumberStyles.Integer, CultureInfo.InvariantCulture);

    public bool BooleanValue => StringValue.ToLowerInvariant() switch
    {
        "1" or "true" or "t" or "yes" or "y" or "on" => true,
        "0" or "false" or "f" or "no" or "n" or "off" or "" => false,
        _ => throw new FormatException($"ConfigValue '{StringValue}' is not a boolean value"),
    };
}
