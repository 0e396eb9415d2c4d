namespace Kestrune.Manager;

/// <summary>Tickets, held for each character's book.</summary>
public sealed partial class ProgressManager
{
    public int GetTicketsCount(string bookId) => FindTickets(bookId)?.Count ?? 0;

    /// <summary>The ticket price of the book's next photo. It rises with each photo bought with tickets, up to a cap.</summary>
    public int GetPhotoTicketsPrice(string bundleId) =>
        TicketsPrice(_gameDataManager.GetProfileDataWithBundleId(bundleId) is { } profile ? CountTicketPhotos(LoadOrCreateBookProgress(profile)) : 0);

    /// <summary>Whether the player has fewer tickets than the character's photos can still take, those of later chapters included.</summary>
    public bool NeedsTickets(ProfileData profile)
    {
        var record = LoadOrCreateBookProgress(profile);

        // A finished story sends no more photos, also if a new version of the book has others.
        var photos = profile.GalleryFullPhotos.Count(photo =>
            photo is { IsExtraPhoto: false, Price: not FreePriceId } && !(record.UnlockedPhotos.GetValueOrDefault(photo.PhotoId)?.IsPurchased ?? record.IsStoryOver));
        var purchases = Math.Min(photos, _ticketsBalanceData.PurchasePhotoTicketsLimit - record.TicketPurchasesCount);

        var cost = 0;
        for (var purchase = 0; purchase < purchases; purchase++)
            cost += TicketsPrice(CountTicketPhotos(record) + purchase);
        return GetTicketsCount(profile.BundleId) < cost;
    }

    private static int CountTicketPhotos(BookProgressData record) =>
        record.UnlockedPhotos.Values.Count(static photo => photo is { IsExtraPhoto: false, IsPurchased: true, PurchaseCurrency: Currency.Tickets });

    private int TicketsPrice(int bought)
    {
        var prices = _gameDataManager.PricesData;
        return RisingPrice(prices.TicketsPhotoBasePrice, bought, prices.TicketsPhotoPriceIncreaseCount, prices.TicketsPhotoPriceIncrement);
    }

    private int AddTickets(string bookId, int count, ResourceTargetPlacement placement)
    {
        AnalyticsManager.GetTickets(bookId, count, placement.ToString());

        if (FindTickets(bookId) is not { } tickets)
            _playerProgressData.Tickets.Add(tickets = new TicketsData { BookId = bookId });
        return tickets.Count = AddCapped(tickets.Count, count);
    }

    /// <summary>Spends all of it or nothing.</summary>
    private int SpendTickets(string bookId, int count)
    {
        var book = bookId == CurrentBookId ? _currentBookProgressData : _booksProgressDictionary.GetValueOrDefault(bookId);
        if (book is null)
            Log.Error("Error no tickets id data");

        if (FindTickets(bookId) is not { } tickets || tickets.Count < count)
            return 0;

        tickets.Count -= count;
        if (book is not null)
        {
            // Photos stop taking tickets after so many purchases.
            book.TicketPurchasesCount++;
            book.NeedSave = true;
        }

        OnCurrencyValueChangedEvent(Currency.Tickets, tickets.Count);
        return tickets.Count;
    }

    private TicketsData? FindTickets(string bookId) => _playerProgressData.Tickets.Find(tickets => tickets.BookId == bookId);
}
