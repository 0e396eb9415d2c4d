namespace Kestrune.Manager;

/// <summary>Atomic file replacement: writes a temporary file, flushes it to disk and renames it over the old one.</summary>
public static class AtomicFile
{
    public const string TemporarySuffix = ".tmp";

    public static void Write(string path, ReadOnlySpan<byte> content, UnixFileMode? access = null)
    {
        WriteTemporary(path, content, access);
        File.Move(path + TemporarySuffix, path, overwrite: true);
    }

    /// <summary>The first half of <see cref="Write"/>: the file itself stays as it is.</summary>
    public static void WriteTemporary(string path, ReadOnlySpan<byte> content, UnixFileMode? access = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = path + TemporarySuffix;
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (access is { } mode && !OperatingSystem.IsWindows())
            options.UnixCreateMode = mode;

        using var file = new FileStream(temporary, options);
        file.Write(content);
        // Without this a power cut can leave an empty file under the right name.
        file.Flush(flushToDisk: true);
    }
}
