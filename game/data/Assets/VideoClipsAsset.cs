namespace Kestrune.Data.Settings;

/// <summary>The films of the game by address.</summary>
public sealed class VideoClipsAsset
{
    public Dictionary<string, VideoClipData> Clips { get; set; } = [];
}

public sealed class VideoClipData
{
    /// <summary>Addresses, in the order shown.</summary>
    public List<string> Pictures { get; set; } = [];

    public double SecondsPerPicture { get; set; } = 2;
}
