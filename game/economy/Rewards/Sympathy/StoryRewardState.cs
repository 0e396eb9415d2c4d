namespace Kestrune.Data;

/// <summary>
/// The parts of a story reward that have been granted. It is saved until the rest is collected, so that an interrupted popup
/// resumes without paying anything twice.
/// </summary>
public sealed class StoryRewardState
{
    /// <summary>The id of the story action that pays the reward.</summary>
    public string? Uid { get; set; }

    public bool AreTicketsGiven { get; set; }

    /// <summary>The doubling video was watched.</summary>
    public bool IsDoubled { get; set; }
}
