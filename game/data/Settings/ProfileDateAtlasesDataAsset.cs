namespace Kestrune.Data.Settings;

/// <summary>Which date pictures belong to whom.</summary>
public sealed class ProfileDateAtlasesDataAsset
{
    public List<ProfileDateAtlasesData> ProfileDateAtlases { get; set; } = [];
}

public sealed class ProfileDateAtlasesData
{
    public ProfileData ProfileData { get; set; } = new();

    /// <summary>Addresses.</summary>
    public List<string> DateAtlases { get; set; } = [];
}
