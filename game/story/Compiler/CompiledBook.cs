using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>The result of compiling a book for one audience.</summary>
/// <param name="Asset">The story with its texts; null if the book has errors.</param>
/// <param name="Mistakes">The errors and warnings.</param>
public sealed record CompiledBook(BooksCollectionAsset? Asset, IReadOnlyList<BookMistake> Mistakes);
