using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>Reads an optional JSON settings file. Missing values keep their defaults.</summary>
internal static class SettingsFile
{
    private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter() } };

    public static T Read<T>(string path) where T : new()
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Options) ?? new() : new();
        }
        catch (JsonException error)
        {
            // Only the line number is logged, because the line may hold a secret.
            Log.Warning($"{Path.GetFileName(path)} is invalid in line {error.LineNumber + 1} and is ignored.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Path.GetFileName(path)} cannot be read: {error.Message}");
        }

        return new();
    }
}
