namespace Kestrune.Data.Enums;

public enum ReactionType
{
    PositiveReaction = 0,
    NegativeReaction = 1,

    /// <summary>Announces a special choice.</summary>
    StimulateReaction = 2,
}
