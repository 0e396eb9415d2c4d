/*
 * Starts games with the network off and then turns it on while they run, to check what is held
 * back and what catches up. Story photos, gallery pictures and the remote config arrive without
 * any further tap, while the book download has to be asked for again after a failure. Each test
 * owns its game, and the effect of a network change is checked only after Advance or WaitUntil has
 * let game time pass.
 */
using Kestrune.Controllers.Popups;
using Kestrune.Tests.Story;
using Kestrune.Views;

namespace Kestrune.Tests;

/// <summary>Without a network nothing is downloaded and no error is logged; everything goes on when it returns.</summary>
public sealed class OfflineTests
{
    private const string Download = "Get them";

    [Fact]
    public void A_chapter_ends_with_its_reward_and_waits_for_its_photos()
    {
        using var player = new StoryPlayer("book_mateo", options: new() { Online = false });
        var game = player.Game;
        // Played fully offline: the reward can be collected and the next chapter counts as
        // unlocked, although its photos are still missing.
        player.PlayTo("c2rd+end");
        player.CollectReward();
        game.Advance(seconds: 0.5);
        Assert.Equal(1, player.Record.UnlockedChapterIndex);

        // The failure comes while the screen is locked, so its message has to wait.
        var popups = game.Get<PopupManager>();
        var told = new List<InfoMessageType>();
        game.Get<SignalBus>().Subscribe<ShowMessagePopupSignal>(signal => told.Add(signal.InfoMessageType));
        // At 1000 bytes per second the download is still running when the network is cut below, so
        // the cut makes it fail.
        File.WriteAllText(Path.Combine(game.Get<GameEnvironment>().CloudFolder, "DownloadSettings.json"), """{ "BytesPerSecond": 1000 }""");
        game.Online = true;
        game.Tap(Download);
        // The lock must come before the cut. The empty list then shows that the message is held
        // back, and the single entry after unlocking shows that it is neither lost nor doubled.
        popups.LockEventSystem(true);
        game.Online = false;
        game.Advance(seconds: 1);
        Assert.Empty(told);

        popups.LockEventSystem(false);
        game.Advance(seconds: 1);
        Assert.Equal([InfoMessageType.NoInternet], told);

        game.Back();
        game.Advance(seconds: 1);
        // Without the speed limit the second attempt can finish, and the chat goes on to the wait
        // for the next chapter.
        File.Delete(Path.Combine(game.Get<GameEnvironment>().CloudFolder, "DownloadSettings.json"));
        game.Online = true;
        game.Tap(Download);
        game.WaitUntil(() => game.Names.Contains("Skip the wait"));
    }

    [Fact]
    public void A_photo_in_the_chat_appears_when_the_network_returns()
    {
        using var player = new StoryPlayer("book_amelie", options: new() { Online = false });
        player.PlayTo("cg8n+photo");
        player.Game.Advance(seconds: 0.5);
        var list = player.View.ChatAdapter;
        // The row's photo view is kept from before the network returns, so the last check proves
        // that this same view is filled in.
        var photo = list.FindRow(list.Items.Last(static item => item.ChatAction is Photo))!.Photo;
        Assert.Null(photo.Thumbnail.Sprite);

        player.Game.Online = true;
        player.Game.Advance(seconds: 0.5);
        Assert.NotNull(photo.Thumbnail.Sprite);
    }

    [Fact]
    public void A_photo_in_a_gallery_appears_when_the_network_returns()
    {
        using var player = new Galleries.Collector(options: new() { Online = false });
        // A bought, unblurred photo leaves the missing network as the reason for the empty
        // pictures.
        var (game, photo) = (player.Game, player.Offer(isHot: false));
        (photo.IsPurchased, photo.IsBlurred) = (true, false);
        player.OpenGallery();
        player.Select(photo);
        var gallery = game.Find<GalleryView>();
        var thumbnail = gallery.GalleryGridAdapter.GetThumbnail(photo.PhotoId)!.Picture.Image;
        Assert.Equal((null, null), (gallery.MainImage.Sprite, thumbnail.Sprite));

        game.Online = true;
        game.Advance(seconds: 0.5);
        Assert.Equal(900, gallery.MainImage.Sprite?.Size.X);
        Assert.NotNull(thumbnail.Sprite);
    }

    [Fact]
    public async Task The_download_popup_has_a_close_button()
    {
        using var game = GameDriver.Start(new() { Online = false });
        // The task is kept and not awaited here, because it completes only after the tap on Close.
        var request = game.Get<AssetsDownloadPopupController>().CheckBookAssets(["amelie_dress"]);
        game.Advance(seconds: 1);
        game.Tap("Close");
        game.Advance(seconds: 3);

        // Completion is tested first so that a hanging request fails the test and doesn't block
        // it. False is the answer for a closed popup.
        Assert.True(request.IsCompleted && !await request);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_remote_config_is_fetched_when_the_network_returns()
    {
        using var game = GameDriver.Start(new() { Online = false, RemoteConfig = new Dictionary<string, string> { ["reward_ads_delay"] = "5" } });
        // With the terms accepted, only the network holds the fetch back, so 60 is the value
        // without a remote config.
        PreferencesManager.GdprAccepted = true;
        game.Advance(seconds: 1);
        Assert.Equal(60, game.Get<GameDataManager>().RewardsDelay);

        game.Online = true;
        game.Advance(seconds: 1);
        Assert.Equal(5, game.Get<GameDataManager>().RewardsDelay);
    }
}
