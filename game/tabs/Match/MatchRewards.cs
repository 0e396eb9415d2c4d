namespace Kestrune.Controllers.Popups;

/// <summary>What a match pays.</summary>
internal sealed record MatchRewards(ProfileData Profile)
{
    /// <summary>For the match in the middle, and for two others who might be next.</summary>
    public IReadOnlyList<CurrencyPrice> Tickets { get; init; } = [];

    /// <summary>Given to those who go on to the chat.</summary>
    public IReadOnlyList<CurrencyPrice> PhotoGifts { get; init; } = [];

    public int Experience { get; init; }
}
