namespace Kestrune.Data.Enums;

/// <summary>Where the current deck of characters comes from.</summary>
public enum MatchProfilePackType
{
    /// <summary>The timed deck.</summary>
    normal_pack = 0,

    /// <summary>The first session's deck.</summary>
    tutorial_pack = 1,

    /// <summary>One more card, for an ad or coins.</summary>
    paid_pack = 2,

    /// <summary>A whole deck, for coins.</summary>
    paid_pack_multiple = 3,
}
