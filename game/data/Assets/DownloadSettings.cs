namespace Kestrune.Data.Settings;

/// <summary>Which pictures do not come with the game, and what the server that has them is like today.</summary>
public sealed class DownloadSettings
{
    /// <summary>Folders of pictures.</summary>
    public List<string> RemoteFolders { get; set; } = [];

    public int BytesPerSecond { get; set; } = 2_000_000;

    /// <summary>Every download breaks off.</summary>
    public bool Fails { get; set; }
}
