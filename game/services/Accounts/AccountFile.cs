using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>Reads and writes the JSON files of accounts and sessions.</summary>
internal static class AccountFile
{
    /// <summary>A file with a missing field counts as damaged.</summary>
    private static readonly JsonSerializerOptions Complete = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>Null if the file is missing or unreadable. Call it on the <see cref="CloudWorker"/>.</summary>
    public static T? Read<T>(string path) where T : class
    {
        try
        {
            byte[]? bytes = null;
            BusyFile.Retry(() => bytes = SaveUnreadableException.ReadOrThrow(path), BusyFile.Patience);
            return Parse<T>(bytes);
        }
        catch (SaveUnreadableException error)
        {
            Log.Error("A file of the accounts cannot be read", error);
            return null;
        }
    }

    /// <summary>Null if the content is missing or damaged.</summary>
    public static T? Parse<T>(byte[]? content) where T : class
    {
        try
        {
            return content is null ? null : JsonSerializer.Deserialize<T>(content, Complete);
        }
        catch (JsonException error)
        {
            Log.Error("A file of the accounts cannot be read", error);
            return null;
        }
    }

    public static bool Write<T>(string path, T content) => CloudStorage.Write(path, JsonSerializer.SerializeToUtf8Bytes(content));
}
