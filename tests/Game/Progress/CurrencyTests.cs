/*
 * Checks how Progress grants and spends currencies: the balances, the movements it reports through
 * events, the prices and the signal that opens the shop. Each test has its own ProgressGame and
 * mostly goes through AddCurrency and SpendCurrency. Where only the starting balance matters, it
 * is set on Player directly, which skips the grant. The restart test gives two games the same
 * environment, so the second reads what the first has stored.
 */
namespace Kestrune.Tests.Progress;

public sealed class CurrencyTests
{
    private const string Book = "book_amelie";

    /// <summary>Currency, item; then what is there after a grant of 30 and a spend of 50, and the movement's id.</summary>
    [Theory]
    [InlineData(Currency.Coins, "", 30, -20, "Coins")]
    [InlineData(Currency.Gifts, "", 30, -20, "Gifts")]
    [InlineData(Currency.Fragments, "", 30, -20, "Fragments")]
    [InlineData(Currency.Energy, "", 30, -20, "Energy")]
    [InlineData(Currency.EventPoints, "", 30, -20, "EventPoints")]
    [InlineData(Currency.PhotoGifts, "GiftCar", 30, -20, "PhotoGifts_GiftCar")]
    [InlineData(Currency.Tickets, Book, 30, 0, "Tickets_book_amelie")]
    [InlineData(Currency.Exp, "", 0, 0, "Exp")]
    [InlineData(Currency.Lives, "", 0, 0, "Lives")]
    [InlineData(Currency.PhotoGiftsBox2, "", 0, 0, "PhotoGiftsBox2")]
    public void Every_grant_and_spend_leaves_a_movement(Currency currency, string item, int afterGrant, int afterSpend, string id)
    {
        using var game = new ProgressGame();
        var movements = new List<ResourceMovementData>();
        game.Progress.OnCurrencyEarnedEvent += movements.Add;
        game.Progress.OnCurrencySpendEvent += movements.Add;

        game.Progress.AddCurrency(currency, 30, ResourceTargetPlacement.daily_reward, item, [3, "x"]);
        game.Progress.SpendCurrency(currency, 50, ResourceTargetPlacement.open_photo, item);

        // Spending 50 of 30 leaves -20 where debt is allowed, while tickets end at 0. The last
        // three currencies of the list report a total of 0 both times, but still leave their
        // movements. The value is the amount asked for, even where the balance did not change by
        // it.
        Assert.Equal(
            [
                (ResourceMovementActionType.income, id, 30, afterGrant, ResourceTargetPlacement.daily_reward),
                (ResourceMovementActionType.outcome, id, 50, afterSpend, ResourceTargetPlacement.open_photo),
            ],
            movements.Select(static movement =>
                (movement.MovementActionType, movement.ResourceId, movement.Value, movement.TotalValue, movement.Placement)));
        // Parameters get their keys from their position, p1 for the first and p2 for the second. A
        // call without them leaves null, not an empty collection.
        Assert.Equal([("p1", 3), ("p2", "x")], movements[0].Parameters!.Select(static entry => (entry.Key, entry.Value)));
        Assert.Null(movements[1].Parameters);
    }

    [Fact]
    public void Tickets_are_never_spent_in_part_and_each_photo_raises_the_price()
    {
        using var game = new ProgressGame(content: static bindings => bindings.Add(new PriceBalanceData
        {
            TicketsPhotoBasePrice = 5,
            TicketsPhotoPriceIncreaseCount = 3,
            TicketsPhotoPriceIncrement = 2,
        }));
        var record = game.Progress.LoadOrCreateBookProgress(game.Progress.GetProfileCard("loc_profile_name_amelie")!);
        // Tickets and prices are looked up by the book's id, so the record must be registered
        // under it before the grant.
        game.Progress.GetBooksProgress[Book] = record;
        game.Progress.AddCurrency(Currency.Tickets, 20, ResourceTargetPlacement.match_person, Book);

        var prices = new List<int>();
        for (var photo = 0; photo < 5; photo++)
        {
            // The price is read before the photo is added: 5 for none, then 2 more per photo
            // bought with tickets, up to three raises, hence 5, 7, 9, 11, 11.
            prices.Add(game.Progress.GetPhotoTicketsPrice(Book));
            record.UnlockedPhotos[$"{photo}"] = new Photo { IsPurchased = true, PurchaseCurrency = Currency.Tickets };
            // Always 6, whatever the price above. The balance goes 20, 14, 8, 2, and the last two
            // spends are refused whole, so 2 tickets and a count of 3 purchases remain.
            game.Progress.SpendCurrency(Currency.Tickets, 6, ResourceTargetPlacement.open_photo, Book);
        }

        Assert.Equal([5, 7, 9, 11, 11], prices);
        Assert.Equal(2, game.Progress.GetTicketsCount(Book));
        Assert.Equal(3, record.TicketPurchasesCount);
    }

