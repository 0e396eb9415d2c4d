/*
 * Drives the game's chat through its screens and checks what it shows against what the player's
 * progress stores. A typical test lets a StoryPlayer step or jump to a known point of the story,
 * disturbs the game there with a crash, a purchase, a language change or a tap, and then compares
 * lines, balances, popups or positions. A crash is Kill, Restart and Open, in that order. Read
 * plays a whole book and returns its lines and balances, so that two runs can be compared. Message
 * ids, button texts and prices come from the story's content, so editing that content can break a
 * test while the game still works.
 */
using Kestrune.Compiler;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Story;

public sealed class ChatTests
{
    /// <summary>Amelie's line for the evening photo that her first chapter ends with.</summary>
    private const string EveningLine = "The red light's on. Come closer, and not a word";

    /// <summary>
    /// The names come from the content folder itself, so a new book with a card is tested without
    /// being listed here.
    /// </summary>
    public static TheoryData<string> AllBooks
    {
        get
        {
            // A juice-bar book has no card and no chat.
            var folder = Path.Combine(Checkout.Content, "books");
            return [.. BookSource.Names(folder).Where(name => new BookCompiler().ReadCards(BookSource.Load(folder, name)).Any())];
        }
    }

    /// <summary>
    /// The book is read twice, first undisturbed and then with random exits, restarts and crashes.
    /// A line told twice, or a reward lost or paid again on the way, shows up as a difference
    /// between the two runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(AllBooks))]
    public void Leaving_restarting_and_killing_the_game_change_neither_story_nor_balances(string name)
    {
        var (lines, balances) = Read($"book_{name}", _ => { });

        // The seed is the length of the name, so a failing book meets the same draws when the test
        // runs again. Books with names of equal length share one sequence.
        var random = new Random(name.Length);
        var (linesAgain, balancesAgain) = Read($"book_{name}", player =>
        {
            // A draw lies between 0 and 59 and three values act, so about one step in twenty is
            // disturbed.
            switch (random.Next(60))
            {
                // With a popup open the draw has no effect, since no other case takes 0.
                case 0 when player.Game.Popups.Count == 0:
                    player.Leave();
                    player.Open();
                    break;
                case 1:
                    player.Game.Restart();
                    player.Open();
                    break;
                case 2:
                    player.Game.Kill();
                    player.Game.Restart();
                    player.Open();
                    break;
            }
        });

        Assert.Equal(lines, linesAgain);
        Assert.Equal(balances, balancesAgain);
    }

    [Fact]
    public void A_photo_offer_updates_when_tickets_are_earned()
    {
        using var player = new StoryPlayer("book_amelie");
        // Steps until the offer is on screen, because it is the open offer that has to change, not
        // one built after the award.
        while (!player.Game.Names.Contains("Use tickets"))
            player.Step();
        // The award is exactly the shortfall, so it ends at the price: with 2 tickets of 5, 3 are
        // added.
        var missing = player.Progress.GetPhotoTicketsPrice("book_amelie") - player.Progress.GetTicketsCount("book_amelie");
        Assert.Contains(player.Game.Texts, static text => text.EndsWith("/5", StringComparison.Ordinal));

        player.Progress.AddCurrency(Currency.Tickets, missing, ResourceTargetPlacement.relation_level_up, "book_amelie");

        // No time is advanced after the award, so the offer has to redraw while AddCurrency runs.
        Assert.DoesNotContain(player.Game.Texts, static text => text.EndsWith("/5", StringComparison.Ordinal));
    }

