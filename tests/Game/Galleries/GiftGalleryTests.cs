/*
 * Tests of the gift galleries, where photos are bought with presents and a finished set leads to a
 * bonus, either a room date or the totem. They cover the ordinary gallery and the holiday one,
 * which also asks for event points, and the effects on the chat, the shop and the tabs. Most start
 * from a Collector, prepare the record directly and then tap through the game. Listen collects the
 * signals sent to other features, so a test can check where a tap led, and CloseAllAboveGallery
 * clears what those signals opened.
 */
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Galleries;

public sealed class GiftGalleryTests
{
    private const string Gallery = "GiftsGalleryViewPopup";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_gift_gallery_leads_from_its_first_opening_to_its_bonus(bool hasRoomDate)
    {
        using var player = new Collector(chapter: 0);
        var (game, progress) = (player.Game, player.Progress);
        // Set before the gallery is first opened, since it decides whether the bonus is a room
        // date or the totem.
        player.Amelie.ARDate = hasRoomDate ? "true" : "";
        var asked = Listen(game);
        player.Tap("Messages tab");
        player.Tap("Gifts");
        // At chapter 0 the button explains what is missing; after the record is raised to chapter
        // 1 the same button opens the gallery.
        Assert.Equal(["SympathyLevelRequiredGiftViewPopup"], game.Popups);
        player.Tap("Got it");

        player.Record.UnlockedChapterIndex = 1;
        player.Tap("Gifts");
        var photos = player.GiftPhotos(isEvent: false);
        // The first opening brings a starting stock of 20 presents, of the kind that the first
        // photo asks for.
        Assert.Equal(20, progress.GetPhotoGiftsCount(photos[0].PhotoGiftsType));
        foreach (var photo in photos)
        {
            // Tapped before each purchase, so the bonus is tried while at least one photo is still
            // missing.
            player.Tap("Bonus");
            CloseAllAboveGallery(game);
            var (kind, price) = (photo.PhotoGiftsType, game.Get<GameDataManager>().GetCurrencyPrice(photo.Price).Price);
            player.Tap(photo.PhotoId);
            Assert.DoesNotContain("Caption", game.Names);
            // One present short of the price, so that Give must lead to the shop and the single
            // present added below is exactly enough.
            progress.GetPhotoGiftsData(kind).Count = price - 1;
            player.Tap("Give");
            Assert.Equal([Gallery, "ShopViewPopup"], game.Popups);
            CloseAllAboveGallery(game);

            player.Give(Currency.PhotoGifts, 1, $"{kind}");
            // The label must follow the new stock while the gallery stays open.
            Assert.True(game.Sees($"{price}/{price}"));
            // The second tap must not buy again, and the press of the back key right after it must
            // not close the gallery during the effect.
            game.DoubleTap("Give");
            game.Back();
            Assert.Equal((true, 0, Gallery), (photo.IsPurchased, progress.GetPhotoGiftsCount(kind), game.Popups.Single()));
            // The effect needs time before the viewer with the blurred photo is open and can be
            // scratched.
            game.Advance(5);
            player.Scratch(photo);
            player.Tap("Caption", wait: 0.5);
            Assert.True(game.Sees(progress.GetBookText(photo.Message!.TranslationIndex)));
        }

        // One entry for each of the four photos. The entries from the shop are filtered out, and
        // without a room date the locked bonus sends none of these signals.
        Assert.Equal(hasRoomDate ? ["locked", "locked", "locked", "locked"] : [], asked.Where(static what => what is "locked" or "date" or "totem"));
        player.Tap("Bonus");
        if (hasRoomDate)
        {
            Assert.Equal("date", asked[^1]);
            return;
        }

        // The totem has not been met yet: the player is led to it, and the bonus is kept.
        Assert.Equal((MenuTabs.Profile, false), (game.Find<Views.MainScreenView>().GetMenuTabs(), player.Record.IsGetUpdateTotem));
        // Meets the totem by way of the progress manager, after which the kept bonus can be used
        // when the gallery is opened again.
        progress.OpenTotem();
        progress.CollectTotemReward(Currency.Coins);
        game.Get<PopupManager>().CloseAll();
        player.OpenGifts(isEvent: false);
        // A double tap may ask for the totem only once, and the bonus must be gone afterwards.
        game.DoubleTap("Bonus");
        game.Advance(1);
        CloseAllAboveGallery(game);
        Assert.Single(asked, "totem");
        Assert.DoesNotContain("Bonus", game.Names);
        // One more than the four photos, as the bonus counts as a step of its own.
        Assert.Equal(5, progress.CountCompletedGiftsPhoto(player.Amelie));
    }

