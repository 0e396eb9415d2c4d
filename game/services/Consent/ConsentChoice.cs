namespace Kestrune.Data;

/// <summary>The player's answer to the consent notice.</summary>
/// <param name="Reports">Analytics events may be sent.</param>
/// <param name="Advertising">Rewarded videos and the offerwall may be shown.</param>
/// <param name="PersonalizedAdvertising">Adverts may be personalised.</param>
public sealed record ConsentChoice(bool Reports, bool Advertising, bool PersonalizedAdvertising)
{
    public static readonly ConsentChoice All = new(true, true, true);
    public static readonly ConsentChoice None = new(false, false, false);
}
