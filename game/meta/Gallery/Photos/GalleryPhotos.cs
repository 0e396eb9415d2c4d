/*
 * Builds a character's photo list by merging the authored list with the photos stored in progress,
 * then prices it and carries out purchases through ProgressManager. It keeps no state between
 * calls, so prices on a list go stale after a purchase until UpdatePrices runs again. IsExtraPhoto
 * divides the photos into hot and normal, and that decides the currency, the experience source,
 * the chapter lock and the purchase call.
 */
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>The rules of a character's gallery: which photos it holds, what they cost, and what a purchase changes.</summary>
public sealed class GalleryPhotos(ProgressManager progressManager, GameDataManager gameDataManager, TicketsBalanceData ticketsBalanceData, SignalBus signalBus)
{
    /// <summary>In the authored order. Reached photos are the record's own objects; a stranger's gallery holds only the portrait.</summary>
    public List<Photo> Gather(ProfileData profile)
    {
        var portrait = new Photo(profile.ProfilePic, PhotoStates.FreePriceId, order: 0) { IsFree = true, IsProfilePhoto = true };
        var isMatched = progressManager.IsMatched(profile);
        var reached = isMatched ? progressManager.LoadOrCreateBookProgress(profile).UnlockedPhotos : [];
        // A portrait already stored under this id wins; otherwise the new one counts as reached,
        // so it comes out unlocked and free.
        reached.TryAdd(portrait.PhotoId, portrait);

        List<Photo> photos = [];
        // An id listed twice is shown once, at its first place.
        foreach (var listed in (isMatched ? profile.GalleryFullPhotos : [portrait]).DistinctBy(static photo => photo.PhotoId))
        {
            if (reached.TryGetValue(listed.PhotoId, out var stored))
                photos.Add(stored);
            else if (!listed.IsProfilePhoto)
                photos.Add(CopyAsLocked(listed));
        }

        // Stored photos are reused between openings and can carry an old selection, so both flags
        // are set afresh for the whole list.
        foreach (var photo in photos)
            (photo.IsSelected, photo.IsUnlocked) = (false, reached.ContainsKey(photo.PhotoId));
        UpdatePrices(profile, photos);
        return photos;
    }

    public CurrencyPrice HotPrice(ProfileData profile) => new(Currency.Gifts, progressManager.GetHotPhotoPrice(profile));

    public CurrencyPrice NormalPrice(ProfileData profile) => new(Currency.Coins, progressManager.GetNormalPhotoPrice(profile));

    /// <summary>Every purchase can raise the price of the remaining photos.</summary>
    public void UpdatePrices(ProfileData profile, IEnumerable<Photo> photos)
    {
        // A purchased photo keeps the price it has, which after a ticket purchase is the one in
        // tickets.
        foreach (var photo in photos.Where(static photo => !photo.IsPurchased))
        {
            photo.CurrencyPrice = photo.IsExtraPhoto ? HotPrice(profile) : NormalPrice(profile);
            // At a price of zero or less, the photo keeps its earlier experience values.
            if (photo.CurrencyPrice.Price <= 0)
                continue;

            photo.ExperienceSource = SourceOf(photo);
            photo.Experience = progressManager.GetXpCount(photo.ExperienceSource);
        }
    }

    /// <summary>
    /// With a limit of 3, counts 0 to 2 still allow tickets and a count of 3 does not.
    /// </summary>
    public bool TakesTickets(ProfileData profile) =>
        progressManager.LoadOrCreateBookProgress(profile).TicketPurchasesCount < ticketsBalanceData.PurchasePhotoTicketsLimit;

    /// <summary>
    /// The unlock chapter itself is enough: if it is 5, level 4 is too early and level 5 is not.
    /// Normal photos are never too early.
    /// </summary>
    public bool IsTooEarly(ProfileData profile, Photo photo) =>
        photo.IsExtraPhoto && progressManager.GetBooksProgressLevel(profile) < gameDataManager.ProfilesBalanceData.HotPhotoUnlockChapter;

    /// <summary>Null while no holiday event pays for the photo.</summary>
    public int? FindEventPoints(Photo photo) => progressManager.FindEventPoints(SourceOf(photo));

    /// <summary>Pays in coins or gifts. The caller has checked the balance.</summary>
    public void Buy(ProfileData profile, Photo photo, CurrencyPrice price, XpView experience)
    {
        progressManager.AddExperience(experience, delayed: false);
        progressManager.SpendCurrency(price.CurrentCurrency, price.Price, ResourceTargetPlacement.open_photo, "", Parameters(profile, photo));
        GrantEventPoints(profile, photo);
        if (photo.IsExtraPhoto)
            progressManager.PurchaseHotPhoto(profile, photo, PhotoUnlockSourceType.Gallery);
        else
            progressManager.PurchasePhoto(profile, photo, PhotoUnlockSourceType.Gallery, Currency.Coins);
    }

    /// <summary>The caller has checked the balance.</summary>
    public void BuyWithTickets(ProfileData profile, Photo photo, int price, XpView experience)
    {
        progressManager.AddExperience(experience, delayed: false);
        GrantEventPoints(profile, photo);
        progressManager.SpendCurrency(Currency.Tickets, price, ResourceTargetPlacement.open_photo, profile.BundleId, Parameters(profile, photo, profile.BundleId));
        // Replaces the coin or gift price before the purchase is recorded, so PurchasePhoto
        // receives the photo with what was really paid.
        photo.CurrencyPrice = new(Currency.Tickets, price);
        progressManager.PurchasePhoto(profile, photo, PhotoUnlockSourceType.Gallery, Currency.Tickets);
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_unlock_photo_coupons, TrophyValue = 1 });
    }

    private static ExperienceSource SourceOf(Photo photo) => photo.IsExtraPhoto ? ExperienceSource.PhotoHot : ExperienceSource.Photo;

    /// <summary>The authored list is shared by the whole run and must keep no player state.</summary>
    private static Photo CopyAsLocked(Photo listed)
    {
        var photo = (Photo)listed.Clone();
        // Free photos start sharp, all others blurred.
        photo.IsBlurred = !photo.IsFree;
        return photo;
    }

    /// <summary>
    /// The values are told apart by position alone, so their order matters. The item is empty
    /// except when tickets are spent, where it is the book whose tickets they are.
    /// </summary>
    private static object[] Parameters(ProfileData profile, Photo photo, string item = "") =>
        [profile.BundleId, profile.Gender, profile.IsPaid ? 1 : 0, item, "gallery", photo.PhotoId];

    private void GrantEventPoints(ProfileData profile, Photo photo)
    {
        // Null means no event pays and nothing is added; any number, even 0, is passed on.
        if (FindEventPoints(photo) is { } points)
            progressManager.AddCurrency(Currency.EventPoints, points, ResourceTargetPlacement.open_photo, "", Parameters(profile, photo));
    }
}