    /// <summary>Earlier versions led to the room date from every gallery. Amelie stands for a character whose gallery now ends in the totem.</summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(false, 1, false)]
    [InlineData(false, 2, true)]
    public void After_the_totem_a_gallery_leads_to_the_room_date_of_a_character_who_can_be_invited(bool isBegunEarlier, int chapter, bool canInvite)
    {
        // The visit is possible from chapter 2. A record at chapter 1 is therefore refused, one at
        // chapter 2 is accepted, and one begun earlier is accepted at chapter 1 all the same.
        using var player = new Collector(chapter);
        (player.Amelie.ARDate, player.Amelie.VisitChapter) = ("", 2);
        player.Record.KnowsVisits = !isBegunEarlier;
        player.GiftPhotos(isEvent: false).ForEach(static photo => photo.IsPurchased = true);
        player.Progress.OpenTotem();
        player.Progress.CollectTotemReward(Currency.Coins);
        // Listening starts after the preparation, so that only the signals caused by the taps on
        // the bonus are recorded.
        var asked = Listen(player.Game);
        player.OpenGifts(isEvent: false);

        player.Tap("Bonus");
        CloseAllAboveGallery(player.Game);
        // After the totem the bonus stays only if a room date can follow it.
        Assert.Equal(canInvite, player.Game.Names.Contains("Bonus"));
        if (canInvite)
            player.Tap("Bonus");

        Assert.Equal(canInvite ? ["totem", "date"] : ["totem"], asked);
        // The stage is the same after one tap as after two, so the tap that leads to the date adds
        // nothing to the totem.
        Assert.Equal(1, player.Progress.StageTotem);
    }

    [Fact]
    public void A_gallery_counts_down_to_the_next_room_date_as_the_chat_does()
    {
        using var player = new Collector();
        var game = player.Game;
        player.GiftPhotos(isEvent: false).ForEach(static photo => photo.IsPurchased = true);
        player.Record.NextArDateTime = game.Get<IClock>().Local().AddHours(3);
        var asked = Listen(game);
        player.OpenGifts(isEvent: false);
        Assert.True(game.Sees("Next date in"));
        // Opening the gallery takes a little over a second of the three hours, and leaving out the
        // last digit allows for a few seconds more.
        Assert.Contains(game.Texts, static text => text.StartsWith("02:59:5"));
        Assert.DoesNotContain("Bonus", game.Names);

        // Once the waiting time has passed, the open gallery must bring its bonus back by itself.
        game.Sleep(TimeSpan.FromHours(3));
        game.Advance(2);
        player.Tap("Bonus");
        Assert.Equal(["date"], asked);
    }

    /// <summary>Jamal takes presents only after his first visit. In earlier versions he took them after the first chapter.</summary>
    [Fact]
    public void A_gallery_that_an_earlier_version_has_opened_stays_open()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var jamal = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_jamal")!;
        progress.AddMatchProfile(jamal);
        var record = progress.LoadOrCreateBookProgress(jamal);
        (record.UnlockedChapterIndex, record.KnowsVisits) = (1, true);
        game.Tap("Messages tab");
        game.Advance(1);
        Assert.DoesNotContain("Gifts", game.Names);

