using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>A book as one audience reads it.</summary>
/// <param name="Asset">The story with its texts; none when the book has mistakes.</param>
/// <param name="CardTexts">The words of the character's card: by language code, then by the keys that the card names.</param>
/// <param name="Mistakes">What its authors should mend.</param>
public sealed record CompiledBook(
    BooksCollectionAsset? Asset,
    IReadOnlyDictionary<string, Dictionary<string, string>> CardTexts,
    IReadOnlyList<BookMistake> Mistakes);
