/*
 * Tests of opening and browsing a photo gallery, run through the game's own controls and signals.
 * They follow the way from the tab to the grid and on to the chat, check what an unmatched
 * character's card may show, and check which pictures are loaded, shown and released. A test
 * starts from a Collector, which has matched Amelie and sent all her photos but the last, and the
 * using declaration ends its game.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Galleries;

public sealed class BrowsingTests
{
    private const string Card = "ExtendedMatchViewPopup";

    [Fact]
    public void The_page_leads_to_a_gallery_with_small_pictures_and_on_to_the_chat_and_the_card()
    {
        using var player = new Collector();
        var game = player.Game;
        player.Tap("Gallery tab");
        // Only Amelie has been matched by the Collector, so an unmatched character must not be
        // listed.
        Assert.DoesNotContain("Yuna", game.Names);
        player.Tap("Amelie");
        Assert.Contains(game.Events, static line => line.Contains("glry_settings_tab"));
        var grid = game.Find<GalleryGridAdapter>();
        Assert.Equal(player.Amelie.GalleryFullPhotos.Select(static photo => photo.PhotoId), grid.Items.Select(static photo => photo.PhotoId));
        // The grid has to load reduced pictures of at most 240 in width; the opened photo is 900
        // wide in the tests that check it.
        Assert.All(grid.Rows, static cell => Assert.InRange(cell.GetThumbnailView.Picture.Image.Sprite!.Size.X, 1, 240));

        // The last photo is the one the Collector has not sent, so selecting it must offer neither
        // viewing nor buying.
        player.Select(player.Amelie.GalleryFullPhotos[^1]);
        Assert.Empty(game.Names.Intersect(["Photo", "Unlock", "Use tickets"]));

        player.Tap("Chat", wait: 2);
        Assert.Equal(("Chat", 0), (game.Scene, game.Popups.Count));
        game.TapAt(70, 30);
        game.Advance(1.1);
        Assert.Equal([Card], game.Popups);
        Assert.Equal(["Back"], game.Names);
    }

    [Fact]
    public void A_strangers_card_shows_only_the_portrait_and_goes_when_the_deck_is_dealt_anew()
    {
        using var player = new Collector();
        var game = player.Game;
        var yuna = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_yuna")!;
        var record = player.Progress.LoadOrCreateBookProgress(yuna);
        // Leaves a photo in the record of a character who is not matched, so that the gallery has
        // something it could wrongly show.
        record.UnlockedPhotos["from an earlier match"] = yuna.GalleryFullPhotos[1];
        player.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = yuna, GameScene = GameScenes.Menu });
        player.Tap("Gallery");
        Assert.Equal(yuna.ProfilePic, Assert.Single(game.Find<GalleryGridAdapter>().Items).PhotoId);
        Assert.DoesNotContain("Chat", game.Names);
        // Showing the portrait must not mark the photos in the record as unlocked or selected.
        Assert.All(record.UnlockedPhotos.Values, static photo => Assert.False(photo.IsUnlocked || photo.IsSelected));

        game.Back();
        Assert.Equal([Card], game.Popups);
        player.Progress.OnNewPendingProfilesEvent([]);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void A_sharp_picture_loaded_elsewhere_does_not_reveal_the_photo_on_offer()
    {
        using var player = new Collector();
        var photo = player.Offer(isHot: false);
        player.OpenGallery();
        player.Select(photo);
        var image = player.Game.Find<GalleryView>().MainImage;
        // Taken before the sharp sprite is requested, so that the comparison at the end can tell
        // whether the view has swapped it.
        var blurred = image.Sprite;

        var sharp = player.Game.Get<ResourcesManager>().GetSprite(photo.PhotoId);
        player.Game.Advance(0.5);

        // Without a finished load the unchanged picture would prove nothing.
        Assert.True(sharp.IsCompletedSuccessfully);
        Assert.NotNull(blurred);
        Assert.Same(blurred, image.Sprite);
    }

    [Fact]
    public void A_closed_gallery_releases_its_pictures()
    {
        using var player = new Collector();
        var photo = player.Offer(isHot: false);
        (photo.IsPurchased, photo.IsBlurred) = (true, false);
        var picture = Look(player, photo);
        player.Game.Back();
        player.Game.Advance(1);

        // The second collection reclaims what only became free once the finalizers of the first
        // had run.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(picture.IsAlive);

        // A method of its own, so that no local variable of the test keeps the sprite alive.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference Look(Collector player, Photo photo)
        {
            player.OpenGallery();
            player.Select(photo);
            var sprite = player.Game.Find<GalleryView>().MainImage.Sprite;
            Assert.Equal(900, sprite?.Size.X);
            return new(sprite);
        }
    }
}
