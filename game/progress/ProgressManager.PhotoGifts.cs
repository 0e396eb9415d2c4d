namespace Kestrune.Manager;

/// <summary>Photo gifts, held for each kind, and the gift galleries that they are spent in.</summary>
public sealed partial class ProgressManager
{
    /// <summary>The steps that open a gallery's bonus: its photos, or a date in the room in place of one of them.</summary>
    public const int GiftStepsForBonus = 4;

    private const int FirstGalleryGifts = 20;

    private bool _isShowFullProgressGifts;
    private bool _isShowFullProgressGiftsEvent;

    /// <summary>Whether the gift button still has to animate the step earned on the first AR date. Setting any value clears it.</summary>
    public bool IsShowFullProgressGifts
    {
        get => _isShowFullProgressGifts;
        set => _isShowFullProgressGifts = false;
    }

    public bool IsShowFullProgressGiftsEvent
    {
        get => _isShowFullProgressGiftsEvent;
        set => _isShowFullProgressGiftsEvent = false;
    }

    public int GetPhotoGiftsCount(PhotoGiftsType kind) => GetPhotoGiftsData(kind).Count;

    public PhotoGiftsData GetPhotoGiftsData(PhotoGiftsType kind)
    {
        if (_playerProgressData.PhotoGifts.Find(gifts => gifts.TypeGifts == kind) is not { } gifts)
            _playerProgressData.PhotoGifts.Add(gifts = new PhotoGiftsData(kind, 0));
        return gifts;
    }

    /// <summary>The player's photo gifts, one entry a kind.</summary>
    public List<PhotoGiftsData> GetAllGiftDates() =>
        [.. PhotoGiftKinds.Single.Select(GetPhotoGiftsData)];

    public bool CanSpendPhotoGifts(PhotoGiftsType kind, int count) => GetPhotoGiftsCount(kind) >= count;

    public bool CanSpendEventPhotoGifts(PhotoGiftsType kind) => _playerProgressData.EventPoints >= GetEventPriceGiftPhoto(kind);

    /// <summary>Whether the character has a gift gallery for this player. Some take presents only after the first date in the room.</summary>
    public bool HasGiftGallery(ProfileData profile) => profile.IsGifts
        || (profile.HasGiftsAfterVisit && LoadOrCreateBookProgress(profile) is { CountArDateCompleted: > 0 } or { KeepsEarlierOffers: true });

    public bool IsOpenGifts(ProfileData profile) =>
        LoadOrCreateBookProgress(profile).UnlockedOrCurrentChapterIndex >= _gameDataManager.ProfilesBalanceData.GiftsOpen;

    public bool IsOpenGiftsGallery(ProfileData profile) => LoadOrCreateBookProgress(profile).IsOpenGiftsGallery;

    public bool IsOpenGiftsEventGallery(ProfileData profile) => LoadOrCreateBookProgress(profile).IsOpenGiftsEventGallery;

    /// <summary>Grants starter gifts the first time that the player opens any gift gallery.</summary>
    public void OpenGiftsGallery(ProfileData profile)
    {
        var record = LoadOrCreateBookProgress(profile);

        // The chat of the first gallery may have been removed since. Its record is then in a file only.
        if (_booksProgressDictionary.Values.Concat(_unlistedBooks.Values).Any(WasGalleryOpened) || GetAllSavedBooks().Values.Any(WasGalleryOpened))
            return;

        var kind = record.GetGiftsPhotos.Exists(photo => photo.PhotoGiftsType.HasFlag(PhotoGiftsType.GiftFlow))
            ? PhotoGiftsType.GiftFlow
            : PhotoGiftsType.GiftSweets;
        AddCurrency(Currency.PhotoGifts, FirstGalleryGifts, ResourceTargetPlacement.gifts_gallery_open_reward, kind.ToString());

        static bool WasGalleryOpened(BookProgressData book) => book.IsOpenGiftsGallery || book.IsOpenGiftsEventGallery;
    }

    /// <summary>
    /// The number of revealed gift photos, plus one for the gallery's final date or totem. That step is not counted until the gift button has
    /// animated it.
    /// </summary>
    public int CountCompletedGiftsPhoto(ProfileData profile)
    {
        var book = LoadOrCreateBookProgress(profile);
        var isDated = book.CountArDateCompleted > 0 && !IsTotemGallery(profile, isEvent: false);
        return CountCompleted(book.GetGiftsPhotos, !IsShowFullProgressGifts && (book.IsGetUpdateTotem || isDated));
    }

    public int CountCompletedGiftsEventPhoto(ProfileData profile)
    {
        var book = LoadOrCreateBookProgress(profile);
        return CountCompleted(book.GetGiftsEventPhotos, !IsShowFullProgressGiftsEvent && (book.CountArDateCompleted > 0 || book.IsGetUpdateTotemEvent));
    }

    /// <summary>
    /// Whether the gift gallery ends in an upgrade of the totem, otherwise in the date in the room. Once the totem can't grow any more, or has grown by
    /// this gallery, the date takes its place.
    /// </summary>
    public bool IsTotemGallery(ProfileData profile, bool isEvent)
    {
        if (!isEvent && !profile.IsTotemGallery)
            return false;

        var record = LoadOrCreateBookProgress(profile);
        if (isEvent ? record.IsGetUpdateTotemEvent : record.IsGetUpdateTotem)
            return isEvent || !IsReadyForInvitation(profile, record);

        return !IsTotemFullyGrown || !profile.HasRoomDate;
    }

    public bool IsGiftBonusReached(ProfileData profile, bool isEvent) =>
        (isEvent ? CountCompletedGiftsEventPhoto(profile) : CountCompletedGiftsPhoto(profile)) >= GiftStepsForBonus;

    private bool IsRoomDateGalleryFilled(ProfileData profile) =>
        new[] { false, true }.Any(isEvent => !IsTotemGallery(profile, isEvent) && IsGiftBonusReached(profile, isEvent));

    private static int CountCompleted(List<GiftsPhoto> photos, bool isFinaleReached) =>
        photos.Count(photo => photo.IsPurchased) + (isFinaleReached ? 1 : 0);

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
