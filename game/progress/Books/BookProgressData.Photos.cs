namespace Kestrune.Data;

public sealed partial class BookProgressData
{
    private const string ChapterPhotoPrefix = "index_";

    /// <summary>The kinds of gift that buy the book's gift photos, in the book's order.</summary>
    public List<PhotoGiftsType> GetUsedPhotoGiftsType() =>
        Book is null ? [] : [.. Book.BookGiftPhotos.Select(photo => photo.PhotoGiftsType)];

    /// <summary>
    /// Takes over the book's gift photos. The record only adds which of them are bought, so that a new version of the book can change,
    /// add, move and replace photos.
    /// </summary>
    public void CheckGiftsPhoto()
    {
        if (Book is null)
            return;

        TakeGiftPhotos(GiftsPhotos, Book.BookGiftPhotos);
        TakeGiftPhotos(GiftsEventPhotos, Book.BookGiftEventPhotos);
    }

    /// <summary>
    /// Syncs the stored photos with the book: takes over its prices and places. A photo that it no longer has is removed, or, when it was bought,
    /// exchanged for the one that has replaced it.
    /// </summary>
    public void UpdatePhotosPrice()
    {
        if (Book is null)
            return;

        foreach (var (id, photo) in UnlockedPhotos.ToArray())
        {
            if (Book.BookPhotos.Find(other => other.PhotoId == id) is { } current)
                UnlockedPhotos[id] = WithPurchaseOf(current, photo);
            else if (photo.IsProfilePhoto || id == Book.ProfileData?.ProfilePic || IsAheadOfBook)
                continue;
            else if (!photo.IsPurchased)
                UnlockedPhotos.Remove(id);
            else if (Book.BookPhotos.Find(other => other.Order == photo.Order && !UnlockedPhotos.ContainsKey(other.PhotoId)) is { } successor)
                Exchange(photo, successor);
        }

        CheckGiftsPhoto();
    }

    public void AddPurchaseChapterPhoto(int chapterIndex, string photoId, string placement) =>
        PurchasedChapterPhotos[ChapterPhotoKey(chapterIndex, placement)] = photoId;

    public bool CheckChapterPhotoKeyExist(int chapterIndex, string placement) =>
        PurchasedChapterPhotos.ContainsKey(ChapterPhotoKey(chapterIndex, placement));

    /// <summary>The photo bought for that chapter's end, else the first hot photo still to buy.</summary>
    public Photo? GetLockedHotPhoto(int chapterIndex, string placement)
    {
        if (PurchasedChapterPhotos.TryGetValue(ChapterPhotoKey(chapterIndex, placement), out var id))
            return UnlockedPhotos.GetValueOrDefault(id);

        return UnlockedPhotos.Values.FirstOrDefault(photo => photo is { IsExtraPhoto: true, IsPurchased: false });
    }

    private void Exchange(Photo dropped, Photo successor)
    {
        UnlockedPhotos.Remove(dropped.PhotoId);
        UnlockedPhotos[successor.PhotoId] = WithPurchaseOf(successor, dropped);
        foreach (var (place, _) in PurchasedChapterPhotos.Where(bought => bought.Value == dropped.PhotoId).ToArray())
            PurchasedChapterPhotos[place] = successor.PhotoId;
    }

    private static string ChapterPhotoKey(int chapterIndex, string placement) => ChapterPhotoPrefix + placement + chapterIndex;

    private static void TakeGiftPhotos(Dictionary<string, GiftsPhoto> stored, List<GiftsPhoto> photos)
    {
        foreach (var photo in photos)
            stored[photo.PhotoId] = WithPurchaseOf(photo, stored.GetValueOrDefault(photo.PhotoId));

        foreach (var dropped in stored.Values.ExceptBy(photos.Select(static photo => photo.PhotoId), static photo => photo.PhotoId).ToList())
        {
            // What was paid for a photo counts for the one that has replaced it.
            if (dropped.IsPurchased)
            {
                // An older version of the book may have no gallery yet. The purchase then waits for the newer one.
                if (photos.Where(photo => !stored[photo.PhotoId].IsPurchased).MinBy(photo => Math.Abs(photo.Order - dropped.Order)) is not { } successor)
                    continue;

                stored[successor.PhotoId] = WithPurchaseOf(successor, dropped);
            }

            stored.Remove(dropped.PhotoId);
        }
    }

    /// <summary>A copy, because the book's photo outlives this record and must not hold purchase state.</summary>
    private static TPhoto WithPurchaseOf<TPhoto>(TPhoto photo, TPhoto? saved) where TPhoto : Photo
    {
        var copy = (TPhoto)photo.Clone();
        copy.IsBlurred = saved?.IsBlurred ?? true;
        if (saved is not null)
            (copy.IsPurchased, copy.PurchaseCurrency, copy.IsFree) = (saved.IsPurchased, saved.PurchaseCurrency, saved.IsFree);
        return copy;
    }

    private static List<GiftsPhoto> ListedIn(List<GiftsPhoto>? photos, Dictionary<string, GiftsPhoto> stored) =>
        photos is null ? [.. stored.Values] : [.. photos.Select(photo => stored.GetValueOrDefault(photo.PhotoId)).OfType<GiftsPhoto>()];
}
