namespace Kestrune.Data;

/// <summary>The consent flags for the ad network and the offerwall.</summary>
/// <param name="IsSubjectToGdpr">Consent is required in the player's country.</param>
/// <param name="IsPersonalized">Adverts may be personalised.</param>
/// <param name="IsForChildren">The app is child-directed, or the player is below the age of consent.</param>
public sealed record AdPrivacy(bool IsSubjectToGdpr, bool IsPersonalized, bool IsForChildren = false)
{
    /// <summary>The default until the consent status is known.</summary>
    public static readonly AdPrivacy Strictest = new(IsSubjectToGdpr: true, IsPersonalized: false);
}
