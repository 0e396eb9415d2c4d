/*
 * Tests of buying photos with coins, gifts or tickets, from the tap on the button to the saved
 * record. They check the balance, the experience, the ownership and the popup that opens, also
 * when the tap is doubled or the game is killed right after it. The later tests follow a purchase
 * into the places that show it: the next price, the count on the profile and the chat below.
 * Collector sets up the menu cases, and StoryPlayer plays a chat up to a photo for sale.
 */
using Kestrune.Tests.Story;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Galleries;

public sealed class BuyingPhotosTests
{
    private const string Gallery = "GalleryPopupView";
    private const string Viewer = "FullScreenImageViewPopup";

    /// <summary>
    /// Each row names the popup expected above the gallery, and only the viewer means a sale. The
    /// prices are 25 coins, 12 gifts and 5 tickets, so the rows with 24, 11 and 4 are one short.
    /// The row with 100 gifts at chapter 0 is refused for the chapter although the balance is
    /// ample.
    /// </summary>
    [Theory]
    [InlineData(Currency.Coins, 25, 2, "tap", Viewer)]
    [InlineData(Currency.Gifts, 12, 1, "tap", Viewer)]
    [InlineData(Currency.Tickets, 5, 0, "tap", Viewer)]
    [InlineData(Currency.Coins, 100, 2, "double tap", Viewer)]
    [InlineData(Currency.Gifts, 100, 2, "double tap", Viewer)]
    [InlineData(Currency.Tickets, 20, 2, "double tap", Viewer)]
    [InlineData(Currency.Coins, 100, 2, "kill", Viewer)]
    [InlineData(Currency.Tickets, 20, 2, "kill", Viewer)]
    [InlineData(Currency.Gifts, 100, 0, "tap", "SympathyLevelRequiredViewPopup")]
    [InlineData(Currency.Coins, 24, 2, "tap", "ShopViewPopup")]
    [InlineData(Currency.Gifts, 11, 2, "tap", "ShopViewPopup")]
    [InlineData(Currency.Tickets, 4, 2, "tap", "NotEnoughTicketsViewPopup")]
    public void A_photo_is_charged_and_owned_once_or_not_at_all(Currency currency, int balance, int chapter, string how, string opens)
    {
        using var player = new Collector(chapter);
        var (game, record) = (player.Game, player.Progress.PlayerProgressData);
        (record.Coins, record.Gifts) = (0, 0);
        player.Give(currency, balance, currency == Currency.Tickets ? Collector.Book : "");
        var photo = player.Offer(isHot: currency == Currency.Gifts);
        var experience = record.TotalExperience;
        player.OpenGallery();
        player.Select(photo);

        var button = currency == Currency.Tickets ? "Use tickets" : "Unlock";
        if (how == "double tap")
            game.DoubleTap(button);
        else
            game.Tap(button);
        // A kill comes 0.02 seconds after the tap, so the purchase has to be saved at once and not
        // when the viewer has finished opening.
        game.Advance(how == "kill" ? 0.02 : 1);
        Assert.Equal([Gallery, opens], game.Popups);
        if (how == "kill")
        {
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
        }

        var isBought = opens == Viewer;
        // The price and the experience for one sale. With 100 coins and a double tap, 75 coins and
        // 5 more experience must remain; a second charge would leave 50.
        var (price, gain) = !isBought ? (0, 0) : currency switch { Currency.Coins => (25, 5), Currency.Gifts => (12, 10), _ => (5, 5) };
        // The progress is fetched again here, so that after a restart the loaded state is checked
        // and not the record held from before.
        var progress = player.Progress;
        Assert.Equal(balance - price, progress.CoinsCount + progress.GiftsCount + progress.GetTicketsCount(Collector.Book));
        Assert.Equal(experience + gain, progress.PlayerProgressData.TotalExperience);
        Assert.Equal(isBought ? [photo.PhotoId] : [], player.Record.UnlockedPhotos.Values.Where(static owned => owned.IsPurchased).Select(static owned => owned.PhotoId));
        Assert.Equal(isBought && currency == Currency.Tickets ? 1 : 0, player.Record.TicketPurchasesCount);
    }

    [Fact]
    public void Coins_replace_missing_tickets_and_each_purchase_raises_the_price()
    {
        using var player = new Collector();
        var game = player.Game;
        player.JoinEvent();
        player.Progress.PlayerProgressData.Coins = 100;
        player.Record.TicketPurchasesCount = 2;
        player.Tap("Messages tab");
        // Read before the purchase, because the count on the button must be one lower once the
        // gallery is closed.
        var waiting = player.Progress.GetLockedPhotosCount(player.Amelie);
        player.Tap("Gallery");
        var photo = player.Offer(isHot: false);
        player.Select(photo);
        Assert.True(game.Find<EventPointsView>().Active);
        player.Tap("Use tickets");
        // Set by hand to reach the next price: the photo selected below must then cost 35, while
        // this purchase took 25 of the 100 coins.
        player.Record.TicketPurchasesCount = 3;
        player.Tap("Show photo", wait: 4);
        // The bought photo is still blurred until it is scratched free, and only then may the
        // gallery show the picture 900 wide.
        player.Scratch(photo);

        Assert.Equal((75, 5), (player.Progress.CoinsCount, player.Progress.EventPointsCount));
        Assert.Equal(900, game.Find<GalleryView>().MainImage.Sprite?.Size.X);
        player.Select(player.Amelie.GalleryFullPhotos.Last(other => !other.IsExtraPhoto && player.Record.UnlockedPhotos.ContainsKey(other.PhotoId)));
        Assert.True(game.Sees("35"));
        Assert.DoesNotContain("Use tickets", game.Names);
        game.Back();
        Assert.Equal(waiting - 1, game.Find<MessangerProfileView>().Find<RoundButton>()!.Count);
    }

    [Fact]
    public void A_photo_bought_in_the_gallery_is_bought_in_the_chat_below_it()
    {
        using var player = new StoryPlayer(Collector.Book);
        var game = player.Game;
        player.Progress.AddMatchProfile(player.Progress.CurrentProfile!);
        for (var step = 0; !game.Names.Contains("Buy the photo"); step++)
        {
            // Ends the test with a message instead of looping forever if the story never offers a
            // photo.
            Assert.True(step < 1000, "No photo is sent.");
            player.Step();
        }

        // Takes the newest entry of the record as the photo just sent, and the coins before the
        // purchase for the comparison below.
        var (coins, photo) = (player.Progress.CoinsCount, player.Record.UnlockedPhotos.Values.Last());
        game.Get<IClock>().TimeScale = 1;
        game.Tap("Photos");
        game.Advance(1);
        game.Tap(photo.PhotoId);
        game.Tap("Unlock");
        game.Advance(1);
        // Closes the viewer that the purchase has opened, so that the gallery's own button to the
        // chat can be tapped.
        game.Get<PopupManager>().Close(game.Get<PopupManager>().GetCurrentPopupView());
        game.Tap("Chat");
        game.Advance(0.2);

        Assert.Equal(("Chat", coins - 25), (game.Scene, player.Progress.CoinsCount));
        Assert.DoesNotContain(Gallery, game.Popups);
        var chat = player.View.ChatAdapter;
        var row = chat.FindRow(chat.Items.Single(item => item.ChatAction is Photo sent && sent.PhotoId == photo.PhotoId));
        // A missing row gives null, which fails this check just as a disabled photo does.
        Assert.True(row?.Photo.Enabled, "The photo in the chat cannot be opened.");
        Assert.DoesNotContain("Buy the photo", game.Names);
    }
}
