namespace Kestrune.Data;

/// <summary>
/// What the player has had already of a reward in a story. It is saved until the rest is collected: whoever is thrown out
/// in between gets the rest on coming back, and nothing twice.
/// </summary>
public sealed class StoryRewardState
{
    /// <summary>The place in the story.</summary>
    public string? Uid { get; set; }

    public bool AreTicketsGiven { get; set; }

    /// <summary>A video was watched for it.</summary>
    public bool IsDoubled { get; set; }
}
