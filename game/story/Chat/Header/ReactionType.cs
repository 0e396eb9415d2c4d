namespace Kestrune.Data.Enums;

public enum ReactionType
{
    PositiveReaction = 0,
    NegativeReaction = 1,

    /// <summary>The choice that comes now matters.</summary>
    StimulateReaction = 2,
}
