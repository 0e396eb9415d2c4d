/*
 * Runs the debug menu and its test screens by tapping their keys, as a tester would. The "debug"
 * option brings the menu into the game, so the tests pass it on start, except the one that proves
 * the menu is absent without it. Results are read from the progress, the open views and the error
 * log, where the debug tools also write their output. The frame counter is tested alone, without a
 * game.
 */
using Kestrune.DebugTools;
using Kestrune.Tests.Story;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests;

public sealed class DebugMenuTests
{
    private static readonly GameOptions Options = new() { With = ["debug"] };

    [Fact]
    public void The_shipped_game_has_no_debug_menu()
    {
        using var game = MenuPlayer.Start();
        var speed = game.Get<GameDataManager>().ChatTypingSpeed;

        // The signal is fired directly, because there is no key to tap. This covers a handler that
        // would still react although the menu is missing.
        game.Get<SignalBus>().Fire(new DebugMenuActionSignal { DebugMenuAction = DebugMenuActions.SpeedTyping });

        Assert.DoesNotContain("Debug menu", game.Names);
        Assert.Equal(speed, game.Get<GameDataManager>().ChatTypingSpeed);
    }

    [Fact]
    public void The_keys_change_the_player_and_the_open_chat()
    {
        using var player = new StoryPlayer("book_amelie", options: Options);
        var (game, progress) = (player.Game, player.Progress);
        player.PlayTo("b4g4+choice");
        game.Get<IClock>().TimeScale = 1;
        progress.AddCurrency(Currency.Tickets, 1, ResourceTargetPlacement.relation_level_up, "book_amelie");
        var (tickets, level) = (progress.GetTicketsCount("book_amelie"), progress.PlayerLevel);

        // The balances are cleared after the tickets are added, yet the tickets survive: the key
        // empties coins and gifts. The last "Back" closes the menu, so that it can be opened again
        // below.
        Tap(game, "Debug menu", "+20 tickets", "Zero balances", "Reset photos", "Fast typing switch", "Break progress", "Break progress", "Back");
        Assert.Equal((0, 0, tickets + 20), (progress.CoinsCount, progress.GiftsCount, progress.GetTicketsCount("book_amelie")));
        Assert.Empty(player.Record.UnlockedPhotos);
        Assert.Equal(5, game.Get<GameDataManager>().ChatTypingSpeed);
        Assert.Equal(4, player.Record.SelectedVariants.Count(static choice => choice.Uid!.StartsWith("23453563456457", StringComparison.Ordinal)));

        Tap(game, "Debug menu", "Reset book");
        Assert.Empty(player.Record.SelectedVariants);
        // The chat starts over during the wait after the tap, so up to two lines may already be
        // there.
        Assert.InRange(player.Lines.Count, 0, 2);

        Tap(game, "Debug menu", "One point before level up");
        Assert.Equal(game.Get<GameDataManager>().GetPlayerLevelData(level).Experience - 1, progress.PlayerProgressData.CurrentExperience);
    }

    [Fact]
    public void A_date_can_be_skipped()
    {
        using var player = new StoryPlayer("book_amelie", options: Options);
        player.Reopen(player.Progress.CurrentBook!.GetActionDictionary(typeof(Date))[0]);
        player.Game.WaitUntil(() => player.Game.Names.Contains("Date"));
        player.Game.Tap("Date");
        // Waiting for a spoken line makes sure that the skip hits a running date and not its
        // opening.
        player.Game.WaitUntil(() => player.DateView.Line is not null);

        Tap(player.Game, "Debug menu", "Skip date");

        Assert.False(player.DateView.Active);
    }

    [Fact]
    public void The_test_chat_plays_every_kind_of_action_and_saves_no_book()
    {
        var folder = TestContent.NewFolder();
        using var game = MenuPlayer.Start(Options with { DataFolder = folder });
        var progress = game.Get<ProgressManager>();
        Tap(game, "Debug menu", "Test chat");
        var chat = game.Find<ChatView>();

        // Three of these keys leave an item in the list: "My line", the first "Their line" and
        // "Photo". The first "Like" is taken back by "Remove last", and the final "Their line" is
        // held until the question is answered.
        Tap(game, "Like", "Remove last", "Sympathy", "Chapter start", "My line", "Like", "Their line", "Smiles", "Photo", "One answer", "Their line");
        game.Advance(15);
        Assert.Equal([typeof(Message), typeof(Message), typeof(Photo)], chat.ChatAdapter.Items.Select(static item => item.ChatAction.GetType()));

        // The last line waits behind the open question, and behind the answer's own line.
        var answer = progress.CurrentTranslations[2];
        TapNode(game, chat.InputView.Find<InputVariantView>()!);
        game.Advance(15);
        Assert.Equal([answer, progress.CurrentTranslations[3]], chat.ChatAdapter.Items.Skip(3).Select(static item => ((Message)item.ChatAction).MessageText));

        Tap(game, "Chapter end");
        game.Tap("Collect");
        game.Advance(5);
        game.Get<PopupManager>().CloseAll();
        Tap(game, "Remove last", "Remove last", "My line", "Two answers");
        game.Advance(3);
        // Five items were in the list. Two are removed and "My line" adds one, which makes four;
        // the open question is not an item.
        Assert.Equal(4, chat.ChatAdapter.Items.Count);

        // Pause, resume, leaving and quitting all happen before the folder is searched, so a book
        // file written at any of them would be found.
        game.Pause();
        game.Resume();
        Tap(game, "Back");
        Assert.Equal("Menu", game.Scene);
        Assert.Null(progress.CurrentBook);
        game.Quit();
        Assert.Empty(Directory.GetFiles(folder, "book_debug*"));
    }

