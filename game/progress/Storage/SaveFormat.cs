using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>
/// How a saved object is written down: a digest against damage, and the object's fields by name.
/// Only the types listed in <see cref="SavedTypes"/> are ever read or written.
/// </summary>
public static class SaveFormat
{
    private static readonly JsonSerializerOptions Options = new(SavedTypes.Default.Options)
    {
        TypeInfoResolver = SavedTypes.Default.WithAddedModifier(LeaveOutComputed),
        Converters = { new SavedTimeConverter() },
    };

    public static byte[] Write(object value)
    {
        var body = JsonSerializer.SerializeToUtf8Bytes(value, Options.GetTypeInfo(value.GetType()));
        return [.. SHA256.HashData(body), .. body];
    }

    public static T Read<T>(ReadOnlySpan<byte> bytes) where T : class
    {
        if (bytes.Length < SHA256.HashSizeInBytes)
            throw new InvalidDataException("The save is cut off.");

        var body = bytes[SHA256.HashSizeInBytes..];
        if (!bytes.StartsWith(SHA256.HashData(body)))
            throw new InvalidDataException("The save is damaged.");

        return (T?)JsonSerializer.Deserialize(body, Options.GetTypeInfo(typeof(T))) ?? throw new InvalidDataException("The save is empty.");
    }

    /// <summary>What cannot be set again is worked out from the rest.</summary>
    private static void LeaveOutComputed(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;

        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            if (type.Properties[i] is { Set: null, AssociatedParameter: null })
                type.Properties.RemoveAt(i);
        }
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PlayerProgressData))]
[JsonSerializable(typeof(BookProgressData))]
[JsonSerializable(typeof(List<PlayerLeague>))]
internal sealed partial class SavedTypes : JsonSerializerContext;
