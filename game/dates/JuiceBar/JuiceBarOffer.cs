using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>Which pair the juice bar offers to this player, and how well the player knows each of the two.</summary>
public sealed class JuiceBarOffer(MultipleDatesAsset datesAsset, ProgressManager progressManager, GameDataManager gameDataManager)
{
    private const int Women = 0;
    private const int Men = 1;

    /// <summary>The pair that the player can meet. A player who can meet both is offered the women if male, otherwise the men.</summary>
    public MultipleDatesData? Entry => datesAsset.DatesData.DatesData.ElementAtOrDefault(progressManager.PlayerProgressData.PreferMatchGender switch
    {
        Genders.Female => Women,
        Genders.Male => Men,
        _ => progressManager.PlayerGender == Genders.Male ? Women : Men,
    });

    /// <summary>The invitation comes from the offered pair. Matches with the other pair, which some players can meet too, do not open the bar.</summary>
    public bool IsUnlocked =>
        progressManager.IsBarUnlocked() && FindPair() is var (left, right) && progressManager.IsMatched(left) && progressManager.IsMatched(right);

    /// <summary>Null when the offer does not name two known characters.</summary>
    public (ProfileData Left, ProfileData Right)? FindPair() =>
        Entry?.PersonsBundleId.Select(FindPartner).ToList() is [{ } left, { } right, ..] ? (left, right) : null;

    /// <summary>
    /// The partner's card with its <see cref="ProfileData.Level"/> filled in. A character has a book for each audience;
    /// the one that the player has read further counts. Null for an unknown character.
    /// </summary>
    private ProfileData? FindPartner(string bookId)
    {
        var cards = new[] { bookId, bookId + BookCompiler.OtherAudienceSuffix }.Select(gameDataManager.GetProfileDataWithBundleId).OfType<ProfileData>().ToList();
        foreach (var card in cards)
            card.Level = progressManager.IsMatched(card) ? progressManager.GetBooksProgressLevel(card) : 0;
        return cards.MaxBy(card => (card.Level, progressManager.IsMatched(card)));
    }
}
