namespace Kestrune.Controllers.Popups;

/// <summary>What a match pays.</summary>
internal sealed record MatchRewards(ProfileData Profile)
{
    /// <summary>The matched character's tickets, between those of two other characters.</summary>
    public IReadOnlyList<CurrencyPrice> Tickets { get; init; } = [];

    /// <summary>Paid when the chat is opened for the first time.</summary>
    public IReadOnlyList<CurrencyPrice> PhotoGifts { get; init; } = [];

    public int Experience { get; init; }
}
