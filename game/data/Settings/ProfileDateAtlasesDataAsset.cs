namespace Kestrune.Data.Settings;

/// <summary>How characters look on a date: the atlases of their figures.</summary>
public sealed class ProfileDateAtlasesDataAsset
{
    public List<ProfileDateAtlasesData> ProfileDateAtlases { get; set; } = [];
}

public sealed class ProfileDateAtlasesData
{
    public ProfileData ProfileData { get; set; } = new();

    /// <summary>By the name of the drawing: "amelie" stands for the pictures amelie_atlas[amelie_body] and so on.</summary>
    public List<string> DateAtlases { get; set; } = [];
}
