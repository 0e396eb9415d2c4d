namespace Kestrune.Data;

public sealed partial class BookProgressData
{
    private const string ChapterPhotoPrefix = "index_";

    /// <summary>The gifts that the book's gift photos are paid with, in the book's order.</summary>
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

    /// <summary>Brings the stored photos in line with the book: prices as it has them now, photos that it dropped gone, unless they were paid for.</summary>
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

            // A copy: the book outlives the record, and must not remember what was bought in it.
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
