namespace Kestrune.Data.Settings;

/// <summary>Which pictures are downloaded instead of installed, and how the stand-in server behaves.</summary>
public sealed class DownloadSettings
{
    /// <summary>Folders of pictures.</summary>
    public List<string> RemoteFolders { get; set; } = [];

    public int BytesPerSecond { get; set; } = 2_000_000;

    /// <summary>Every download fails.</summary>
    public bool Fails { get; set; }
}
