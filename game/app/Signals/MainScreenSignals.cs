/*
 * Declares signals for matches, profile details and the player's choices, with no logic of their
 * own. The sender fills the settable properties before firing, and a receiver has to allow for
 * null, because the compiler does not require a profile or callback to be set. As records, two
 * signals of one type with the same values compare equal.
 */
namespace Kestrune.Signals;

public sealed record ShowMatchPopupSignal
{
    public ProfileData? ProfileData { get; set; }
}

public sealed record MatchFinishedSignal;

/// <summary>A match was made without a spin.</summary>
public sealed record PaidProfileLikeSignal
{
    public ProfileData? ProfileData { get; set; }
}

public sealed record SelectMatchSignal
{
    /// <summary>
    /// False unless the sender sets it.
    /// </summary>
    public bool SelectLike { get; set; }
    public ProfileData? ProfileData { get; set; }
}

public sealed record ShowExtendedMatchProfileInfoPopupSignal
{
    public ProfileData? ProfileData { get; set; }

    /// <summary>Where it was opened from.</summary>
    public GameScenes GameScene { get; set; }
}

public sealed record ShowRemoveChatPopupSignal
{
    public ProfileData? ProfileData { get; set; }
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowHowItWorksPopupSignal;

public sealed record ShowSelectNamePopupSignal;

public sealed record ShowSelectGenderPopupSignal;

public sealed record ShowSelectAvatarPopupSignal;

public sealed record ShowSelectInterestPopupSignal;

public sealed record ShowSelectLanguagePopupSignal;

public sealed record ShowSelectSocialNetworksPopupSignal;

public sealed record ShowRateUsPopupSignal;
