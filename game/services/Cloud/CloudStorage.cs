namespace Kestrune.Manager;

/// <summary>Changes files of the folder that stands in for the cloud. Like a server, it answers with failure and does not throw.</summary>
internal static class CloudStorage
{
    public static bool Write(string path, byte[] bytes, UnixFileMode? access = null)
    {
        try
        {
            AtomicFile.Write(path, bytes, access);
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
            if (File.Exists(path))
                File.Delete(path);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The cloud has not deleted a file", error);
            return false;
        }
    }
}
