namespace Kestrune.Data;

/// <summary>One character as the content describes it. Shared by everybody: never a copy.</summary>
public sealed class ProfileData
{
    /// <summary>Unique, and the key of the shown name.</summary>
    public string ProfileName { get; set; } = "";

    /// <summary>Empty for a character without a story.</summary>
    public string BundleId { get; set; } = "";

    public string ProfilePic { get; set; } = "";

    public string ChatPic { get; set; } = "";
}