    /// <summary>
    /// Each row names the photo, the button to tap, the currency and the price. amelie_dress stands
    /// twice because it can be paid for in coins or in tickets.
    /// </summary>
    [Theory]
    [InlineData("amelie_listening", "Buy the photo", Currency.Coins, 25)]
    [InlineData("amelie_dress", "Buy the photo", Currency.Coins, 25)]
    [InlineData("amelie_dress", "Use tickets", Currency.Tickets, 5)]
    [InlineData("amelie_redlight", "Buy the evening photo", Currency.Gifts, 12)]
    public void A_bought_photo_is_charged_once_and_survives_a_crash(string photo, string button, Currency currency, int price)
    {
        using var player = new StoryPlayer("book_amelie");
        // Five tickets cover the price in the ticket row. The other rows get them too, which does
        // no harm, as they compare another currency.
        player.Progress.AddCurrency(Currency.Tickets, 5, ResourceTargetPlacement.relation_level_up, "book_amelie");
        // Jumps to the action that sends the photo. The search covers the chapters' own action
        // lists and does not descend into the branches of a choice; First throws if the photo is
        // not there.
        player.Reopen(player.Progress.CurrentBook!.Chapters.SelectMany(chapter => chapter.ActionsList).First(action => action is Photo sent && sent.PhotoId == photo));
        while (!player.Game.Names.Contains(button))
            player.Step();
        // Read after the last step, since the story may pay or charge something on the way to the
        // offer.
        var balance = Balance();

        player.Game.Tap(button);
        // Kill comes straight after the tap, so the purchase must already be stored by then and
        // cannot wait for a later save.
        player.Game.Kill();
        player.Game.Restart();
        player.Open();

        Assert.Equal(balance - price, Balance());
        // IsBlurred is still true for a bought photo, so IsPurchased is the flag that tells
        // whether it was paid for.
        Assert.True(player.Record.UnlockedPhotos[photo] is { IsPurchased: true, IsBlurred: true });
        Assert.DoesNotContain(button, player.Game.Names);

        // Reads the balance afresh at each call. Any currency other than coins and gifts falls
        // through to the tickets, so a row with a new currency needs its own arm.
        int Balance() => currency switch
        {
            Currency.Coins => player.Progress.CoinsCount,
            Currency.Gifts => player.Progress.GiftsCount,
            _ => player.Progress.GetTicketsCount("book_amelie"),
        };
    }

    [Fact]
    public void The_photo_offer_at_a_chapters_end_shows_a_purchase_made_in_the_gallery()
    {
        using var player = new StoryPlayer("book_amelie");
        while (!player.Game.Names.Contains("Buy the evening photo"))
            player.Step();
        Assert.True(player.Game.Sees(EveningLine));
        // Fetched while the photo is still locked, because the purchase below needs the object and
        // the query looks for locked photos.
        var offered = player.Record.GetLockedHotPhoto(0, "")!;

        // The purchase goes to the progress directly and not through the chat's button, so the
        // open offer has to notice it from there.
        player.Progress.PurchasePhoto(player.Progress.CurrentProfile!, offered, PhotoUnlockSourceType.Chat, Currency.Gifts);
        player.Game.Advance(0.5);

        Assert.DoesNotContain("Buy the evening photo", player.Game.Names);
        Assert.False(player.Game.Sees(EveningLine));
    }

    [Fact]
    public void A_photo_that_was_not_bought_is_offered_after_the_next_chapter_without_its_line()
    {
        using var player = new StoryPlayer("book_amelie");
        while (!player.Game.Names.Contains("Buy the evening photo"))
            player.Step();
        // Kept so that the photo offered later can be compared with this very object.
        var offered = player.Record.GetLockedHotPhoto(0, "");

        // The last action of the second chapter; its reward has to be collected before the offer
        // is awaited.
        player.PlayTo(player.Progress.CurrentBook!.Chapters[1].ActionsList[^1].UID);
        player.CollectReward();
        player.Game.WaitUntil(() => player.Game.Names.Contains("Buy the evening photo"));

        // Same compares references: the photo left over from chapter index 0 is the one found for
        // index 1, not a similar one.
        Assert.Same(offered, player.Record.GetLockedHotPhoto(1, ""));
        Assert.False(player.Game.Sees(EveningLine));
    }

