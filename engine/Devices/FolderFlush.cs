using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Kestrune.Engine;

/// <summary>
/// Writes a folder's list of files to the disk. Flushing a file saves only its content: without this, a power cut can undo the files that were
/// created, renamed or deleted in the last seconds.
/// </summary>
public static partial class FolderFlush
{
    private const int ReadOnly = 0;

    /// <summary>Does nothing where the system cannot do it: on Windows, and on some file systems. The files are written all the same.</summary>
    public static void FlushToDisk(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;

        using var handle = Open(folder, ReadOnly);
        if (handle.IsInvalid)
            return;

        try
        {
            RandomAccess.FlushToDisk(handle);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Refused by this file system.
        }
    }

    // .NET itself opens only files.
    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial SafeFileHandle Open(string path, int flags);
}
