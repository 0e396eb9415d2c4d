using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>A file of settings that nobody needs to have. Whatever is not in it stays as usual.</summary>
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
            // The line's number alone: what stands there may be a secret.
            Log.Warning($"{Path.GetFileName(path)} makes no sense in line {error.LineNumber + 1}, and nothing of it counts.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Path.GetFileName(path)} cannot be read: {error.Message}");
        }

        return new();
    }
}