    [Fact]
    public void On_the_test_date_a_key_ends_the_current_line()
    {
        using var game = MenuPlayer.Start(Options);
        game.ExpectError(DebugLog.Prefix);
        var progress = game.Get<ProgressManager>();
        Tap(game, "Debug menu", "Test date", "Place", "Character");
        var date = game.Find<DateView>();

        // "Narration" comes after "Date end" on purpose: it shows that a line can still be played
        // once the date has been closed. Each line key appends its text to the translations, so
        // the newest one must be on the screen.
        foreach (var key in new[] { "Their line", "Other's line", "My line", "Date end", "Narration" })
        {
            Tap(game, key);
            game.Advance(1);
            if (key == "Date end")
                Assert.False(date.Active);
            else
                Assert.Equal(progress.CurrentTranslations[^1], date.Line);
        }

        Tap(game, "Two answers");
        Assert.True(date.InputView.Find<InputVariantView>()?.Live);
        // The question is still open here, and going back must work without an answer.
        game.Back();
        game.Advance(1);
        Assert.Equal("Menu", game.Scene);
    }

    [Fact]
    public void Test_components_and_prototypes_run_without_errors()
    {
        using var game = MenuPlayer.Start(Options);
        // The debug tools write their output to the error log under this prefix, so it has to be
        // announced before the first key is tapped.
        game.ExpectError(DebugLog.Prefix);
        Tap(game, "Debug menu");
        Tap(game, "Download, frame by frame");
        game.Advance(3);
        Tap(game, "Download");
        Assert.Equal([DebugLog.Prefix + 0, DebugLog.Prefix + 1], game.Errors.TakeLast(2));
        game.Drag(200, 600, 200, 200, seconds: 0.3);
        game.Advance(1);

        Tap(game, "Frame counter switch", "Flat spinner", "Spin", "Land on the first");
        game.Advance(4);
        Assert.Equal(0, game.Find<CharacterInfiniteScrollAdapter>().MiddleIndex);

        Tap(game, "Back", "3D spinner");
        Tap(game, "Spin");
        game.Advance(3);
        Assert.Equal($"{DebugLog.Prefix}Target reward: Table", game.Errors[^1]);
        Assert.Equal(5, game.Find<RouletteTable>().Children.Count(static figure => figure.Active));

        Tap(game, "Back", "Test gallery");
        Assert.True(game.Find<GalleryView>().SelectedPhoto!.IsProfilePhoto);

        // Counted before the deck is played: "Like" adds one match and "Dislike" none.
        var matches = game.Get<ProgressManager>().GetMatchedProfiles().Count;
        Tap(game, "Back", "Test deck", "Start", "Like", "Dislike");
        Assert.Equal(matches + 1, game.Get<ProgressManager>().GetMatchedProfiles().Count);
    }

    [Fact]
    public void After_a_stall_the_frame_counter_catches_up_a_second_each_frame()
    {
        var (counter, label) = (new FPSCounter(), new Label());
        counter.Init(0);

        // Select is lazy, so the ticks happen when ToList runs below. Going through the sequence
        // twice would feed the counter the same times again.
        var shown = new[] { 0.25f, 0.5f, 3.1f, 3.2f, 3.3f, 3.4f, 4 }.Select(time =>
        {
            counter.Tick(time);
            counter.Draw(label, screenHeight: 667);
            return label.Text;
        });

        // The tick at 3.1 closes the first second with three frames. The end of the interval then
        // moves on by one second a frame, so 3.2 and 3.3 each close one with a single frame. 3.4
        // comes before the next end at 4 and changes nothing, and the tick at 4 closes with two.
        Assert.Equal(["0", "0", "3", "1", "1", "1", "2"], shown.ToList());
    }

    /// <summary>
    /// The pause after each key gives the menu or screen time to change before the next key is
    /// looked for.
    /// </summary>
    private static void Tap(GameDriver game, params string[] keys)
    {
        foreach (var key in keys)
        {
            game.Tap(key);
            game.Advance(0.6);
        }
    }

    private static void TapNode(GameDriver game, Node node) => game.TapAt(node.CanvasRect.MidX, node.CanvasRect.MidY);
}
