/*
 * Drives the full-screen photo viewer with taps and drags, and checks the photo record, the open
 * popups and the thumbnail in the chat. Tests of the viewer start from BuyPhoto, which plays to
 * the photo and buys it, and go on with Scratch or ScratchAndClose. Tests of the review card start
 * from RevealPhotoInChat, which ends in the chat with a revealed photo and no popup. Photo serves
 * both as the key into UnlockedPhotos and as the id by which Thumbnail finds the chat line.
 */
using Kestrune.Tests.Galleries;

namespace Kestrune.Tests.Story;

public sealed class PhotoViewerTests
{
    private const string Photo = "amelie_listening";
    private const string Viewer = "FullScreenImageViewPopup";

    [Fact]
    public void A_bought_photo_is_scratched_free_and_can_be_left_only_then()
    {
        using var player = BuyPhoto();
        var game = player.Game;
        var thumbnail = Thumbnail(player);

        // The thumbnail is hidden while the viewer shows the photo, and must come back once the
        // viewer is gone.
        Assert.Equal(0, thumbnail.Alpha);
        game.Back();

        // Tap beside the trophy notice of the first photo.
        game.TapAt(8, 20);
        game.Advance(1);
        // Neither the back key nor the tap outside may close the viewer while the photo is
        // blurred.
        Assert.Equal([Viewer], game.Popups);
        Assert.True(player.Record.UnlockedPhotos[Photo].IsBlurred);

        Scratch(game);
        Assert.False(player.Record.UnlockedPhotos[Photo].IsBlurred);
        Assert.InRange(game.Vibrations, 10, 200);

        game.Tap("Close");
        game.Advance(1);
        Assert.Empty(game.Popups);
        Assert.Equal(1, thumbnail.Alpha);
        Assert.Equal(900, thumbnail.Sprite?.Size.X);
    }

    /// <summary>
    /// The photo is cleared first, because a blurred one would keep the viewer open. It is then
    /// opened again from its thumbnail and closed in one of five ways; "key" and "while it opens"
    /// both end in the default case, the back key.
    /// </summary>
    [Theory]
    [InlineData("button")]
    [InlineData("key")]
    [InlineData("beside the photo")]
    [InlineData("taken away")]
    [InlineData("while it opens")]
    public void However_the_viewer_closes_the_thumbnail_is_back(string way)
    {
        using var player = BuyPhoto();
        var game = player.Game;
        ScratchAndClose(game);

        var thumbnail = Thumbnail(player);
        var place = thumbnail.CanvasRect;
        game.TapAt(place.MidX, place.MidY);
        // After 0.1 seconds the popup is already listed but has had little time to open, so the
        // back key interrupts its opening.
        game.Advance(way == "while it opens" ? 0.1 : 1);
        Assert.Equal([Viewer], game.Popups);
        switch (way)
        {
            case "button":
                game.Tap("Close");
                break;
            case "beside the photo":
                game.TapAt(200, 650);
                break;
            case "taken away":
                game.Get<PopupManager>().CloseAll();
                break;
            default:
                game.Back();
                break;
        }

        game.Advance(1);
        Assert.DoesNotContain(Viewer, game.Popups);
        Assert.Equal(1, thumbnail.Alpha);
    }

    [Fact]
    public void What_was_scratched_free_stays_free_through_a_crash()
    {
        using var player = BuyPhoto();
        var game = player.Game;
        // A single stroke is too little to clear the photo, so it must still be blurred after the
        // restart.
        game.Drag(20, 100, 355, 100, 0.3);
        game.Kill();
        game.Restart();
        player.Open();
        Assert.True(player.Record.UnlockedPhotos[Photo].IsBlurred);

        game.Advance(1);
        var place = Thumbnail(player).CanvasRect;
        game.TapAt(place.MidX, place.Bottom - 10);
        game.Advance(1);
        // Without the final wait the game is killed as soon as the record says the photo is clear,
        // which proves that this state is already saved by then.
        Scratch(game, waits: false);
        game.Kill();
        game.Restart();
        player.Open();

        Assert.False(player.Record.UnlockedPhotos[Photo].IsBlurred);
    }

