namespace Kestrune.Manager;

/// <summary>Photo gifts, held for each kind, and how far a character's gift gallery is.</summary>
public sealed partial class ProgressManager
{
    public int GetPhotoGiftsCount(PhotoGiftsType kind) => GetPhotoGiftsData(kind).Count;

    public PhotoGiftsData GetPhotoGiftsData(PhotoGiftsType kind)
    {
        if (_playerProgressData.PhotoGifts.Find(gifts => gifts.TypeGifts == kind) is not { } gifts)
            _playerProgressData.PhotoGifts.Add(gifts = new PhotoGiftsData(kind, 0));
        return gifts;
    }

    public bool CanSpendPhotoGifts(PhotoGiftsType kind, int count) => GetPhotoGiftsCount(kind) >= count;

    public bool CanSpendEventPhotoGifts(PhotoGiftsType kind) => _playerProgressData.EventPoints >= GetEventPriceGiftPhoto(kind);

    public bool IsOpenGifts(ProfileData profile) =>
        LoadOrCreateBookProgress(profile).UnlockedOrCurrentChapterIndex >= _gameDataManager.ProfilesBalanceData.GiftsOpen;

    public bool IsOpenGiftsEventGallery(ProfileData profile) => LoadOrCreateBookProgress(profile).IsOpenGiftsEventGallery;

    /// <summary>
    /// The number of revealed gift photos, plus one for the gallery's final date or totem. That step is not counted until the gift button has
    /// animated it.
    /// </summary>
    public int CountCompletedGiftsPhoto(ProfileData profile)
    {
        var book = LoadOrCreateBookProgress(profile);
        return CountCompleted(book.GiftsPhotos, !IsShowFullProgressGifts && (book.CountArDateCompleted > 0 || book.IsGetUpdateTotem));
    }

    public int CountCompletedGiftsEventPhoto(ProfileData profile)
    {
        var book = LoadOrCreateBookProgress(profile);
        return CountCompleted(book.GiftsEventPhotos, !IsShowFullProgressGiftsEvent && (book.CountArDateCompleted > 0 || book.IsGetUpdateTotemEvent));
    }

    private static int CountCompleted(Dictionary<string, GiftsPhoto> photos, bool isFinaleReached) =>
        photos.Values.Count(photo => photo.IsPurchased) + (isFinaleReached ? 1 : 0);

    private int AddPhotoGifts(string kindName, int amount) => ChangePhotoGifts(GetPhotoGiftsData(GiftKind(kindName)), amount);

    private int SpendPhotoGifts(string kindName, int amount)
    {
        var kind = GiftKind(kindName);
        var gifts = _playerProgressData.PhotoGifts.Find(gifts => gifts.TypeGifts == kind);
        return gifts is null || gifts.Count < 0 ? 0 : ChangePhotoGifts(gifts, -amount);
    }

    private int ChangePhotoGifts(PhotoGiftsData gifts, int amount)
    {
        gifts.Count = AddCapped(gifts.Count, amount);
        OnCurrencyValueChangedEvent(Currency.PhotoGifts, gifts.Count);
        return gifts.Count;
    }

    private static PhotoGiftsType GiftKind(string name) => Enum.Parse<PhotoGiftsType>(name);

    private static bool IsGiftKind(string name)
    {
        if (Enum.TryParse<PhotoGiftsType>(name, out var kind) && Enum.IsDefined(kind))
            return true;

        Log.Error(string.IsNullOrEmpty(name) ? "Error no tickets id data" : $"There is no photo gift '{name}'");
        return false;
    }
}
