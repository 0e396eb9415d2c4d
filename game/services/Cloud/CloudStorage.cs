namespace Kestrune.Manager;

/// <summary>File operations in the local cloud folder. Like a server, they report failure instead of throwing.</summary>
internal static class CloudStorage
{
    /// <summary>Other users of the machine cannot read the file.</summary>
    public static bool Write(string path, byte[] bytes)
    {
        try
        {
            AtomicFile.Write(path, bytes, UnixFileMode.UserRead | UnixFileMode.UserWrite);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The cloud has not taken a file", error);
            return false;
        }
    }

    public static bool Delete(string path)
    {
        try
        {
            // A temporary file left by an interrupted write holds the same data, so it is deleted too.
            foreach (var file in new[] { path, path + AtomicFile.TemporarySuffix }.Where(File.Exists))
                BusyFile.Retry(() => File.Delete(file), BusyFile.Patience);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The cloud has not deleted a file", error);
            return false;
        }
    }

    public static void DeleteFolderIfEmpty(string folder)
    {
        try
        {
            if (Directory.Exists(folder) && !Directory.EnumerateFileSystemEntries(folder).Any())
                Directory.Delete(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cloud has not deleted an empty folder: {error.Message}");
        }
    }
}