    [Fact]
    public void A_clear_photo_can_be_scratched_once_more()
    {
        using var player = BuyPhoto();
        var game = player.Game;
        ScratchAndClose(game);

        // The signal is fired directly to open the viewer in Repeat mode on a photo whose record
        // is already clear.
        game.Get<SignalBus>().Fire(new ShowFullScreenImagePopupSignal
        {
            ProfileData = player.Progress.CurrentProfile, PhotoData = player.Record.UnlockedPhotos[Photo], ScratchModeType = ScratchModeType.Repeat,
        });
        game.Advance(1);
        // Although the record is clear, the close button is missing until the photo has been
        // scratched again.
        Assert.DoesNotContain("Close", game.Names);

        // Scratch would stop before its first stroke here, since IsBlurred is already false. Eight
        // fixed strokes, from y = 90 to y = 370, take its place.
        for (var y = 90; y < 400; y += 40)
            game.Drag(10, y, 365, y, 0.3);
        game.Advance(1);
        Assert.False(player.Record.UnlockedPhotos[Photo].IsBlurred);
        game.Tap("Close");
        game.Advance(1);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_store_asks_for_a_review_after_the_chat_and_once_in_two_months()
    {
        using var player = RevealPhotoInChat();
        var game = player.Game;
        game.Advance(2);
        // The card must not interrupt the chat; it comes only after the player has gone back.
        Assert.DoesNotContain("5 of 5 stars", game.Names);

        player.Tap("Back", wait: 2);
        Assert.Empty(game.ButtonMisfits);
        game.Tap("5 of 5 stars");
        game.Advance(3);
        Assert.DoesNotContain("5 of 5 stars", game.Names);
        Assert.False(player.Progress.CheckRateUsAvailable());
    }

    [Fact]
    public void The_review_card_leaves_when_the_player_goes_on()
    {
        using var player = RevealPhotoInChat();
        player.Tap("Back", wait: 2);
        Assert.Contains("5 of 5 stars", player.Game.Names);

        player.Tap("Profile tab", wait: 1);
        Assert.DoesNotContain("5 of 5 stars", player.Game.Names);
    }

    [Fact]
    public void A_trophy_reached_behind_the_review_card_is_announced_after_it()
    {
        using var player = RevealPhotoInChat();
        var game = player.Game;
        player.Tap("Back", wait: 4);
        // The view is fetched beforehand so that its Active flag can be watched while the card is
        // still open.
        var notice = game.Get<Stage>().Header.Find<Views.TrophyNotificationView>()!;
        game.Get<SignalBus>().Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_smiles, TrophyValue = 3 });
        game.Advance(2);
        Assert.Contains("Not now", game.Names);
        // The trophy has been reached, but its notice has to wait until the card is dismissed.
        Assert.False(notice.Active);

        game.Tap("Not now");
        game.WaitUntil(() => notice.Active);
    }

    [Fact]
    public void A_photo_that_cannot_be_fetched_stays_blurred_for_another_time()
    {
        var cloud = TestContent.NewFolder();
        File.WriteAllText(Path.Combine(cloud, "DownloadSettings.json"), """{ "Fails": true }""");
        // The folder's settings make downloads fail. The purchase itself is kept, so the record
        // ends up bought and blurred, with the thumbnail visible and an info popup in place of the
        // viewer.
        using (var player = BuyPhoto(new() { CloudFolder = cloud }))
        {
            player.Game.ExpectError("cannot be downloaded now");
            Assert.Equal(["InfoMessageViewPopup"], player.Game.Popups);
            Assert.True(player.Record.UnlockedPhotos[Photo] is { IsPurchased: true, IsBlurred: true });
            Assert.Equal(1, Thumbnail(player).Alpha);
        }
    }

    private static StoryPlayer BuyPhoto(GameOptions? options = null)
    {
        var player = new StoryPlayer("book_amelie", options: options);
        player.PlayTo("cg8n+photo");
        // StoryPlayer speeds up the clock when it opens the chat. Normal speed is restored here so
        // that the waits and drags of the tests last as long as they say.
        player.Game.Get<IClock>().TimeScale = 1;
        player.Game.Advance(0.5);
        player.Game.Tap("Buy the photo");
        player.Game.Advance(1);
        return player;
    }

    /// <summary>A player who has come from the menu, and was never asked for a review.</summary>
    private static Collector RevealPhotoInChat()
    {
        var player = new Collector();
        // Clears the date of the last review request, on which the card's appearance depends.
        player.Progress.PlayerProgressData.RateUsShowDate = default;
        player.Give(Currency.Coins, 100);
        player.Tap("Messages tab");
        player.Tap("Amelie", wait: 3);
        player.Tap("Photos");
        var photo = player.Offer(isHot: false);
        player.Select(photo);
        player.Tap("Unlock");
        player.Scratch(photo);
        player.Tap("Back");
        Assert.Equal("Chat", player.Game.Scene);
        Assert.Empty(player.Game.Popups);
        return player;
    }

    /// <summary>Scratches from side to side until the rest clears by itself.</summary>
    private static void Scratch(GameDriver game, bool waits = true)
    {
        // The record is read afresh from the running game, and its flag decides when to stop.
        // Strokes are 40 units apart, from y = 90 to y = 610 at the latest; after these 14 the
        // assertion fails instead of looping on.
        var blurred = game.Get<ProgressManager>().GetCurrentBookProgress()!.UnlockedPhotos[Photo];
        for (var y = 90; blurred.IsBlurred; y += 40)
        {
            Assert.True(y < 620, "All is scratched away, and the photo is still blurred.");
            game.Drag(10, y, 365, y, 0.3);
        }

        if (waits)
            game.Advance(1);
    }

    private static void ScratchAndClose(GameDriver game)
    {
        Scratch(game);
        game.Tap("Close");
        game.Advance(1);
    }

    private static Image Thumbnail(StoryPlayer player)
    {
        var item = player.View.ChatAdapter.Items.First(item => item.ChatAction is Photo { PhotoId: Photo });
        // The row must exist at this moment: a line that is scrolled far out of view may have
        // none.
        return player.View.ChatAdapter.FindRow(item)!.Photo.Thumbnail;
    }
}