    [Fact]
    public void The_caption_of_a_chapter_photo_is_in_the_storys_language()
    {
        using var player = new StoryPlayer("book_amelie");
        player.Progress.UpdateBookSelectedLanguage("es", notify: true);
        player.Game.Advance(0.5);
        // The interface is set to a third language, so the Spanish caption can come neither from
        // it nor from the English text.
        player.Game.Get<Translations>().CurrentLanguage = "German";

        while (!player.Game.Names.Contains("Buy the evening photo"))
            player.Step();

        Assert.True(player.Game.Sees("Luz roja. Acércate, y ni una palabra"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_toast_covers_neither_lines_nor_answers_and_a_key_dismisses_it(bool pressesKey)
    {
        using var player = new StoryPlayer("book_amelie");
        // Stops at a choice with a priced answer, where the toast has both chat lines and answers
        // to keep clear of.
        while (!player.View.InputView.Answers.Any(static answer => answer.CurrencyPrice.Price > 0))
            player.Step();
        // Scale 1 is set after the approach, so that the short waits below fall within the toast's
        // time on screen.
        player.Game.Get<IClock>().TimeScale = 1;
        player.Game.Advance(0.6);
        var toast = player.Game.Find<ReactionNotificationView>();
        // Vertical positions grow downwards: the toast has to lie between the bottom of the chat
        // and the top of the answers. Touching edges are allowed.
        Assert.True(toast.CanvasRect.Top >= player.View.ChatAdapter.CanvasRect.Bottom);
        Assert.True(toast.CanvasRect.Bottom <= player.View.InputView.CanvasRect.Top);

        if (pressesKey)
            player.Game.Get<Stage>().Input.FeedKey(Key.Down);
        player.Game.Advance(0.7);

        // After 0.6 and 0.7 seconds the toast is still up if no key was pressed, so its absence in
        // the other case is due to the key.
        Assert.Equal(!pressesKey, toast.Active);
    }

    [Fact]
    public void A_crash_costs_no_more_than_the_last_seconds()
    {
        using var player = new StoryPlayer("book_amelie");
        while (player.Record.SelectedVariants.Count < 2)
            player.Step();
        // Eleven seconds have to be enough for the position to be stored without any further
        // choice. It is read after the wait, so lines told meanwhile count as well.
        player.Game.Advance(seconds: 11);
        var reached = player.Record.LastMessageId;

        player.Game.Kill();
        player.Game.Restart();
        player.Open();

        Assert.Equal(2, player.Record.SelectedVariants.Count);
        Assert.Equal(reached, player.Record.LastMessageId);
    }

    [Fact]
    public void A_paid_answer_without_enough_coins_opens_the_shop_and_leaves_the_choice_open()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("b4g4+choice");
        // Spends the whole balance, so any price above zero is too high.
        player.Progress.SpendCurrency(Currency.Coins, player.Progress.CoinsCount, ResourceTargetPlacement.chat_post);
        var shops = new List<Currency>();
        // Subscribed after the approach, so the list holds just the shops that the tap below
        // opens.
        player.Game.Get<SignalBus>().Subscribe<ShowShopPopupSignal>(signal => shops.Add(signal.Currency));

        player.Game.Tap("Type me a sound, then");

        Assert.Equal([Currency.Coins], shops);
        Assert.Equal(0, player.Progress.CoinsCount);
        // Both answers are still there, so the player can pick the other one or come back with
        // coins.
        Assert.Equal(2, player.View.InputView.Answers.Count);
    }

    [Fact]
    public void Changing_the_language_keeps_the_conversation_and_the_colour_of_paid_lines()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("5nrk");
        var lines = player.Lines.Count;

        player.Progress.UpdateBookSelectedLanguage("es", notify: true);
        player.Game.Advance(0.5);

        // Entries in Lines begin with 1 for the right side, the player's, and 0 for the left. The
        // answer was given in English and has to reappear translated.
        Assert.Contains("1 Pues escríbeme un sonido", player.Lines);
        // The colour is looked up by id and text together, so it must also be found under the
        // translated text.
        Assert.Equal(1, player.Progress.GetMessageBackground("76ch", "Pues escríbeme un sonido"));
        // Fewer lines would mean that some were lost. Up to two more are accepted, because the
        // story may go on during the half second.
        Assert.InRange(player.Lines.Count, lines, lines + 2);
    }

    [Theory]
    [InlineData("5nrk", 5)]
    [InlineData("7jjz", 15)]
    public void A_reward_due_during_a_language_change_is_paid_once(string lineBefore, int reward)
    {
        using var player = new StoryPlayer("book_amelie");
        var game = player.Game;
        player.PlayTo(lineBefore);
        var coins = player.Progress.CoinsCount;
        // A wait this short opens the language popup before the next line arrives.
        game.Advance(seconds: 0.05);
        game.Tap("Story language");
        game.Advance(seconds: 1);
        // Proves that the story moved on behind the popup; otherwise the reward would not fall
        // into the language change at all.
        Assert.NotEqual(lineBefore, player.Record.LastMessageId);

        game.Tap("Español");
        game.Tap("Read on");
        game.WaitUntil(() => game.Popups.Contains("SympathyRewardViewPopup"));
        player.CollectAll();

        // An exact sum catches both errors: with a reward of 5, a lost one leaves the balance
        // unchanged and a double one adds 10.
        Assert.Equal(coins + reward, player.Progress.CoinsCount);
    }

    [Fact]
    public void A_loaded_cloud_save_replaces_the_open_chat()
    {
        using var game = MenuPlayer.Start();
        var (progress, cloud) = (game.Get<ProgressManager>(), game.Get<CloudDocument>());
        progress.AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
        game.Tap("Messages tab");
        game.Tap("Amelie");
        game.Tap("Should I call someone?");
        game.Advance(seconds: 3);
        // Saved before the next answer is given, so the loaded chat must offer that choice again.
        var save = cloud.Write(new() { m_booksProgressDictionary = progress.GetBooksProgress });
        game.Tap("Poor celery");

        Load(save);
        // Takes the other answer, which can be tapped only if the load has undone "Poor celery".
        game.Tap("What else do you fake?");
        Assert.False(game.Sees("It knew what it signed"));
        game.Advance(seconds: 3);
        Assert.True(game.Sees("Snow is cornflour in a sock"));

        // A save in which the character is not matched.
        Load("""{ "m_playerProgressData": {}, "m_booksProgressDictionary": {} }""");
        Assert.Equal("Menu", game.Scene);

        // Does what a cloud load does: replaces the progress and then fires LoadDataServer with
        // the result. The signal must follow the await, or listeners would read the old progress;
        // the second of game time lets both finish.
        void Load(string json)
        {
            var signals = game.Get<SignalBus>();
            game.Get<IFrames>().Run(async () => signals.Fire(new LoadDataServer { IsUpdate = await progress.ReplaceProgress(cloud.Read(json)!, null) }));
            game.Advance(seconds: 1);
        }
    }

    /// <summary>
    /// A position of zero or more counts from the start of the chapter, a negative one from its
    /// end. With 40 actions, -1 is index 39, the last, and -2 is 38.
    /// </summary>
    [Theory]
    [InlineData(DebugMenuActions.ResetBook, 0)]
    [InlineData(DebugMenuActions.ResetChapter, 0)]
    [InlineData(DebugMenuActions.SkipChapter, -1)]
    [InlineData(DebugMenuActions.SkipChapterEnd, -1)]
    [InlineData(DebugMenuActions.SetPenultMessageChapter, -2)]
    public void Debug_actions_move_the_open_chat(DebugMenuActions move, int position)
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("b4g4+choice");
        player.Game.Get<IClock>().TimeScale = 1;

        player.Game.Get<SignalBus>().Fire(new DebugMenuActionSignal { DebugMenuAction = move });
        player.Game.Advance(seconds: 0.2);

        // The pictures of the next chapter are not here yet: skipping this one leads to its end.
        var expected = position < 0 ? player.Progress.CurrentBook!.Chapters[0].ActionsList.Count + position : position;
        Assert.Equal(0, player.Record.LastMessageIndex![0]);
        // One further action is accepted, since the story may play it within the 0.2 seconds.
        Assert.InRange(player.Record.LastMessageIndex[1], expected, expected + 1);
    }

