using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>Which pairs the juice bar offers to this player, and how well the player knows each of the two.</summary>
public sealed class JuiceBarOffer(MultipleDatesAsset datesAsset, ProgressManager progressManager, GameDataManager gameDataManager)
{
    private const int Women = 0;
    private const int Men = 1;

    /// <summary>The pair to name first: the one of which the player has met more. Null when the player can meet no pair.</summary>
    public MultipleDatesData? Entry => Suiting().MaxBy(CountMatched);

    /// <summary>The pairs that the player has met, and can date.</summary>
    public List<MultipleDatesData> OpenEntries =>
        progressManager.IsBarUnlocked() ? [.. Suiting().Where(entry => CountMatched(entry) == entry.PersonsBundleId.Count)] : [];

    /// <summary>The invitation comes from a whole pair. Matches with one of each do not open the bar.</summary>
    public bool IsUnlocked => OpenEntries.Count > 0;

    public MultipleDatesData? FindEntry(string bookId) => datesAsset.DatesData.DatesData.Find(entry => entry.BookId == bookId);

    /// <inheritdoc cref="FindPair(MultipleDatesData)"/>
    public (ProfileData Left, ProfileData Right)? FindPair() => Entry is { } entry ? FindPair(entry) : null;

    /// <summary>Null when the offer does not name two known characters.</summary>
    public (ProfileData Left, ProfileData Right)? FindPair(MultipleDatesData entry) =>
        entry.PersonsBundleId.Select(FindPartner).ToList() is [{ } left, { } right, ..] ? (left, right) : null;

    /// <summary>A player who can meet both is offered the women first if male or if the answer was "everybody", otherwise the men.</summary>
    private IEnumerable<MultipleDatesData> Suiting()
    {
        var player = progressManager.PlayerProgressData;
        var first = player.PreferMatchGender switch
        {
            Genders.Female => Women,
            Genders.Male => Men,
            _ => player.Gender == Genders.Male ? Women : Men,
        };
        int[] pairs = StoryPool.IsOpenToBoth(player) ? [first, Women + Men - first] : [first];
        return pairs.Select(datesAsset.DatesData.DatesData.ElementAtOrDefault).OfType<MultipleDatesData>();
    }

    private int CountMatched(MultipleDatesData entry) => entry.PersonsBundleId.Count(id => FindPartner(id) is { } partner && progressManager.IsMatched(partner));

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
