namespace Kestrune.Manager;

/// <summary>What the player has agreed to.</summary>
public sealed class QuendraDidomi
{
    public bool IsConsentRequired => false;

    public bool HasAcceptedAgreement => false;

    /// <summary>The game may tell how it is played.</summary>
    public bool AllowsReports => PreferencesManager.GdprAccepted && (!IsConsentRequired || HasAcceptedAgreement);
}
