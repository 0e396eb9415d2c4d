namespace Kestrune.Data;

public sealed partial class BookProgressData
{
    private const string ChapterPhotoPrefix = "index_";

    /// <summary>The kinds of gift that buy the book's gift photos, in the book's order.</summary>
    public List<PhotoGiftsType> GetUsedPhotoGiftsType() =>
        Book is null ? [] : [.. Book.BookGiftPhotos.Select(photo => photo.PhotoGiftsType)];

    /// <summary>Adds the book's gift photos that the record does not know yet, blurred.</summary>
    public void CheckGiftsPhoto()
    {
        if (Book is null)
            return;

        AddMissing(GiftsPhotos, Book.BookGiftPhotos);
        AddMissing(GiftsEventPhotos, Book.BookGiftEventPhotos);
    }

    /// <summary>Syncs the stored photos with the book: updates their prices, and removes unpaid photos that the book no longer has.</summary>
    public void UpdatePhotosPrice()
    {
        if (Book is null)
            return;

        var profilePicture = Book.ProfileData?.ProfilePic;
        foreach (var (id, photo) in UnlockedPhotos.ToArray())
        {
            if (Book.BookPhotos.Find(other => other.PhotoId == id) is { } current)
                photo.Price = current.Price;
            else if (id != profilePicture && photo is { IsProfilePhoto: false, IsPurchased: false })
                UnlockedPhotos.Remove(id);
        }

        CheckGiftsPhoto();
        TakePrices(GiftsPhotos, Book.BookGiftPhotos);
        TakePrices(GiftsEventPhotos, Book.BookGiftEventPhotos);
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

    private static string ChapterPhotoKey(int chapterIndex, string placement) => ChapterPhotoPrefix + placement + chapterIndex;

    private static void AddMissing(Dictionary<string, GiftsPhoto> stored, List<GiftsPhoto> photos)
    {
        foreach (var photo in photos)
        {
            if (stored.ContainsKey(photo.PhotoId))
                continue;

            // Clone it: the book's photo outlives this record and must not hold purchase state.
            var copy = (GiftsPhoto)photo.Clone();
            copy.IsBlurred = true;
            stored[photo.PhotoId] = copy;
        }
    }

    private static void TakePrices(Dictionary<string, GiftsPhoto> stored, List<GiftsPhoto> photos)
    {
        foreach (var photo in photos)
        {
            if (stored.TryGetValue(photo.PhotoId, out var known))
                known.Price = photo.Price;
        }
    }
}