    [Fact]
    public void During_a_holiday_event_a_photo_also_earns_points()
    {
        // The clock is fixed because the event depends on the time; the player has to join it
        // before the photo is bought.
        using var player = new StoryPlayer("book_amelie", options: new() { Now = new(2027, 1, 5, 19, 30, 0, TimeSpan.FromHours(2)) });
        player.Game.JoinHolidayEvent();
        while (!player.Game.Names.Contains("Buy the photo"))
            player.Step();
        player.Game.Get<IClock>().TimeScale = 1;

        player.Game.Tap("Buy the photo");
        player.Game.Advance(seconds: 2.5);

        Assert.Equal(5, player.Progress.EventPointsCount);
        // The earned points are shown as a passing label: there at 2.5 seconds, gone at 4.5.
        Assert.True(player.Game.Sees("5"));
        player.Game.Advance(seconds: 2);
        Assert.False(player.Game.Sees("5"));
    }

    [Fact]
    public void A_double_tapped_smile_earns_experience_once()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("qb9h+smiles");
        // The expected total is worked out before the tap and includes one smile. A second award
        // from the double tap would exceed it.
        var experience = player.Progress.PlayerProgressData.TotalExperience + player.Progress.GetXpCount(ExperienceSource.Smile);
        // Scrolling to both ends closes the smile choices, so that the test opens them by hand
        // below.
        foreach (var offset in new[] { 0, player.View.ChatAdapter.MaxOffset })
        {
            player.View.ChatAdapter.Offset = offset;
            player.Game.Advance(seconds: 0.1);
        }

