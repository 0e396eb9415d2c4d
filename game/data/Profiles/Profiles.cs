namespace Kestrune.Data;

/// <summary>The authored list of characters.</summary>
public sealed class Profiles
{
    public string Type { get; set; } = "";

    public List<ProfileData> ProfilesList { get; set; } = [];
}
