using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>
/// Loads the content's books: all character cards at once, and a story when it is opened. Each book has two ids, one for each audience. Juice-bar
/// books are loaded by id like the others, but have no card.
/// </summary>
public sealed class BookLibrary
{
    /// <summary>Whether chats lead into dates. If false, every [date] is left out.</summary>
    private const bool PlaysDates = true;

    /// <summary>Whether characters offer their room date. If false, every [room] is left out, and no card has one.</summary>
    private const bool PlaysRoomDates = true;

    private readonly string _folder;
    private readonly BookCompiler _compiler = new(playsDates: PlaysDates, playsRoomDates: PlaysRoomDates);
    private readonly Lazy<Dictionary<string, CharacterCard>> _cards;

    public BookLibrary(GameEnvironment environment)
    {
        _folder = Path.Combine(environment.ContentFolder, "books");
        _cards = new(ReadCards);
    }

    /// <summary>By book id; a character's two books are adjacent.</summary>
    public IReadOnlyDictionary<string, CharacterCard> Cards => _cards.Value;

    /// <summary>Compiles the book; null if the id is unknown or the book has errors. Takes a few milliseconds and can run on any thread.</summary>
    public BooksCollectionAsset? Load(string bookId)
    {
        if (!bookId.StartsWith(BookCompiler.IdPrefix, StringComparison.Ordinal) || !BookSource.Names(_folder).Contains(Name(bookId)))
            return null;

        var otherAudience = bookId.EndsWith(BookCompiler.OtherAudienceSuffix, StringComparison.Ordinal);
        var compiled = _compiler.Compile(BookSource.Load(_folder, Name(bookId)), otherAudience);
        if (compiled.Asset is null)
        {
            Log.Error($"{bookId} cannot be read: {compiled.Mistakes.First(mistake => !mistake.IsWarning)}");
            return null;
        }

        // Reuse the card's profile: the game has one shared instance for each character.
        if (Cards.TryGetValue(bookId, out var card))
            compiled.Asset.Book.ProfileData = card.Profile;
        return compiled.Asset;
    }

    private static string Name(string bookId) =>
        bookId.Replace(BookCompiler.IdPrefix, "", StringComparison.Ordinal).Replace(BookCompiler.OtherAudienceSuffix, "", StringComparison.Ordinal);

    private Dictionary<string, CharacterCard> ReadCards()
    {
        var cards = new Dictionary<string, CharacterCard>();
        foreach (var name in BookSource.Names(_folder))
        {
            try
            {
                foreach (var card in _compiler.ReadCards(BookSource.Load(_folder, name)))
                    cards.TryAdd(card.Profile.BundleId, card);
            }
            catch (Exception error)
            {
                // The character is skipped. `./books` reports the details.
                Log.Error($"The book {name} introduces nobody", error);
            }
        }

        return cards;
    }
}
