namespace Kestrune.Manager;

/// <summary>
/// Keeps the player's folders from other users of the computer. On Windows they are in the user's profile, which nobody else can open.
/// </summary>
public static class PrivateFolder
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Makes the folder if there is none, and closes one that others can open.</summary>
    public static void Create(string path)
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(path);
            return;
        }

        var mode = Directory.CreateDirectory(path, Owner).UnixFileMode;

        // A sticky folder is meant for everybody, such as /tmp.
        if ((mode & ~Owner) == 0 || mode.HasFlag(UnixFileMode.StickyBit))
            return;

        try
        {
            File.SetUnixFileMode(path, mode & Owner);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // It belongs to somebody else, or the file system knows no modes.
        }
    }
}
