namespace Kestrune.Manager;

/// <summary>Atomic file replacement: writes a temporary file, flushes it to disk and renames it over the old one.</summary>
public static class AtomicFile
{
    public const string TemporarySuffix = ".tmp";

    /// <param name="patience">How long to wait for another program that holds the file; by default <see cref="BusyFile.Patience"/>.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, UnixFileMode? access = null, TimeSpan? patience = null)
    {
        WriteTemporary(path, content, access, patience);
        BusyFile.Retry(() => File.Move(path + TemporarySuffix, path, overwrite: true), patience ?? BusyFile.Patience);
    }

    /// <summary>The first half of <see cref="Write"/>: the file itself stays as it is.</summary>
    public static void WriteTemporary(string path, ReadOnlySpan<byte> content, UnixFileMode? access = null, TimeSpan? patience = null)
    {
        var folder = Path.GetDirectoryName(path)!;
        if (!Directory.Exists(folder))
            PrivateFolder.Create(folder);

        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (access is { } mode && !OperatingSystem.IsWindows())
            options.UnixCreateMode = mode;

        FileStream? opened = null;
        BusyFile.Retry(() => opened = new(path + TemporarySuffix, options), patience ?? BusyFile.Patience);
        using var file = opened!;
        file.Write(content);
        // Without this a power cut can leave an empty file under the right name.
        file.Flush(flushToDisk: true);
    }
}
