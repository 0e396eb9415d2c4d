using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>A book as one audience reads it.</summary>
/// <param name="Asset">The story with its texts; none when the book has mistakes.</param>
/// <param name="Mistakes">What its authors should mend.</param>
public sealed record CompiledBook(BooksCollectionAsset? Asset, IReadOnlyList<BookMistake> Mistakes);
