using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>
/// The books of the content, as the game takes them: the cards of all characters at once, a story when it is opened.
/// Every book is there twice, once for each audience. Juice-bar books are loaded by id like the others, but have no card.
/// </summary>
public sealed class BookLibrary
{
    /// <summary>Whether chats lead into dates. Without it every [date] is left out.</summary>
    private const bool PlaysDates = true;

    /// <summary>Whether characters offer their room date. Without it every [room] is left out, and no card has one.</summary>
    private const bool PlaysRoomDates = true;

    private readonly string _folder;
    private readonly BookCompiler _compiler = new(playsDates: PlaysDates, playsRoomDates: PlaysRoomDates);
    private readonly Lazy<Dictionary<string, CharacterCard>> _cards;

    public BookLibrary(GameEnvironment environment)
    {
        _folder = Path.Combine(environment.ContentFolder, "books");
        _cards = new(ReadCards);
    }

    /// <summary>By book id; both books of a character follow each other.</summary>
    public IReadOnlyDictionary<string, CharacterCard> Cards => _cards.Value;

    /// <summary>
    /// The book, or none when there is none of that id or its authors have left mistakes in it.
    /// It takes a few milliseconds and can be done on any thread.
    /// </summary>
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

        // The whole game shares one record of each character.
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
                // One character less. The checks for authors say what is wrong.
                Log.Error($"The book {name} introduces nobody", error);
            }
        }

        return cards;
    }
}
