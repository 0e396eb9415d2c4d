/*
 * Plays room dates from the offer to the return to the chat, and checks what they leave in the
 * player's record: gifts, experience, the place in the story, the saved state of the date and the
 * time of the next one. A date begins in one of two ways, by an invitation that costs gifts
 * (Invite, or BuyDate without the chat) or by a visit that the story brings (AcceptVisit). Leave
 * then ends or interrupts it, and ReturnToChat waits until the chat can be used again. RoomPlayer
 * does the playing and always takes free answers, so a paid one is given only where a test asks
 * for it.
 */
using Kestrune.Compiler;
using Kestrune.Tests.Galleries;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Dates;

/// <summary>Buying, playing, leaving and resuming a room date.</summary>
public sealed class RoomDateTests
{
    /// <summary>
    /// In gifts. An invitation costs this much, and so does skipping the wait for the next one.
    /// </summary>
    private const int Price = 25;

    /// <summary>
    /// Yuna is invited, and has answered a paid question before the player leaves. Ines and Zoe come unasked; Ines has a gift gallery in place of the date
    /// button, so the button is shown only for the rest of a date.
    /// </summary>
    [Theory]
    [InlineData("book_yuna", "played to its end")]
    [InlineData("book_yuna", "arrow")]
    [InlineData("book_yuna", "back key")]
    [InlineData("book_yuna", "killed")]
    [InlineData("book_yuna", "arrow of an earlier version")]
    [InlineData("book_ines", "played to its end")]
    [InlineData("book_ines", "arrow")]
    [InlineData("book_ines", "back key")]
    [InlineData("book_ines", "killed")]
    [InlineData("book_ines", "arrow of an earlier version")]
    [InlineData("book_zoe", "played to its end")]
    [InlineData("book_zoe", "arrow")]
    public void Who_leaves_a_room_date_comes_back_for_free_to_the_last_paid_answer(string bookId, string wayOut)
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.BookId = bookId;
        var isInvited = bookId == "book_yuna";
        // Counted before the invitation, so that the price shows up in the comparison after the
        // return.
        var gifts = player.Progress.GiftsCount;
        if (isInvited)
            Invite(player);
        else
            AcceptVisit(player);
        player.MeetGuest();
        var paid = isInvited ? BuyAnswer(player) : null;
        // The story's last message, not the date's. An invitation lies outside the story and must
        // leave it unchanged, while a finished visit moves it on.
        var place = player.Record.LastMessageId;
        Leave(player, wayOut);
        player.ReturnToChat();

        // Until the visit is over, the story waits at it. Earlier versions let the story go on.
        var isStoryWaiting = !isInvited && (wayOut is "arrow" or "back key" or "killed");
        Assert.Equal(gifts - (isInvited ? Price : 0), player.Progress.GiftsCount);
        Assert.Equal((isInvited || isStoryWaiting, false), (player.Record.LastMessageId == place, player.Progress.IsDateNow));
        Assert.Equal(isStoryWaiting, game.Names.Contains("Date"));
        if (wayOut != "played to its end")
        {
            // Also without the gifts for another date, and without waiting for the next one.
            player.Progress.SpendCurrency(Currency.Gifts, player.Progress.GiftsCount, ResourceTargetPlacement.chat_post);
            // Finishing the rest of a date must not start a new wait, so this time has to be the
            // same at the end.
            var nextDate = player.Record.NextArDateTime;
            // A waiting visit is resumed directly by its own button. Otherwise the way back leads
            // through the offer, which then has a button to continue in place of the one to buy.
            game.Tap(isStoryWaiting ? "Date" : "Room date");
            if (!isStoryWaiting)
                game.Tap("Back to the date");
            game.WaitUntil(() => game.Scene == "AR");
            player.PlayUntil(() => player.Answers.Count > 0);
            // The first choice after the return must lie behind the paid one. For a visit nothing
            // was paid, and the check has nothing to find.
            Assert.DoesNotContain(paid, player.Answers.Select(static answer => answer.UID));
            player.PlayUntil(() => game.Scene == "Chat");
            player.ReturnToChat();
            Assert.Equal((nextDate, isInvited), (player.Record.NextArDateTime, player.Record.LastMessageId == place));
        }

