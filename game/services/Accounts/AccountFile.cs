using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>Reads and writes the JSON files of accounts and sessions.</summary>
internal static class AccountFile
{
    /// <summary>A file with a missing field counts as damaged.</summary>
    private static readonly JsonSerializerOptions Complete = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>Null if the file is missing or unreadable.</summary>
    public static T? Read<T>(string path) where T : class
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Complete) : null;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error("A file of the accounts cannot be read", error);
            return null;
        }
    }

    public static bool Write<T>(string path, T content) => CloudStorage.Write(path, JsonSerializer.SerializeToUtf8Bytes(content));
}
