/*
 * Checks the list of chats: its order, its rows, how a chat opens, pauses and is removed, and the
 * explanation shown while there are no chats. Most tests begin with StartWithMatches, which adds
 * the named characters in the given order and opens the messages tab. They then act by taps or
 * signals, let time pass, and compare the row order through Chats. Several tests aim at fixed
 * points of the screen or depend on short pauses, so a change to the layout or to the animation
 * times can break them.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Tabs;

public sealed class MessagesTests
{
    [Fact]
    public void Without_chats_every_visit_shows_the_explanation()
    {
        using var game = MenuPlayer.Start();
        for (var visit = 0; visit < 2; visit++)
        {
            game.Tap("Messages tab");
            game.Advance(seconds: 1);
            Assert.Equal(["HowItWorksViewPopup"], game.Popups);
            game.Tap("Find somebody");
            game.Advance(seconds: 1);
            Assert.Empty(game.Popups);
            Assert.Contains("Spin", game.Names);
        }
    }

    [Fact]
    public void The_explanation_waits_until_other_popups_are_closed_and_opens_once()
    {
        using var game = MenuPlayer.Start();
        game.Back();
        game.Advance(seconds: 1);
        // Both requests arrive while the exit question is open. If each were queued, closing the
        // first explanation would reveal a second one, and the last check would fail.
        for (var i = 0; i < 2; i++)
            game.Get<SignalBus>().Fire(new SwitchTabSignal { MenuTab = MenuTabs.Messages });
        game.Advance(seconds: 1);
        Assert.Equal(["ExitGameViewPopup"], game.Popups);

        game.Back();
        game.Advance(seconds: 2);
        game.Tap("Find somebody");
        game.Advance(seconds: 2);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void A_chat_opens_from_its_row_and_returns_to_the_top_of_the_list()
    {
        using var game = StartWithMatches("amelie", "yuna");
        Assert.Equal(["Amelie", "Yuna"], Chats(game));

        game.Tap("Yuna");
        game.Advance(seconds: 1);
        Assert.Equal("Chat", game.Scene);
        Assert.Equal("book_yuna", game.Get<ProgressManager>().CurrentBookId);

        game.Back();
        game.Advance(seconds: 2);
        Assert.Equal("Menu", game.Scene);
        // The chat just visited moves to the top, although Yuna was matched after Amelie and stood
        // below her before.
        Assert.Equal(["Yuna", "Amelie"], Chats(game));
    }

    [Fact]
    public void A_match_made_while_the_list_is_open_is_added_to_it()
    {
        using var game = StartWithMatches("amelie");

        game.Get<ProgressManager>().AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_yuna")!);
        game.Advance(seconds: 0.5);

        Assert.Equal(["Amelie", "Yuna"], Chats(game));
    }

    [Fact]
    public void The_chat_of_a_VIP_is_marked_and_cannot_be_removed()
    {
        using var game = StartWithMatches("priya", "kwame");
        Assert.Contains("VIP", game.Texts);
        // Two chats are normally enough for the Edit button, as the removal test shows with Amelie
        // and Yuna, so here it is missing because of who these two are.
        Assert.DoesNotContain("Edit", game.Names);
    }

    [Fact]
    public void A_double_tap_on_the_way_out_of_a_chat_does_not_open_the_shop_behind_it()
    {
        using var game = StartWithMatches("amelie");
        game.Tap("Amelie");
        game.Advance(seconds: 1);

        game.Tap("Back");
        game.Advance(seconds: 0.15);
        // The second tap goes to a point and not to a name, because it must hit whatever lies
        // there 0.15 seconds after Back, while the scenes change.
        game.TapAt(26, 30);
        game.Advance(seconds: 1);

        Assert.Equal("Menu", game.Scene);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_first_of_two_quick_taps_opens_its_chat()
    {
        using var game = StartWithMatches("amelie", "yuna");
        var input = game.Get<Stage>().Input;
        // The heights 152 and 242 lie in the rows of Amelie and Yuna. Both taps are fed to the
        // input before any time passes, so the second one arrives before the first has had a
        // chance to change the scene.
        foreach (var row in new[] { 152, 242 })
        {
            input.Feed(new(1, TouchPhase.Began, new(150, row)));
            input.Feed(new(1, TouchPhase.Ended, new(150, row)));
        }

        game.Advance(seconds: 1);
        Assert.Equal("Chat", game.Scene);
        Assert.Equal("book_amelie", game.Get<ProgressManager>().CurrentBookId);
    }

    [Fact]
    public void The_menu_works_after_a_chat_was_left_during_a_reaction_note()
    {
        using var game = StartWithMatches("amelie");
        game.Tap("Amelie");
        game.Advance(seconds: 1);
        game.Get<Stage>().Root.Find<ReactionNotificationView>()!.ShowNotification(ReactionType.PositiveReaction);
        // The chat is left two seconds into the note, and six more seconds pass in the menu, so
        // that anything the note left unfinished has time to disturb it.
        game.Advance(seconds: 2);
        game.Back();
        game.Advance(seconds: 6);

        game.Tap("Profile tab");
        Assert.True(game.Sees("Robin"));
    }

    [Fact]
    public void A_chat_can_be_removed_but_not_the_last_one()
    {
        using var game = StartWithMatches("amelie", "yuna");
        Assert.DoesNotContain("Remove chat", game.Names);

        game.Tap("Edit");
        // Both rows have a button of this name, and the tap reaches the first one, which is
        // Amelie's.
        game.Tap("Remove chat");
        game.Advance(seconds: 1);
        Assert.True(game.Sees("Say goodbye to Amelie?"));
        game.Tap("Keep chatting");
        game.Advance(seconds: 1);
        Assert.Equal(["Amelie", "Yuna"], Chats(game));

        // Edit is not tapped again, because refusing the question leaves the list in its editing
        // state.
        game.Tap("Remove chat");
        game.Tap("Remove the chat");
        game.Advance(seconds: 1);
        Assert.Equal(["Yuna"], Chats(game));
        // With one chat left, both the Edit button and the delete buttons must go, or the last
        // chat could be removed as well.
        Assert.DoesNotContain("Edit", game.Names);
        Assert.DoesNotContain("Remove chat", game.Names);

        game.Restart();
        MenuPlayer.EnterMenu(game);
        game.Tap("Messages tab");
        Assert.Equal(["Yuna"], Chats(game));
    }

    [Fact]
    public void The_second_half_of_a_double_tap_removes_no_chat()
    {
        using var game = StartWithMatches("amelie", "priya", "yuna");
        game.Tap("Edit");

        // The third row's delete button is where the confirmation's button will appear.
        game.TapAt(315, 433);
        game.Advance(seconds: 0.15);
        // This tap may land on the confirmation's button, but it comes too early to count: the
        // question is still open 1.5 seconds later.
        game.TapAt(315, 433);
        game.Advance(seconds: 1.5);
        Assert.True(game.Sees("Say goodbye to Yuna?"));

        // The same point now confirms, which proves that the earlier tap was aimed at the button
        // and was ignored because of its timing.
        game.TapAt(315, 433);
        game.Advance(seconds: 1);
        Assert.Equal(["Amelie"], Chats(game));
    }

    [Fact]
    public void A_removed_chat_continues_after_a_new_match_with_the_character()
    {
        using var game = StartWithMatches("amelie");

        // So that the spinner has nobody else to bring.
        var others = game.Get<GameDataManager>().GetProfilesCardsList().FindAll(static profile => profile is { Gender: "f", BundleId: not "book_amelie" });
        others.ForEach(profile => game.Get<ProgressManager>().AddMatchProfile(profile));
        game.Tap("Amelie");
        // This answer is the trace that must survive: it is looked for again after the removal,
        // the new match and the restart.
        game.Tap("Celery. Cleaner snap");
        game.Advance(seconds: 2);
        game.Back();
        game.Tap("Edit");
        game.Tap("Remove chat");
        game.Tap("Remove the chat");

        game.Tap("Match tab");
        game.Tap("Spin");
        // Seven seconds let the spin finish and make the match. The kill that follows gives the
        // game no orderly end, so the match must be stored by then.
        game.Advance(seconds: 7);
        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);

        game.Tap("See who's waiting");
        // New matches are added at the end of the list, and Amelie now comes after all the others,
        // so two drags upwards are needed to bring her row into view.
        game.Drag(180, 500, 180, 150, seconds: 0.5);
        game.Drag(180, 500, 180, 150, seconds: 0.5);
        game.Advance(seconds: 2);
        game.Tap("Amelie");
        game.Advance(seconds: 1);
        Assert.True(game.Sees("Celery. Cleaner snap"));
    }

    [Fact]
    public void A_paused_chat_moves_to_the_end_of_the_list_until_a_tap_resumes_it()
    {
        using var game = StartWithMatches("amelie", "yuna");
        var answers = new List<bool>();
        // The callback tells whether the chat was paused: "Keep going" gives false and "Take a
        // break" gives true, hence the expected [false, true].
        foreach (var answer in new[] { "Keep going", "Take a break" })
        {
            game.Get<SignalBus>().Fire(new ShowPauseChatPopupSignal
            {
                ProfileData = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie"), Callback = answers.Add,
            });
            game.Advance(seconds: 1);
            game.Tap(answer);
            game.Advance(seconds: 1);
        }

        Assert.Equal([false, true], answers);
        game.Tap("Profile tab");
        game.Tap("Messages tab");
        Assert.Equal(["Yuna", "Amelie"], Chats(game));

        // The first tap on a paused chat only resumes it and puts it on top, so the scene stays
        // "Menu". It takes the second tap to open it.
        game.Tap("Amelie");
        game.Advance(seconds: 1);
        Assert.Equal("Menu", game.Scene);
        Assert.Equal(["Amelie", "Yuna"], Chats(game));

        game.Tap("Amelie");
        game.Advance(seconds: 1);
        Assert.Equal("Chat", game.Scene);
    }

    /// <summary>
    /// An unlock time one hour ahead keeps the last message. One that passed an hour ago shows the
    /// next message and the "New" mark, but not when the last message played is in chapter 99.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "So far", false)]
    [InlineData(-1, 0, "And now?", true)]
    [InlineData(-1, 99, "So far", false)]
    public void A_row_shows_the_last_message_until_a_new_chapter_unlocks(int hoursToChapter, int playedChapter, string words, bool isNew)
    {
        using var game = StartWithMatches("amelie", "yuna");
        Assert.DoesNotContain("New", game.Texts);

        foreach (var name in new[] { "amelie", "yuna" })
        {
            var progress = game.Get<ProgressManager>();
            _ = progress.PrepareBookProgressForGame(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + name)!);
            game.Advance(seconds: 0.1);
            var record = progress.GetCurrentBookProgress()!;
            record.CurrentChatMessageText["en"] = "So far";
            record.NextChatMessageText["en"] = "And now?";
            record.LastMessageId = "any";
            record.LastMessageIndex = [playedChapter];
            var clock = game.Get<IClock>();
            record.NextChapterUnlockDateTimeBinary = BinaryTimes.Write(clock.Local().AddHours(hoursToChapter), clock.Zone);
        }

        // The records were changed behind the list's back, so the tab is left and opened again to
        // show them.
        game.Tap("Profile tab");
        game.Tap("Messages tab");
        Assert.Equal(2, game.Texts.Count(text => text == words));
        Assert.Equal(isNew ? 2 : 0, game.Texts.Count(static text => text == "New"));

        // The list may stay open over night.
        game.Sleep(TimeSpan.FromHours(2));
        game.Advance(seconds: 1);
        Assert.Equal(playedChapter == 0 ? 2 : 0, game.Texts.Count(static text => text == "New"));
    }

    private static GameDriver StartWithMatches(params string[] names)
    {
        var game = MenuPlayer.Start();
        MenuPlayer.KnowJuiceBar();
        // The assertion stops a test at once if a match is refused, for example because a
        // character was named twice.
        foreach (var name in names)
            Assert.True(game.Get<ProgressManager>().AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + name)!));
        game.Tap("Messages tab");
        game.Advance(seconds: 0.5);
        return game;
    }

    /// <summary>
    /// Keeps the order on the screen but knows only these two names. With Amelie, Priya and Yuna in
    /// the list, it returns Amelie and Yuna.
    /// </summary>
    private static List<string> Chats(GameDriver game) => [.. game.Texts.Where(static text => text is "Amelie" or "Yuna")];
}