        // Now the record counts as begun earlier. The tab is left and entered again, because the
        // change is made behind the page's back.
        record.KnowsVisits = false;
        game.Tap("Profile tab");
        game.Tap("Messages tab");
        game.Tap("Gifts");
        game.Advance(1);
        Assert.Equal([Gallery], game.Popups);
        // The old record must also keep another way to the room date than the visit.
        Assert.NotEqual(RoomDateWay.Visit, progress.FindRoomDate(jamal).Way);
    }

    [Fact]
    public void An_event_gallery_asks_for_both_currencies_and_stops_selling_when_the_event_ends()
    {
        using var player = new Collector();
        var (game, progress) = (player.Game, player.Progress);
        var asked = Listen(game);
        var photos = player.GiftPhotos(isEvent: true);
        player.JoinEvent();
        player.OpenGifts(isEvent: true);
        game.Back();
        player.OpenGifts(isEvent: false);
        game.Back();
        player.OpenGifts(isEvent: true);
        // Three openings of two galleries have brought the starting stock of 20 only once.
        Assert.Equal(20, progress.GetAllGiftDates().Sum(static gifts => gifts.Count));

        // Short of points, of both, of gifts.
        Refused(photos[0]);
        Refused(photos[1]);
        // With 100 points in hand only the presents are missing for the second photo, so the third
        // refusal asks for those. When both were short, the points were asked for first.
        player.Give(Currency.EventPoints, 100);
        Refused(photos[1]);
        Assert.Equal(["EventPoints", "EventPoints", "PhotoGifts"], asked);

        player.Tap(photos[0].PhotoId);
        player.Tap("Give", wait: 5);
        player.Scratch(photos[0]);
        // The photo cost 40 of the 100 points and 6 of the 20 presents.
        Assert.Equal((60, 14), (progress.EventPointsCount, progress.GetPhotoGiftsCount(photos[0].PhotoGiftsType)));
        // The two galleries count their photos separately.
        Assert.Equal((1, 0), (progress.CountCompletedGiftsEventPhoto(player.Amelie), progress.CountCompletedGiftsPhoto(player.Amelie)));

        player.Give(Currency.PhotoGifts, 50, $"{photos[1].PhotoGiftsType}");
        player.Tap(photos[1].PhotoId);
        // The photo is selected while the event runs and Give is tapped a minute after its end, so
        // the open page has to notice the end by itself.
        game.Sleep(progress.TimeFinishEvents.AddMinutes(1) - game.Get<IClock>().Utc());
        player.Tap("Give");
        Assert.Equal((false, 50), (photos[1].IsPurchased, progress.GetPhotoGiftsCount(photos[1].PhotoGiftsType)));
        Assert.True(game.Sees("Back with the next holiday"));
        // A photo already bought can still be viewed after the event.
        player.Tap(photos[0].PhotoId);
        player.Tap("Photo");
        Assert.Equal([Gallery, "FullScreenImageViewPopup"], game.Popups);

        // Tries to buy a photo that cannot be paid for and closes the shop again, which leaves its
        // currency in the recorded signals.
        void Refused(GiftsPhoto photo)
        {
            player.Tap(photo.PhotoId, wait: 0.1);
            player.Tap("Give");
            CloseAllAboveGallery(game);
        }
    }

    [Fact]
    public void Collecting_something_in_the_shop_unlocks_no_holiday_present_before_the_holiday()
    {
        // The clock starts before the next event, so that the gallery can be opened ahead of the
        // holiday and kept open into it.
        using var player = new Collector(options: new() { Now = new(2026, 12, 31, 12, 0, 0, TimeSpan.Zero) });
        var game = player.Game;
        game.HaveSmiled();
        player.Tap("Messages tab");
        player.Tap("Event gifts");
        player.Tap("Gift shop");
        // Something is collected in the shop while the gallery lies open below it, and the gallery
        // must still say afterwards that it is waiting for the holiday.
        player.Tap("Get it free", wait: 3);
        player.Tap("Back");
        Assert.Equal([Gallery], game.Popups);
        Assert.True(game.Sees("Back with the next holiday"));

        // The page has stayed open until the holiday.
        game.Sleep(player.Progress.GetNextEventStart.AddMinutes(1) - game.Get<IClock>().Utc());
        player.Tap(player.GiftPhotos(isEvent: true)[1].PhotoId);
        player.Tap("Give");
        // The shop opening shows that the gallery sells again without being reopened; the player
        // just cannot pay.
        Assert.Equal([Gallery, "ShopViewPopup"], game.Popups);
    }

    [Theory]
    [InlineData("nothing", false)]
    [InlineData("nothing, and Amelie's chat is removed", false)]
    [InlineData("one present", true)]
    [InlineData("everything for a character who is still to be met", true)]
    public void Hearts_are_announced_and_sold_only_while_there_is_a_holiday_present_left_to_give(string left, bool areWanted)
    {
        using var player = new Collector(options: new() { Now = new(2027, 1, 5, 12, 0, 0, TimeSpan.Zero) });
        var (game, progress) = (player.Game, player.Progress);
        MenuPlayer.KnowJuiceBar();
        var women = game.Get<GameDataManager>().GetProfilesCardsList().FindAll(static card => card is { IsGiftsEvent: true, Gender: "f" });
        // Matches every woman with holiday presents, but leaves one out when a character is still
        // to be met. With 0, SkipLast drops nobody.
        women.SkipLast(left.Contains("still to be met") ? 1 : 0).ToList().ForEach(woman => progress.AddMatchProfile(woman));
        game.Advance(1);
        // All holiday photos of the matched characters are bought, and then one of Amelie's is
        // opened again, so exactly that one is left to give.
        foreach (var photo in progress.GetMatchedProfiles().SelectMany(profile => progress.LoadOrCreateBookProgress(profile).GetGiftsEventPhotos))
            photo.IsPurchased = true;
        var last = player.GiftPhotos(isEvent: true)[^1];
        last.IsPurchased = false;

        game.HaveSmiled();
        Return(TimeSpan.Zero);
        player.Tap("Count me in");
        Assert.True(SellsHearts());

        // Enough of both currencies for the last photo, so that buying it never leads to the shop.
        player.Give(Currency.EventPoints, 200);
        player.Give(Currency.PhotoGifts, 50, $"{last.PhotoGiftsType}");
        if (left != "one present")
        {
            player.OpenGifts(isEvent: true);
            player.Tap(last.PhotoId);
            player.Tap("Give", wait: 5);
            player.Scratch(last);
            player.Tap("Back");
        }

        Assert.Equal(areWanted, SellsHearts());
        if (left.Contains("removed"))
            progress.RemoveChat(player.Amelie);

        // The next holiday has begun. The hearts left from this one become experience all the same.
        Return(TimeSpan.FromDays(21));
        player.Tap("Collect");
        Assert.Equal(0, progress.EventPointsCount);

        Return(TimeSpan.FromHours(1));
        // The invitation to the next holiday appears only if a present is left, just like the
        // hearts in the shop.
        Assert.Equal(areWanted, game.Names.Contains("Count me in"));

        game.Restart();
        MenuPlayer.EnterMenu(game);
        game.Advance(5);
        Assert.Empty(game.Popups);
        // The answer must be the same when it is worked out from the loaded record.
        Assert.Equal(areWanted, SellsHearts());

        // Plays an absence: the game is paused while the clock moves on, and the wait after the
        // resume gives popups time to appear.
        void Return(TimeSpan absence)
        {
            game.Pause();
            game.Sleep(absence);
            game.PutOffDailyReward();
            game.Resume();
            game.Advance(5);
        }

        bool SellsHearts()
        {
            player.Tap("Shop");
            game.Drag(187, 500, 187, 100, 0.3);
            game.Advance(2);
            var isSold = game.Names.Contains("Buy Ev_Lootbox1");
            // Proves that the list was scrolled to the lootboxes. Otherwise hearts that are merely
            // out of view would pass for hearts not sold.
            Assert.Contains("Buy Lootbox4", game.Names);
            player.Tap("Back");
            return isSold;
        }
    }

    [Fact]
    public void After_a_room_date_the_gallery_asks_for_one_photo_less()
    {
        using var player = new Collector();
        player.OpenGifts(isEvent: false);
        Assert.True(player.Game.Sees("after 4 photos"));

        player.Game.Back();
        player.Progress.FinishArDate();
        player.Progress.IsShowFullProgressGifts = false;
        // The single bought photo accounts for the whole step from 4 to 3.
        player.GiftPhotos(isEvent: false)[0].IsPurchased = true;
        player.OpenGifts(isEvent: false);
        Assert.True(player.Game.Sees("after 3 photos"));
    }

    [Theory]
    [InlineData("killed")]
    [InlineData("closed")]
    public void A_gift_photo_stays_bought_when_its_effect_is_cut_short(string how)
    {
        using var player = new Collector();
        var game = player.Game;
        player.OpenGifts(isEvent: false);
        // The tests that let the effect finish wait 5 seconds, so 0.3 seconds stops in the middle
        // of it.
        player.Tap("Give", wait: 0.3);
        if (how == "killed")
        {
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
        }

        // In the closed case this is what cuts the effect short; after a restart it clears
        // whatever the menu has opened.
        game.Get<PopupManager>().CloseAll();
        game.Advance(5);
        // The interrupted effect must not open the viewer later on its own.
        Assert.DoesNotContain("FullScreenImageViewPopup", game.Popups);
        game.Get<PopupManager>().CloseAll();
        player.OpenGifts(isEvent: false);
        // The button offers the photo for viewing instead of for sale, which shows that the
        // purchase was kept.
        player.Tap("Photo");
        var photo = player.GiftPhotos(isEvent: false)[0];
        player.Scratch(photo);
        // Charged once: 20 presents less the price of 6.
        Assert.Equal((true, 14), (photo.IsPurchased, player.Progress.GetPhotoGiftsCount(photo.PhotoGiftsType)));
    }

    [Fact]
    public void A_cloud_load_refreshes_the_photos_and_the_bonus_and_keeps_the_selection()
    {
        using var player = new Collector();
        var game = player.Game;
        var photos = player.GiftPhotos(isEvent: false);
        photos.ForEach(static photo => photo.IsPurchased = true);

        // Downloaded first, so that the reload has no download popup to show.
        _ = game.Get<Controllers.Popups.AssetsDownloadPopupController>().CheckAssets(skipVersion: true);
        game.Advance(10);
        player.OpenGifts(isEvent: false);
        player.Tap(photos[2].PhotoId);
        Assert.DoesNotContain("Give", game.Names);

        // The clone takes the place of the photo in the record, as a load does, and differs from
        // it in being unsold. A gallery that still held the old object would show the photo as
        // bought and the bonus as open.
        var reloaded = player.Record.GiftsPhotos[photos[2].PhotoId] = (GiftsPhoto)photos[2].Clone();
        reloaded.IsPurchased = false;
        player.Fire(new LoadDataServer { IsUpdate = true });
        var asked = Listen(game);
        // Must be locked again, since the reloaded photo is not bought.
        player.Tap("Bonus");
        CloseAllAboveGallery(game);
        player.Give(Currency.PhotoGifts, 100, $"{reloaded.PhotoGiftsType}");
        // The photo is not tapped again after the load, so Give reaches it only if the selection
        // was kept.
        player.Tap("Give", wait: 5);
        player.Scratch(reloaded);
        player.Tap("Bonus");

        Assert.True(reloaded.IsPurchased);
        Assert.Equal(["locked", "date"], asked);
    }

    [Fact]
    public void The_chats_buttons_show_the_progress_and_the_totem_bonus_leaves_the_chat()
    {
        using var player = new Collector();
        var (game, progress) = (player.Game, player.Progress);
        player.JoinEvent();
        // The ordinary gallery is complete, and the holiday gallery has its first three photos.
        foreach (var photo in player.GiftPhotos(isEvent: false).Concat(player.GiftPhotos(isEvent: true).Take(3)))
            photo.IsPurchased = true;
        progress.FinishArDate();
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Advance(0.2);

        // The step earned on the room date is held back at first, and then fills the bar.
        var chat = game.Find<Views.ChatView>();
        var dots = chat.PhotoGiftsButton.Find<Views.GiftProgressDots>()!;
        Assert.Equal(0.77f, dots.Value, precision: 2);
        game.Advance(8);
        Assert.Equal(1, dots.Value);
        var ring = chat.PhotoGiftsEventButton.Find<ProgressRing>()!;
        // JoinEvent moves the clock to one day after the start of the event, which leaves 13 days.
        Assert.Equal((true, true), (ring.Live, game.Sees("13d 0h")));
        Assert.Equal(0.77f, ring.Value, precision: 2);

        player.Tap("Holiday gifts");
        player.Tap("Bonus");
        // The totem is met in the menu, so the bonus has to leave the chat scene and close the
        // gallery as well.
        Assert.Equal(("Menu", MenuTabs.Profile), (game.Scene, game.Find<Views.MainScreenView>().GetMenuTabs()));
        Assert.DoesNotContain(Gallery, game.Popups);
    }

    [Fact]
    public void Steady_presses_of_the_back_key_leave_the_gallery_and_the_chat_below_only_after_a_moment()
    {
        using var player = new Collector();
        var game = player.Game;
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.WaitUntil(() => game.Scene == "Chat");
        game.Advance(1);
        player.OpenGifts(isEvent: false);

        // Three presses at intervals of 0.2 seconds may close the gallery but must not leave the
        // chat below.
        for (var press = 0; press < 3; press++)
        {
            game.Back();
            game.Advance(0.2);
        }

        Assert.Equal(("Chat", 0), (game.Scene, game.Popups.Count));

        // This press comes 0.6 seconds after the first and only 0.2 after the third, so the
        // ignored presses must not prolong the wait.
        game.Back();
        game.Advance(1);
        Assert.Equal("Menu", game.Scene);
    }

    /// <summary>Records the signals that the gallery sends to other features.</summary>
    private static List<string> Listen(GameDriver game)
    {
        // The list keeps growing after it is returned, and signals fired before the call are
        // missing from it. A locked bonus and a locked chapter share one signal and are told apart
        // by its flag.
        var (asked, bus) = (new List<string>(), game.Get<SignalBus>());
        bus.Subscribe<ShowShopPopupSignal>(signal => asked.Add($"{signal.Currency}"));
        bus.Subscribe<ShowDateUnLockPopupSignal>(signal => asked.Add(signal.IsGiftsAr ? "locked" : "chapter"));
        bus.Subscribe<ShowPurchaseArDatePopupSignal>(() => asked.Add("date"));
        bus.Subscribe<ShowTotemPopupSignal>(() => asked.Add("totem"));
        return asked;
    }

    private static void CloseAllAboveGallery(GameDriver game)
    {
        var popups = game.Get<PopupManager>();
        // Closes from the top down and stops at the last window, so the check below fails if
        // something other than the gallery was at the bottom.
        while (popups.Windows.Count > 1)
            popups.Close(popups.GetCurrentPopupView());
        Assert.Equal([Gallery], game.Popups);
    }
}