        player.Game.Tap("Choose a smile");
        player.Game.Advance(seconds: 0.1);
        player.Game.DoubleTap("smile_joy");
        player.Game.Advance(seconds: 1);
        // Reopening rebuilds the chat from the progress, where the smile must count as chosen and
        // not be offered again.
        player.Reopen();

        Assert.Equal(experience, player.Progress.PlayerProgressData.TotalExperience);
        Assert.DoesNotContain("smile_joy", player.Game.Names);
    }

    [Fact]
    public void Closed_smile_choices_can_be_reopened_while_the_story_goes_on()
    {
        using var player = new StoryPlayer("book_amelie");
        var (game, list) = (player.Game, player.View.ChatAdapter);
        player.PlayTo("6xwx");
        // Waits for the next answers, so the smiles of an earlier line are still open while the
        // story has moved on.
        game.WaitUntil(() => player.View.InputView.Answers.Count > 0);
        Assert.Contains("smile_love", game.Names);

        foreach (var offset in new[] { 0, list.MaxOffset })
        {
            list.Offset = offset;
            game.Advance(seconds: 0.1);
        }

        Assert.DoesNotContain("smile_love", game.Names);
        game.Tap("Choose a smile");
        game.Tap("Close the smiles");
        Assert.DoesNotContain("smile_love", game.Names);
        game.Tap("Choose a smile");
        game.Tap("smile_love");
        // The variant is stored by its index, so 0 is the first smile of the row.
        Assert.Equal(0, player.Progress.FindSelectedVariant("sn3g+smiles"));
    }

    [Fact]
    public void Smile_choices_push_their_line_up_together_with_the_photo_above_it()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("qb9h");
        player.Game.WaitUntil(() => player.Game.Sees("The understudy"));
        var photo = player.View.ChatAdapter.Find<ChatPhotoView>()!;
        var line = player.View.ChatAdapter.Rows.Last().Find<BubblePaper>()!;

        // 120 frames of 1/60 second make two seconds. Each frame is checked because an overlap in
        // the middle of the movement would be gone at its end.
        for (var frame = 0; frame < 120; frame++)
        {
            player.Game.Advance(seconds: 1 / 60.0);
            Assert.True(line.CanvasRect.Top > photo.CanvasRect.Bottom, $"In frame {frame} the photo covers the line below it.");
        }

        // Without this check the loop would also pass if the smiles had never appeared and nothing
        // had moved.
        Assert.Contains("smile_joy", player.Game.Names);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_date_chapter_counts_for_the_trophy_once_through_a_crash(bool collectedBeforeCrash)
    {
        using var player = new StoryPlayer("book_amelie");
        var game = player.Game;
        var end = player.Progress.CurrentBook!.Chapters.First(static chapter => chapter.IsDateChapter).ActionsList[^1];
        player.PlayTo(end.UID);
        game.WaitUntil(() => game.Popups.Contains("SympathyRewardViewPopup"));
        Assert.False(game.Sees("Offline"));
        // Reaching the reward popup does not count yet, so the trophy must be raised by what
        // follows.
        Assert.Equal(0, Dates());
        if (collectedBeforeCrash)
            game.Tap("Collect");

        game.Kill();
        game.Restart();
        player.Open();
        // Runs until the reward of the date chapter is recorded. If that survived the crash, the
        // loop ends at once.
        while (player.Record.LastRewardUid != end.UID)
            player.Step();
        player.CollectAll();

        Assert.Equal(1, Dates());

        int Dates() => player.Progress.GetTrophiesProgress().Find(static trophy => trophy.Id == nameof(Trophy.trophy_dates))!.CurrentProgress;
    }

    [Fact]
    public void An_action_that_throws_is_skipped()
    {
        using var player = new StoryPlayer("book_amelie");
        player.Game.ExpectError("This test breaks the photo");
        // The exception is thrown from a listener while the story unlocks the photo, so it arises
        // inside the running action.
        player.Progress.UnlockPhotoEvent += static _ => throw new InvalidOperationException("This test breaks the photo.");

        player.PlayTo("8tjw");

        Assert.DoesNotContain("amelie_listening", player.Lines);
        // A single error shows that the failed action was not tried again.
        Assert.Single(player.Game.Errors);
    }

    [Theory]
    [InlineData("b4g4")]
    [InlineData("b4g4+choice")]
    public void The_room_date_invitation_interrupts_the_story_which_then_continues(string place)
    {
        using var player = new StoryPlayer("book_amelie");
        var requests = 0;
        player.Game.Get<SignalBus>().Subscribe<ShowPurchaseArDatePopupSignal>(_ => requests++);
        player.PlayTo(place);
        (player.Progress.CurrentProfile!.ARDate, player.Progress.CurrentProfile.Gifts) = ("true", "");
        // Lifts the player to the chapter from which room dates are open. The signal comes last,
        // so that its listeners find all the changed fields.
        player.Record.UnlockedChapterIndex = player.Game.Get<GameDataManager>().ProfilesBalanceData.DatesArUnlockChapter;
        player.Game.Get<SignalBus>().Fire<UpdateProfileStatusSignal>();

        player.Game.Tap("Room date");
        player.Game.WaitUntil(() => player.View.InputView.Answers.Count > 0 && player.Lines[^1].StartsWith("0 Give me a minute"));
        // The line that was current before the invitation must not be told a second time when the
        // story resumes.
        Assert.Single(player.Lines, "0 No calls. I type");

        // The offer follows the invitation by itself, and a second tap repeats only the offer.
        player.Game.WaitUntil(() => requests == 1);
        player.Game.Tap("Close");
        player.Game.Tap("Room date");
        // The first request came without a tap; this one makes two.
        Assert.Equal(2, requests);
        player.Game.Tap("Close");
        player.Game.Tap("Why no calls?");
        player.Game.WaitUntil(() => player.Lines[^1] == "0 Next question");
    }

    [Fact]
    public void Resuming_inside_a_chapters_last_choice_continues_with_the_next_chapter()
    {
        // Builds a chapter that ends in a choice, and a second with a single line. A number in a
        // message is its index in the list of texts passed to OpenAt.
        var book = new Book { BookName = "book_amelie", Language = ["en"] };
        book.AddChapter(new(ChapterType.Chat));
        Add(new Message(0, rightSide: false));
        book.SetUid("choice");
        book.PrepareVariants(new MessageVariantsLists());
        // Each answer takes its own text and the following one as reply: 1 gives "Yes" and "Good",
        // 3 gives "No" and "Pity".
        foreach (var answer in new[] { 1, 3 })
        {
            book.SetUid($"answer{answer}");
            book.AddVariant(new MessageVariant(answer, "free"));
            Add(new Message(answer, rightSide: true));
            Add(new Message(answer + 1, rightSide: false));
        }

        book.CloseVariant();
        book.CloseChapter();
        book.AddChapter(new(ChapterType.Chat));
        Add(new Message(5, rightSide: false));
        book.CloseChapter();
        book.FillActionsDictionary();

        using var player = new StoryPlayer("book_amelie");
        // Starts at line4, "Pity", the last line of the second branch. Nothing follows it in the
        // branch or after the choice, so the story has to find its way out to the next chapter.
        player.OpenAt(book.GetActionWithId("line4")!, book, ["Tea?", "Yes", "Good", "No", "Pity", "Next day"]);
        player.Game.WaitUntil(() => player.Lines[^1] == "0 Next day");

        Assert.Equal(["0 Tea?", "1 No", "0 Pity", "0 Next day"], player.Lines);

        void Add(Message line)
        {
            // The id must be set before the line is added. It is made from the text index, so
            // line4 is the message with text 4.
            book.SetUid($"line{line.TranslationIndex}");
            book.Add(line);
        }
    }

    /// <summary>
    /// Plays a book to its end, calling disturb after each step except the one that finishes it.
    /// </summary>
    private static (IReadOnlyList<string> Lines, object Balances) Read(string bookId, Action<StoryPlayer> disturb)
    {
        using var player = new StoryPlayer(bookId);
        // The limit turns a story that hangs into a failure naming the last message, instead of a
        // test without end.
        for (var step = 0; !player.IsFinished; step++)
        {
            Assert.True(step < 5000, $"The story has stopped at {player.Record.LastMessageId}.");
            player.Step();
            if (player.View.InputView.Answers.Count > 0)
                player.CheckNewestLineIsSeen();
            if (!player.IsFinished)
                disturb(player);
        }

        // Rewards still waiting are collected first, or the balances would depend on where the run
        // ended.
        player.CollectAll();
        // Makes sure that a book with dates has really played them, as two runs without date lines
        // would compare equal too.
        Assert.Equal(player.Progress.CurrentBook!.Dates.Count > 0, player.DateLines.Count > 0);
        // Date lines follow all chat lines, so the order within each kind is compared, but not how
        // the two interleave.
        return ([.. player.Lines, .. player.DateLines], player.Balances);
    }
}
