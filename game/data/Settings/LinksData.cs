namespace Kestrune.Data.Settings;

/// <summary>Addresses of pages outside the game.</summary>
public sealed class LinksData
{
    public string PolicyLink { get; set; } = "";

    public string TermsLink { get; set; } = "";

    public string SubInfoLink { get; set; } = "";

    public string AppstoreLink { get; set; } = "";

    public string GooglePlayLink { get; set; } = "";

    public string TiktokLink { get; set; } = "";

    public string InstagramLink { get; set; } = "";

    public string FacebookLink { get; set; } = "";
}
