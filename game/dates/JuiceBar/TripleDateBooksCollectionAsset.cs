namespace Kestrune.AuthoredAssets;

/// <summary>A juice-bar book as content. Only these are handed out by <see cref="AssetBundleManager.GetDateBook"/>.</summary>
public sealed class TripleDateBooksCollectionAsset : BooksCollectionAsset;
