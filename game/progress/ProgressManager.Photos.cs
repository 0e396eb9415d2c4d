namespace Kestrune.Manager;

/// <summary>The state and prices of chat and gallery photos. Callers spend the currency themselves.</summary>
public sealed partial class ProgressManager
{
    private static readonly TimeSpan RateUsPause = TimeSpan.FromDays(60);

    /// <summary>How many purchases of photos for gifts are reported one by one.</summary>
    private const int ReportedHotPhotos = 5;

    /// <summary>Called when the story reaches a photo. Returns the instance stored in the open book's record.</summary>
    public Photo PhotoUnlock(Photo photo) =>
        _currentBookProgressData is { } record ? UnlockPhoto(record, _currentBook?.ProfileData ?? CurrentProfile, photo) : photo;

    public void PurchasePhoto(ProfileData profile, Photo photo, PhotoUnlockSourceType source, Currency currency)
    {
        photo.IsPurchased = true;
        photo.PurchaseCurrency = currency;
        photo.CurrencyPrice ??= _gameDataManager.GetCurrencyPrice(photo.Price);

        var record = LoadOrCreateBookProgress(profile);
        record.UnlockedPhotos[photo.PhotoId] = photo;
        AnalyticsManager.PhotoPurchaseEvent(profile, photo, source);

        var isHot = photo.CurrencyPrice.CurrentCurrency == Currency.Gifts;
        var hotPhotos = record.UnlockedPhotos.Values.Count(other =>
            other.IsPurchased && other.CurrencyPrice?.CurrentCurrency == Currency.Gifts);
        if (isHot && hotPhotos <= ReportedHotPhotos)
            AnalyticsManager.PurchaseHotPhotoAf(hotPhotos);

        var trophy = photo.CurrencyPrice.CurrentCurrency == Currency.Coins
            ? Trophy.trophy_unlock_photo_coins
            : Trophy.trophy_unlock_photo_gifts;
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = trophy, TrophyValue = 1 });
        OnPurchasePhotoEvent(photo);
    }

    /// <summary>Marks a hot photo as bought. One bought in the gallery is assigned to the latest chapter that has none yet.</summary>
    public void PurchaseHotPhoto(
        ProfileData profile,
        Photo photo,
        PhotoUnlockSourceType source,
        int? chapterIndex = null,
        string placement = "")
    {
        var record = LoadOrCreateBookProgress(profile);
        if (chapterIndex is { } chapter)
            record.AddPurchaseChapterPhoto(chapter, photo.PhotoId, placement);
        else if (FindPlaceForHotPhoto(record) is var (freeChapter, freePlacement))
            record.AddPurchaseChapterPhoto(freeChapter, photo.PhotoId, freePlacement);

        PurchasePhoto(profile, photo, source, Currency.Gifts);
    }

    public void PurchaseGiftPhoto(ProfileData profile, GiftsPhoto photo, bool isEvent)
    {
        photo.IsPurchased = true;
        var record = LoadOrCreateBookProgress(profile);
        (isEvent ? record.GiftsEventPhotos : record.GiftsPhotos)[photo.PhotoId] = photo;

        if (!isEvent)
            AnalyticsManager.PhotoGiftPurchaseEvent(profile, photo);
        OnPurchasePhotoEvent(photo);
    }

    /// <summary>The player has scratched the photo free.</summary>
    public void RemoveBlurPhoto(ProfileData profile, Photo photo)
    {
        photo.IsBlurred = false;
        photo.CurrencyPrice = _gameDataManager.GetCurrencyPrice(photo.Price);

        var record = LoadOrCreateBookProgress(profile);
        if (photo is not GiftsPhoto gift)
            record.UnlockedPhotos[photo.PhotoId] = photo;
        else if (record.GiftsEventPhotos.ContainsKey(gift.PhotoId))
            record.GiftsEventPhotos[gift.PhotoId] = gift;
        else
            record.GiftsPhotos[gift.PhotoId] = gift;
        OnRemoveBlurPhotoEvent(photo);
    }

    /// <summary>Replaces the photo with the instance stored in the record, if there is one.</summary>
    public void GetPhoto(ProfileData profile, ref Photo photo)
    {
        var record = LoadOrCreateBookProgress(profile);
        if (photo is GiftsPhoto)
        {
            photo = record.GiftsPhotos.GetValueOrDefault(photo.PhotoId)
                ?? record.GiftsEventPhotos.GetValueOrDefault(photo.PhotoId)
                ?? photo;
        }
        else
        {
            photo = record.UnlockedPhotos.GetValueOrDefault(photo.PhotoId) ?? photo;
        }
    }

    /// <summary>The portrait of the character whose book is open, as the record keeps it.</summary>
    public Photo? CurrentProfilePhoto() => _currentBookProgressData?.UnlockedPhotos.GetValueOrDefault(CurrentProfile?.ProfilePic ?? "");

    /// <summary>In coins; photos bought with tickets do not raise it.</summary>
    public int GetNormalPhotoPrice(ProfileData profile)
    {
        var prices = _gameDataManager.PricesData;
        var bought = LoadOrCreateBookProgress(profile).UnlockedPhotos.Values.Count(photo =>
            photo is { IsExtraPhoto: false, IsPurchased: true, PurchaseCurrency: Currency.Coins });
        return RisingPrice(prices.NormalPhotoBasePrice, bought, prices.NormalPhotoPriceIncreaseCount, prices.NormalPhotoPriceIncrement);
    }

    /// <summary>In gifts.</summary>
    public int GetHotPhotoPrice(ProfileData profile)
    {
        var prices = _gameDataManager.PricesData;
        var bought = LoadBookProgressFromCache(profile.BundleId)?.UnlockedPhotos.Values.Count(photo =>
            photo is { IsExtraPhoto: true, IsPurchased: true }) ?? 0;
        return RisingPrice(prices.HotPhotoBasePrice, bought, prices.HotPhotoPriceIncreaseCount, prices.HotPhotoPriceIncrement);
    }

    /// <summary>Photos that the character has sent and that are still to be bought.</summary>
    public int GetLockedPhotosCount(ProfileData profile) =>
        LoadOrCreateBookProgress(profile).UnlockedPhotos.Values.Count(photo => !photo.IsPurchased && photo.Price != FreePriceId);

    /// <summary>At most one review prompt in 60 days.</summary>
    public bool CheckRateUsAvailable() => _clock.Local() > EndOfLocalWait(_playerProgressData.RateUsShowDate + RateUsPause, RateUsPause);

    public void SaveRateUsUsed() => _playerProgressData.RateUsShowDate = _clock.Local();

    private Photo UnlockPhoto(BookProgressData record, ProfileData? profile, Photo photo)
    {
        if (record.UnlockedPhotos.TryGetValue(photo.PhotoId, out var stored))
            return stored;

        // Clone it: the book's photo outlives the record and must not hold purchase state.
        stored = (Photo)photo.Clone();
        stored.IsPurchased = false;
        stored.CurrencyPrice = _gameDataManager.GetCurrencyPrice(photo.Price);
        stored.IsFree = stored.CurrencyPrice.Price <= 0;
        stored.IsBlurred = !stored.IsFree;
        record.UnlockedPhotos[photo.PhotoId] = stored;
        record.NeedSave = true;

        AnalyticsManager.PhotoUnlockEvent(profile, stored);
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_unlock_photos, TrophyValue = 1 });
        OnUnlockPhotoEvent(stored);
        return stored;
    }

    private static (int Chapter, string Placement)? FindPlaceForHotPhoto(BookProgressData record)
    {
        for (var chapter = record.UnlockedChapterIndex - 1; chapter >= 0; chapter--)
        {
            foreach (var placement in new[] { "", "s" })
            {
                if (!record.CheckChapterPhotoKeyExist(chapter, placement))
                    return (chapter, placement);
            }
        }

        return null;
    }

    /// <summary>The price rises with each purchase, up to a cap.</summary>
    private static int RisingPrice(int basePrice, int bought, int increaseCount, int increment) =>
        basePrice + Math.Min(bought, increaseCount) * increment;
}