        // Leaving and resuming count as one date together.
        Assert.Equal(1, player.Record.CountArDateCompleted);
        Assert.DoesNotContain("Room date", game.Names);
        // The wait of a day is shown as a countdown, which begins with 23:5 during its first ten
        // minutes. Ines has no date button that could show it.
        Assert.Equal(bookId != "book_ines", game.Texts.Any(static text => text.StartsWith("23:5")));
    }

    [Fact]
    public void A_day_after_a_room_date_the_character_can_be_invited_again()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        Invite(player);
        player.PlayUntil(() => game.Scene == "Chat");
        player.WaitForChat();
        game.Advance(2);
        Assert.DoesNotContain("Room date", game.Names);

        // The wait has to end by the clock alone, without a new visit to the chat.
        game.Sleep(TimeSpan.FromDays(1));
        game.Advance(2);
        game.Tap("Room date");
        game.WaitUntil(() => game.Sees("Invite over"));
    }

    [Theory]
    [InlineData("Menu")]
    [InlineData("Chat")]
    public void The_gift_gallerys_bonus_is_locked_then_sells_the_date_and_is_filled_by_it(string scene)
    {
        using var collector = new Collector();
        var (game, progress) = (collector.Game, collector.Progress);
        var player = new RoomPlayer(game) { BookId = Collector.Book }.WithMoney();
        var photos = collector.GiftPhotos(isEvent: false);
        // Three photos are not enough to unlock the bonus. The fourth, bought further down, is.
        photos.Take(3).ToList().ForEach(static photo => photo.IsPurchased = true);
        if (scene == "Chat")
            player.OpenChat();
        collector.OpenGifts(isEvent: false);
        collector.Tap("Bonus");
        Assert.Equal(["GiftsGalleryViewPopup", "DateUnLockViewPopup"], game.Popups);
        game.Back();
        game.Advance(1);

        photos[3].IsPurchased = true;
        var gifts = progress.GiftsCount;
        collector.Tap("Bonus");
        // Closing the offer must lead back to the gallery and leave the bonus for sale.
        game.Back();
        game.Advance(1);
        Assert.Equal(["GiftsGalleryViewPopup"], game.Popups);
        collector.Tap("Bonus");
        // The second tap must not buy again, which the single price in the next check proves.
        game.DoubleTap("Invite over");
        game.Advance(2);
        Assert.Equal(("AR", 0, gifts - Price), (game.Scene, game.Popups.Count, progress.GiftsCount));

        player.PlayUntil(() => game.Scene == "Chat");
        // Also when the gallery was opened from the menu, the date ends in the chat of its own
        // character.
        Assert.Equal(Collector.Book, progress.CurrentBookId);

        // The last step is held back until the chat's gift button has shown it.
        game.WaitUntil(() => progress.CountCompletedGiftsPhoto(collector.Amelie) == 5);
    }

    [Fact]
    public void A_level_reached_by_the_purchase_is_celebrated_after_the_date()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        var record = player.Progress.PlayerProgressData;
        var level = record.PlayerLevel;
        // One point short of the next level, so that the experience from buying the date is enough
        // to reach it.
        record.CurrentExperience = game.Get<GameDataManager>().GetPlayerLevelData(level).Experience - 1;

        player.BuyDate();
        // The level is already reached during the date, but its popup has to wait until the player
        // is back in the chat.
        game.Advance(10);
        Assert.True(record.PlayerLevel > level);
        Assert.Empty(game.Popups);

        game.Back();
        game.WaitUntil(() => game.Popups.Contains("LevelUpRewardsViewPopup"));
        Assert.Equal("Chat", game.Scene);
    }

    [Fact]
    public void A_scene_that_fails_to_load_gives_the_gifts_back_and_the_chat_goes_on()
    {
        var player = RoomPlayer.Start(new() { ExtraFeatures = [new BrokenRoom()] });
        using var game = player.Game;
        // Part of the message that BrokenRoom throws. The error is expected here and must not fail
        // the test by itself.
        game.ExpectError("no room");
        player.OpenChat();
        var gifts = player.Progress.GiftsCount;

        game.Tap("Room date");
        game.WaitUntil(() => game.Sees("Invite over"));
        game.Tap("Invite over");
        game.Advance(2);
        player.WaitForChat();

        // The payment has to be undone in both places. With the paid mark left, the offer would
        // give a date for nothing.
        Assert.Equal((gifts, false), (player.Progress.GiftsCount, player.Record.IsArDatePaid));
        Assert.DoesNotContain("Date", game.Names);
        Assert.Contains("Room date", game.Names);
        // Leaving for the menu shows that the chat still reacts after the failed change of scene.
        game.Back();
        game.WaitUntil(() => game.Scene == "Menu");
    }

    [Fact]
    public void Too_few_gifts_open_the_shop_and_spend_nothing()
    {
        // Without WithMoney, and what gifts the player has are spent first, so that the price
        // cannot be met.
        var player = new RoomPlayer(MenuPlayer.Start());
        using var game = player.Game;
        player.Progress.SpendCurrency(Currency.Gifts, player.Progress.GiftsCount, ResourceTargetPlacement.chat_post);

        game.Get<SignalBus>().Fire(new ShowPurchaseArDatePopupSignal { ProfileData = player.Profile });
        game.Tap("Invite over");
        game.Advance(1);

        Assert.Equal(["PurchaseArDateViewPopup", "ShopViewPopup"], game.Popups);
        // Experience is checked too, because a purchase that went through would have added some.
        Assert.Equal((0, 0), (player.Progress.GiftsCount, player.Progress.PlayerProgressData.TotalExperience));
    }

    [Fact]
    public void A_paid_kiss_outlasts_a_kill_and_dims_the_room_until_the_next_place()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.SkipTutorial();
        player.BuyDate();
        // Stops as soon as the kiss is offered, before PlayUntil would take a free answer in its
        // place.
        player.PlayUntil(() => player.Answers.Any(IsKiss));
        var kiss = player.Answers.First(IsKiss);
        var gifts = player.Progress.GiftsCount - kiss.CurrencyPrice.Price;
        player.Answer(kiss);
        game.Advance(0.1);
        Assert.Equal(gifts, player.Progress.GiftsCount);

        Leave(player, "killed");
        // The date is already paid, so the offer has the button to continue. BuyDate would wait in
        // vain for the one to buy.
        player.BuyDate(button: "loc_ar_continue_button");
        game.Advance(1);
        Assert.True(player.Stage.IsLoadPerson);
        player.EnterRoom();
        // Ends when the camera mode is switched off for the kiss, or when a choice appears. The
        // empty list after it proves that the kiss came first and was not offered again.
        player.PlayUntil(() => !player.Stage.IsAR || player.Answers.Count > 0);
        Assert.Empty(player.Answers);
        Assert.DoesNotContain("Camera on", game.Names);

        // The camera mode has to come back by itself when the scene is over, without a tap on its
        // button.
        player.PlayUntil(() => player.Stage is { IsAR: true, IsShowPersonOnCamera: true });
        player.PlayUntil(() => game.Scene == "Chat");
        // A finished date must leave no state to resume. The purchase of the kiss stays on record,
        // and its price was taken only once.
        Assert.False(player.Record.CurrentDateARSave.NeedToLoadSave);
        Assert.True(player.Record.DateArSexPurchased);
        Assert.Equal(gifts, player.Progress.GiftsCount);

        static bool IsKiss(MessageVariant answer) => answer is DateMessageVariant { SexEffect: true };
    }

    [Fact]
    public void A_date_resumed_in_a_silent_intimate_scene_asks_for_the_camera_only_when_that_ends()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.OpenChat();
        // The saved state is written by hand, as if the player had left after the last choice of
        // the date. OpenChat has loaded the book that this needs.
        var choice = player.Progress.CurrentBook!.GetDateAR()!.ActionsList.OfType<DateMessageVariantsLists>().Last();
        player.Progress.SaveDateARCharacterAction(new("yuna", "show"));
        player.Progress.SaveDateARSelectedVariant(choice.MessageVariantsList.FindIndex(static answer => answer.SexEffect), choice.UID, sexVariant: true, silent: true);

        player.BuyDate(button: "loc_ar_continue_button");
        game.Advance(1);
        // The guest must not be loaded yet, nor the camera offered, as long as the silent scene
        // runs.
        Assert.False(player.Stage.IsLoadPerson);
        Assert.DoesNotContain("Camera on", game.Names);

        // The permission was not granted beforehand, so its question opens when the scene ends,
        // and takes the back key for itself. No tap on the camera button comes before it.
        player.PlayUntil(() => game.Get<Input>().BackTaker is not null);
        game.Tap("Allow");
        game.Advance(0.1);
        Assert.True(player.Stage.IsAR);
    }

    [Fact]
    public void Every_guest_arrives_and_stays_to_the_end()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        // Both those who can be invited and those who come in a chapter of the story. Books that
        // share a profile name are played once.
        var guests = game.Get<BookLibrary>().Cards.Values.Select(static card => card.Profile).Where(static profile => profile.IsARDate || profile.VisitChapter > 0).DistinctBy(static profile => profile.ProfileName).ToList();
        // With an empty list the loop would check nothing and the test would still pass.
        Assert.NotEmpty(guests);
        // Each date is bought, also with guests who would come unasked in the story, so the gifts
        // must last for the whole list.
        player.Progress.AddCurrency(Currency.Gifts, guests.Count * Price, ResourceTargetPlacement.relation_level_up);
        game.Get<IClock>().TimeScale = 6;

        foreach (var guest in guests)
        {
            player.BookId = guest.BundleId;
            // BuyDate waits until no popup is open, so whatever the last guest's chat has opened
            // must go first.
            game.Get<PopupManager>().CloseAll();
            player.BuyDate();
            player.PlayUntil(() => player.Stage.IsShowPersonOnCamera);
            player.PlayUntil(() => game.Scene == "Chat");
            game.Advance(0.5);
            Assert.Equal(1, player.Record.CountArDateCompleted);
        }
    }

    [Fact]
    public void A_date_that_ends_under_the_exit_question_leaves_once()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.BuyDate();
        player.PressWhileDateEnds("Back");
        game.Advance(0.2);
        Assert.Equal(["ExitVipDateViewPopup"], game.Popups);

        // The question is left unanswered. The end of the date has to close it and load the chat.
        player.WaitForChat();
        Assert.DoesNotContain("ExitVipDateViewPopup", game.Popups);
        Assert.Equal(2, game.Get<GameSceneManager>().GetActiveSceneCount());
    }

    [Fact]
    public void Who_comes_unasked_is_not_ready_before_and_can_be_asked_afterwards()
    {
        // Without WithMoney, which would also unlock the chapter from which dates are possible.
        var player = new RoomPlayer(MenuPlayer.Start()) { BookId = "book_jamal" };
        using var game = player.Game;
        player.OpenChat();
        game.Tap("Room date");
        Assert.Equal(["WaitDateViewPopup"], game.Popups);
        game.Back();
        game.Advance(1);
        Assert.DoesNotContain("Gifts", game.Names);

        game.Back();
        game.WaitUntil(() => game.Scene == "Menu");
        AcceptVisit(player);
        player.PlayUntil(() => game.Scene == "Chat");
        game.WaitUntil(() => game.Names.Contains("Gifts"));
        // Once the visit has taken place, the same character is reached by invitation.
        Assert.Equal(RoomDateWay.Invitation, player.Progress.FindRoomDate(player.Profile).Way);
    }

    [Fact]
    public void The_wait_for_the_next_room_date_can_be_skipped_for_gifts()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        var gifts = player.Progress.GiftsCount;
        player.Record.NextArDateTime = game.Get<IClock>().Local().AddHours(3);

        game.Get<SignalBus>().Fire(new ShowResetArTimerPopupSignal { ProfileData = player.Profile });
        game.Advance(1.5);
        // Three hours less 1.5 seconds leave 02:59:58.5, shown without the fraction.
        Assert.True(game.Sees("02:59:58"));
        game.DoubleTap("Skip the wait");
        game.Advance(1);

        // The smallest date stands for no wait at all.
        Assert.Equal((gifts - Price, DateTime.MinValue), (player.Progress.GiftsCount, player.Record.NextArDateTime));
    }

    private static void Invite(RoomPlayer player)
    {
        // Works only for a character whose chat has the date button. The double tap must pay once,
        // which the callers see in the gifts.
        var game = player.Game;
        player.OpenChat();
        game.Tap("Room date");
        game.Advance(0.5);
        Assert.DoesNotContain("Room date", game.Names);
        game.WaitUntil(() => game.Sees("Invite over"));
        game.DoubleTap("Invite over");
        game.WaitUntil(() => game.Scene == "AR");
    }

    /// <summary>Opens the chat at the visit that the story offers, and lets the guest in.</summary>
    private static void AcceptVisit(RoomPlayer player)
    {
        var game = player.Game;
        player.LoadBook();
        // The book must be loaded before its chapters can be searched, and must contain exactly
        // one visit, or Single throws. The record is then set to that visit, so that the chat
        // opens there without the story being played.
        var visit = player.Progress.CurrentBook!.Chapters.SelectMany(static chapter => chapter.ActionsList).OfType<DateAR>().Single();
        (player.Record.LastMessageId, player.Record.LastMessageIndex) = (visit.UID, visit.Index);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.WaitUntil(() => game.Names.Contains("Date"));
        Assert.DoesNotContain("Room date", game.Names);
        game.Tap("Date");
        game.WaitUntil(() => game.Scene == "AR");
    }

    /// <summary>Gives the first answer that costs something, and returns its id.</summary>
    private static string BuyAnswer(RoomPlayer player)
    {
        // Free answers are taken until a choice has one that costs coins. Answers that cost gifts,
        // such as the kiss, do not count.
        player.PlayUntil(() => player.Answers.Any(IsPaid));
        var answer = player.Answers.First(IsPaid);
        player.Answer(answer);
        player.Game.Advance(0.1);
        return answer.UID;

        static bool IsPaid(MessageVariant answer) => answer.CurrencyPrice is { CurrentCurrency: Currency.Coins, Price: > 0 };
    }

    private static void Leave(RoomPlayer player, string wayOut)
    {
        var game = player.Game;
        switch (wayOut)
        {
            case "played to its end":
                player.PlayUntil(() => game.Scene == "Chat");
                break;
            case "back key":
                // The presses after the first must not leave the chat too, which is still being loaded.
                for (var press = 0; press < 4; press++)
                {
                    game.Back();
                    game.Advance(0.2);
                }

                break;
            case "killed":
                // The restart replaces the game's services. The player object stays usable because
                // its properties look them up anew on each access.
                game.Kill();
                game.Restart();
                MenuPlayer.EnterMenu(game);
                game.Get<PopupManager>().CloseAll();
                player.LoadBook();
                _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
                break;
            default:
                // Both arrow cases come here. Staying once shows that the question can be closed
                // and asked again.
                game.Tap("Back");
                game.Tap("Stay");
                game.Advance(1);
                game.Tap("Back");
                // The question names what a return will bring, and the saved state decides which
                // text it is: with a paid answer the date goes on after it, without one it begins
                // again.
                game.WaitUntil(() => game.Sees(player.Record.CurrentDateARSave.NeedToLoadSave ? "after your last paid answer" : "starts again"));
                if (wayOut == "arrow of an earlier version")
                    LetStoryGoOn(player);
                game.Tap("Leave for now");
                break;
        }
    }

    /// <summary>Earlier versions took the payment back, and stored the start of a visit like an answer.</summary>
    private static void LetStoryGoOn(RoomPlayer player)
    {
        player.Record.IsArDatePaid = false;
        // For an invitation the last message is no visit, so only the payment is taken back. For a
        // visit the stored answer lets the story move past it.
        if (player.Progress.CurrentBook!.FindSavedAction(player.Record.LastMessageId) is DateAR visit)
            player.Progress.SaveSelectedVariant(visit.Index, 0, visit.UID);
    }

    private sealed class BrokenRoom : Feature
    {
        /// <summary>
        /// Fails while the scene is being set up, after the date has been paid for.
        /// </summary>
        public override void ARScene(Bindings bindings) => throw new InvalidOperationException("There is no room.");
    }
}