    [Fact]
    public void Photo_gifts_may_run_into_debt_once()
    {
        using var game = new ProgressGame();
        game.Progress.AddCurrency(Currency.PhotoGifts, 2, ResourceTargetPlacement.match_person, "GiftCar");

        game.Progress.SpendCurrency(Currency.PhotoGifts, 5, ResourceTargetPlacement.open_photogifts_photo, "GiftCar");
        // The first spend takes 2 down to -3. This one finds a debt already and changes nothing,
        // or the balance would be -8.
        game.Progress.SpendCurrency(Currency.PhotoGifts, 5, ResourceTargetPlacement.open_photogifts_photo, "GiftCar");
        // This grant adds no entry of its own, so the list still holds a single one.
        game.Progress.AddCurrency(Currency.PhotoGifts, 5, ResourceTargetPlacement.match_person, "GiftMoon");

        Assert.Equal(-3, game.Progress.GetPhotoGiftsCount(PhotoGiftsType.GiftCar));
        Assert.Single(game.Player.PhotoGifts);
    }

    [Fact]
    public void A_balance_does_not_overflow_and_rejects_negative_amounts()
    {
        using var game = new ProgressGame();

        game.Progress.AddCurrency(Currency.Coins, int.MaxValue, ResourceTargetPlacement.iap);
        // The sum would pass the range of int and wrap to a negative balance; it stops at
        // int.MaxValue instead.
        game.Progress.AddCurrency(Currency.Coins, 100, ResourceTargetPlacement.iap);

        Assert.Equal(int.MaxValue, game.Progress.CoinsCount);
        Assert.Throws<ArgumentOutOfRangeException>(() => game.Progress.SpendCurrency(Currency.Gifts, -5, ResourceTargetPlacement.open_photo));
        Assert.Equal(0, game.Progress.GiftsCount);
    }

    [Fact]
    public void The_starting_currencies_never_lower_a_balance()
    {
        using var game = new ProgressGame();
        game.Player.Coins = 5000;

        // Raises the gifts, which nobody has granted yet, to the configured amount, but leaves the
        // 5000 coins as they are.
        game.Progress.SetStartCurrencyCount();

        Assert.Equal(5000, game.Progress.CoinsCount);
        Assert.Equal(game.Get<GameDataManager>().ShopAdsBalanceData.NewPlayerGiftsAmount, game.Progress.GiftsCount);
    }

    [Fact]
    public void A_player_who_cannot_pay_is_shown_the_shop()
    {
        using var game = new ProgressGame();
        var shops = new List<ShowShopPopupSignal>();
        game.Signals.Subscribe<ShowShopPopupSignal>(shops.Add);
        game.Player.Gifts = 10;
        var paid = 0;

        // A price equal to the balance can be paid: 10 of 10 gifts go and the action runs. The
        // next call finds 0 gifts and opens the shop. The Energy call opens it too, even at a
        // price of 0, and its action does not run.
        game.Progress.UnlockCurrencyAction(new(Currency.Gifts, 10), () => paid++, ResourceTargetPlacement.profiles_add, 1);
        game.Progress.UnlockCurrencyAction(new(Currency.Gifts, 1), () => paid++, ResourceTargetPlacement.profiles_add, 1);
        game.Progress.UnlockCurrencyAction(new(Currency.Energy, 0), () => paid++, ResourceTargetPlacement.profiles_add, 1);

        Assert.Equal(1, paid);
        Assert.Equal([Currency.Gifts, Currency.Energy], shops.Select(static shop => shop.Currency));
        Assert.Equal(0, game.Progress.GiftsCount);
    }

    [Fact]
    public void Offerwall_credits_add_up_and_survive_a_restart()
    {
        var environment = TestContent.Environment();
        using (var game = new ProgressGame(environment))
        {
            game.Progress.AddOfferWallCurrency(10);
            game.Progress.AddOfferWallCurrency(15);
            // Gives the game a frame to store the credits before it is disposed.
            game.RunFrame();
        }

        using var later = new ProgressGame(environment);
        Assert.Equal(25, later.Progress.GetOfferwallBalance());
    }
}
