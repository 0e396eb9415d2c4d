/*
 * Holds addresses that stay empty until the settings supply them, and derives from three of them
 * whether a social link exists.
 */
namespace Kestrune.Data.Settings;

/// <summary>Addresses for <see cref="LinkOpener"/>. The button of an empty one is hidden.</summary>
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

    /// <summary>
    /// One non-empty address is enough; concatenation treats null as empty text.
    /// </summary>
    public bool HasSocialLinks => (TiktokLink + InstagramLink + FacebookLink).Length > 0;
}
