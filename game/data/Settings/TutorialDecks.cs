namespace Kestrune.Data.Settings;

/// <summary>The first decks of a new player, and the popularity order of all characters.</summary>
public sealed class TutorialDecks
{
    public List<TutorialDeck> MaleDecks { get; set; } = [];

    public List<TutorialDeck> FemaleDecks { get; set; } = [];

    /// <summary>Book ids.</summary>
    public List<string> MalePopularityUidList { get; set; } = [];

    public List<string> FemalePopularityUidList { get; set; } = [];

    public List<string> GetPopularityUidList(string playerGender) =>
        playerGender == "f" ? FemalePopularityUidList : MalePopularityUidList;

    public List<TutorialDeck> GetTutorialDecks(string playerGender) =>
        playerGender == "f" ? FemaleDecks : MaleDecks;

    /// <summary>Copies each gender's first deck into its popularity list. A deck without named characters leaves the list unchanged.</summary>
    public void Convert()
    {
        MalePopularityUidList = BookIds(MaleDecks) ?? MalePopularityUidList;
        FemalePopularityUidList = BookIds(FemaleDecks) ?? FemalePopularityUidList;
    }

    private static List<string>? BookIds(List<TutorialDeck> decks) => decks is [{ Deck: { Count: > 0 } deck }, ..]
        ? [.. deck.Select(static profile => profile.GetEnumMemberValue()).OfType<string>()]
        : null;
}

public sealed class TutorialDeck
{
    /// <summary>The characters by popularity, most popular first. See <see cref="TutorialDecks.Convert"/>.</summary>
    public List<ProfileType> Deck { get; set; } = [];

    /// <summary>The slots of the deck, in the order they are dealt.</summary>
    public List<ProfileTypeWithAffinity> DeckWithAffinity { get; set; } = [];

    public ProfileType LastProfile { get; set; }

    public bool IsShuffle { get; set; }
}

/// <summary>A slot of a deck.</summary>
public sealed class ProfileTypeWithAffinity
{
    /// <summary>The character's plain book, such as "book_nora". Without it, <see cref="ProfileType"/> decides.</summary>
    public string? BookId { get; set; }

    public ProfileType ProfileType { get; set; }

    /// <summary>Offered as a character of the player's own gender.</summary>
    public bool IsLgbt { get; set; }
}
