namespace Kestrune.Manager;

/// <summary>A save exists but cannot be read now. That says nothing about its content, so nothing may be written over it.</summary>
public sealed class SaveUnreadableException(string message, Exception cause) : Exception(message, cause)
{
    /// <summary>Null only when the file does not exist.</summary>
    public static byte[]? ReadOrThrow(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new SaveUnreadableException(error.Message, error);
        }
    }
}
