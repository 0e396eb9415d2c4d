namespace Kestrune.Manager;

/// <summary>What the player has agreed to.</summary>
public sealed class QuendraDidomi
{
    public bool IsConsentRequired => false;

    public bool HasAcceptedAgreement => false;
}
