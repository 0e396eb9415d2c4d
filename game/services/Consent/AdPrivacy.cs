namespace Kestrune.Data;

/// <summary>What those who deliver adverts and offers have to know before they pick any.</summary>
/// <param name="IsSubjectToGdpr">The player lives where the law asks for an answer.</param>
/// <param name="IsPersonalized">They may be picked by what is known of the player.</param>
/// <param name="IsForChildren">Made for children, or shown to somebody too young to agree.</param>
public sealed record AdPrivacy(bool IsSubjectToGdpr, bool IsPersonalized, bool IsForChildren = false)
{
    /// <summary>Holds until they are told otherwise.</summary>
    public static readonly AdPrivacy Strictest = new(IsSubjectToGdpr: true, IsPersonalized: false);
}
