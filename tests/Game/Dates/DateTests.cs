/*
 * Plays dates inside the chat of a book and checks payment, resuming, toasts, backgrounds and what
 * is left when the player goes away in the middle. Most tests call StartDate, which opens the chat
 * at the first date and enters it, and then step until the line or choice they need. Tests about
 * fades and toasts set the time scale to 1, because these effects would otherwise pass too quickly
 * to be observed. The first test needs no game and checks only how the remaining actions are found
 * after a paid answer.
 */
using Kestrune.Controllers.ChatControllers;
using Kestrune.Tests.Story;
using Kestrune.Views;
using SkiaSharp;

namespace Kestrune.Tests.Dates;

public sealed class DateTests
{
    /// <summary>
    /// For "inner" with number 1 the result is its branch y, then c, the rest of the outer branch,
    /// then z. An answer's own id wins over choice and number, so "gone" with "inner1" is found as
    /// well. An unknown choice or a number past the last branch gives null.
    /// </summary>
    [Theory]
    [InlineData("outer", 0, null, "a z")]
    [InlineData("outer", 1, null, "b inner c z")]
    [InlineData("inner", 1, null, "y c z")]
    [InlineData("inner", 2, null, null)]
    [InlineData("gone", 0, null, null)]
    [InlineData("outer", 0, "outer1", "b inner c z")]
    [InlineData("gone", 0, "inner1", "y c z")]
    public void A_date_resumes_with_the_paid_branch_and_then_the_rest_of_each_list_around_it(string uid, int number, string? answer, string? rest)
    {
        List<ChatAction> date = [Line("first"), Choice("outer", [Line("a")], [Line("b"), Choice("inner", [Line("x")], [Line("y")]), Line("c")]), Line("z")];

        var found = DateResume.ExtractBranch(date, new() { Uid = uid, VariantNumber = number, AnswerUid = answer });

        Assert.Equal(rest?.Split(' '), found?.Select(static action => action.UID));

        static ChatAction Line(string id) => Named(new DateNarration(id), id);

        // A branch is named after its choice and position, so the second one of "outer" is
        // "outer1".
        static ChatAction Choice(string id, params List<ChatAction>[] branches) =>
            Named(new DateMessageVariantsLists { MessageVariantsList = [.. branches.Select((branch, number) => new DateMessageVariant { ActionsList = branch, UID = id + number })] }, id);

        static ChatAction Named(ChatAction action, string id)
        {
            action.SetIndex([0], id);
            return action;
        }
    }

    [Fact]
    public void The_invitation_grants_its_sympathy_once_however_often_it_is_played()
    {
        using var player = new StoryPlayer("book_amelie");
        var chapter = player.Progress.CurrentBook!.Chapters.First(static chapter => chapter.IsDateChapter).ActionsList;
        var place = chapter.FindIndex(static action => action is Date);
        // Reopening at the action before the date makes the invitation play anew.
        player.Reopen(chapter[place - 1]);
        player.PlayTo(chapter[place].UID);
        var sympathy = player.Progress.CurrentSympathyProgress;
        // A sympathy of zero would make the comparison at the end meaningless.
        Assert.True(sympathy > 0);

        player.Game.WaitUntil(() => player.Game.Names.Contains("Date"));
        player.Game.Confirm();
        player.Game.Advance(1);
        Assert.True(player.DateView.Active);
        // Leaving an unfinished date keeps it on offer, so the chat shows its button again after
        // reopening.
        player.Game.Tap("Back");
        player.Game.WaitUntil(() => player.Game.Scene != "Chat");
        player.Open();
        player.Game.Tap("Date");

        // A reload in the middle of the date closes its window and invites again.
        player.Game.Advance(1);
        player.Game.Get<SignalBus>().Fire<SwitchBookLanguageSignal>();
        player.Game.Advance(1);

        Assert.False(player.DateView.Active);
        Assert.Contains("Date", player.Game.Names);
        Assert.Equal(sympathy, player.Progress.CurrentSympathyProgress);
    }

    [Fact]
    public void A_kiss_is_charged_once_even_after_a_kill_and_raises_the_next_price()
    {
        using var player = StartDate();
        var (game, amelie) = (player.Game, player.Progress.CurrentProfile!);
        while (!player.DateView.InputView.Answers.Any(static answer => answer is DateMessageVariant { SexEffect: true }))
            player.Step();
        var kiss = player.DateView.InputView.Answers[^1].Message;
        var price = player.Progress.GetDateSexPrice(amelie);
        // Leaves the player one coin short, so the first tap opens the shop and charges nothing.
        player.Progress.SpendCurrency(Currency.Coins, player.Progress.CoinsCount - price + 1, ResourceTargetPlacement.chat_post);

        game.Tap(kiss);
        game.Advance(1);
        Assert.Equal(["ShopViewPopup"], game.Popups);
        game.Back();
        // Now the balance is exactly the price, and one charge brings it to 0.
        player.Progress.AddCurrency(Currency.Coins, 1, ResourceTargetPlacement.relation_level_up);
        game.Tap(kiss);
        // No time passes between the tap and the kill, so the payment and the chosen answer must
        // already be saved by then.
        game.Kill();
        game.Restart();
        player.Open();
        game.Tap("Date");
        game.WaitUntil(() => player.DateView.Line is not null);

        // The date resumes with the paid answer as its line, and its guest is back on the screen.
        Assert.Equal(kiss, player.DateView.Line);
        Assert.Equal(0, player.Progress.CoinsCount);
        Assert.True(player.Progress.GetDateSexPrice(amelie) > price);
        Assert.True(game.Find<DateCharacterView>().IsPresent);
    }

    [Fact]
    public void A_resumed_scene_does_not_show_the_guest_of_an_earlier_date()
    {
        var content = TestContent.Copy();
        // Adds a second date to the small book. Its choice comes before anybody enters, so a guest
        // in the save could only be left over from an earlier date.
        SmallBook.Publish(SmallBook.Text.Replace("[end delay2]", "[date roof]\n[end delay2]").Replace("== photos", """
            == date roof
            [place dinner left]
            * Nobody is here yet.                        ^g222
            - Sit down                                   ^g333
            - Light a candle {coins1}                    ^g444
            [enter left joy]
            Is that for me?                              ^g555
            [end]

            == photos
            """), content);
        using var player = new StoryPlayer("book_nora", options: new() { ContentFolder = content });

        // The answers of an earlier date don't count, hence the check of the date's id.
        while (player.DateView.DateId != "roof" || player.DateView.InputView.Answers.Count == 0)
            player.Step();
        player.Game.Tap("Light a candle");

        Assert.Equal(("roof", null), (player.Record.CurrentDateSave.DateId, player.Record.CurrentDateSave.DateCharacterAction));
    }

    [Fact]
    public void A_level_reached_by_an_answer_is_celebrated_after_the_date()
    {
        using var player = StartDate();
        var (game, record) = (player.Game, player.Progress.PlayerProgressData);
        while (!player.DateView.InputView.Answers.Any(static answer => answer.CurrencyPrice.Price > 0))
            player.Step();
        var level = record.PlayerLevel;
        // One point below the next level, so the answer's experience is enough to reach it.
        record.CurrentExperience = game.Get<GameDataManager>().GetPlayerLevelData(level).Experience - 1;
        game.Tap(player.DateView.InputView.Answers.First(static answer => answer.CurrencyPrice.Price > 0).Message);
        game.Get<IClock>().TimeScale = 1;
        game.Advance(10);
        Assert.True(record.PlayerLevel > level);
        // The level has already risen, but its popup must wait until the player is back in the
        // chat.
        Assert.Empty(game.Popups);

        game.Tap("Back");
        game.WaitUntil(() => game.Popups.Contains("LevelUpRewardsViewPopup"));
    }

    [Theory]
    [InlineData("killed")]
    [InlineData("back")]
    public void A_date_that_has_ended_is_not_offered_again_when_the_player_leaves_during_its_last_fade(string wayOut)
    {
        using var player = StartDate();
        var (game, date) = (player.Game, player.Progress.CurrentBook!.Dates[0]);
        game.Get<IClock>().TimeScale = 1;
        var lastLine = player.Progress.GetBookText(date.ActionsList.OfType<DateNarration>().Last().MessageTranslationIndex);
        for (var step = 0; player.DateView.Line != lastLine; step++)
        {
            // A date that gets stuck fails here and doesn't loop forever.
            Assert.True(step < 1000, "The date does not come to its last line.");
            player.Step();
        }

        // This tap leaves the last line and starts the fade. After 0.3 seconds the window is still
        // active, so the player really leaves during the fade.
        game.TapAt(180, 300);
        game.Advance(0.3);
        Assert.True(player.DateView.Active);
        if (wayOut == "killed")
        {
            game.Kill();
            game.Restart();
        }
        else
        {
            player.Leave();
        }

        player.Open();
        game.Advance(1);
        Assert.DoesNotContain("Date", game.Names);
    }

    [Fact]
    public void The_experience_of_a_paid_answer_is_shown_over_the_date_and_afterwards_in_the_chat()
    {
        using var player = StartDate();
        while (!player.DateView.InputView.Answers.Any(static answer => answer.CurrencyPrice.Price > 0))
            player.Step();
        var paid = player.DateView.InputView.Answers.First(static answer => answer.CurrencyPrice.Price > 0);
        player.Game.Get<IClock>().TimeScale = 1;
        player.Game.Advance(1);

        // The message may contain markup, while a tap looks for the text as shown.
        player.Game.Tap(RichText.Strip(paid.Message));
        player.Game.Advance(1);
        Assert.True(player.Game.Sees($"+{paid.ExpCount}"));

        // Plays the rest of the date quickly; only the chat afterwards matters.
        player.Game.Get<IClock>().TimeScale = 12;
        for (var step = 0; player.DateView.Active; step++)
        {
            Assert.True(step < 500, "The date does not end.");
            player.Step();
        }

        // The ring around the avatar must show the new progress, not the one from before the date.
        Assert.Equal(player.Progress.PlayerLevelProgress, player.View.PlayerAvatarView.Find<ProgressRing>()!.Value, 0.001);
    }

    [Theory]
    [InlineData(true, "That landed")]
    [InlineData(false, "On the house")]
    public void Toasts_explain_the_books_first_choice_with_a_price_and_no_later_one(bool pays, string verdict)
    {
        using var player = StartDate();
        var game = player.Game;
        PlayToPricedChoice();
        game.Get<IClock>().TimeScale = 1;
        game.Advance(0.6);
        Assert.True(game.Sees("Your move"));

        Answer();
        game.WaitUntil(() => game.Sees(verdict));
        // The verdict has to be gone before the second choice, or the later checks would see the
        // old toast.
        game.WaitUntil(() => !game.Sees(verdict));

        PlayToPricedChoice();
        Answer();
        // Looks for two seconds, because an unwanted toast could also appear with a delay.
        for (var look = 0; look < 10; look++)
        {
            Assert.False(game.Sees("Your move") || game.Sees(verdict));
            game.Advance(0.2);
        }

        // The comparison with the price is evaluated first, so this picks a priced answer if pays
        // is true and a free one otherwise.
        void Answer() => game.Tap(RichText.Strip(player.DateView.InputView.Answers.First(answer => answer.CurrencyPrice.Price > 0 == pays).Message));

        void PlayToPricedChoice()
        {
            for (var step = 0; !player.DateView.InputView.Answers.Any(static answer => answer.CurrencyPrice.Price > 0); step++)
            {
                // The hint must not appear before the choice it explains, nor on the way to the
                // second one.
                Assert.True(step < 500 && !game.Sees("Your move"));
                player.Step();
            }
        }
    }

    [Fact]
    public void Tapping_on_neither_skips_a_choice_nor_buys_the_answer_that_appears_under_the_finger()
    {
        using var player = StartDate();
        player.Game.Get<IClock>().TimeScale = 1;
        var balances = player.Balances;
        // Taps where the answers will appear and stops as soon as they do. The next tap then lands
        // on a fresh answer and must not buy it.
        for (var tap = 0; tap < 100 && player.DateView.InputView.Answers.Count == 0; tap++)
            player.Game.TapAt(180, 620);

        player.Game.TapAt(180, 620);
        // A tap on the upper part of the screen, which moves narration on, must not skip the
        // choice either.
        player.Game.TapAt(180, 300);

        Assert.NotEmpty(player.DateView.InputView.Answers);
        Assert.Equal(balances, player.Balances);
    }

    [Theory]
    [InlineData(typeof(DateBackground))]
    [InlineData(typeof(DateCharacter))]
    public void A_missing_picture_shows_a_note_and_the_date_plays_to_its_end(Type kind)
    {
        // The ids are changed before the date is entered. Only actions of exactly the given type
        // are changed, so each case tests one missing kind of picture.
        using var player = StartDate(date =>
        {
            foreach (var action in date.ActionsList.Where(action => action.GetType() == kind))
            {
                (action as DateBackground)?.ImageId = "nowhere";
                (action as DateCharacter)?.ImageId = "nobody";
            }
        });
        while (player.DateView.InputView.Answers.Count == 0)
            player.Step();

        // The "Your move" toast covers the note for a moment.
        player.Game.WaitUntil(() => player.Game.Sees("A picture could not be loaded"));
        // The player can still leave, and the date still runs through to the last action of the
        // chapter.
        Assert.Contains("Back", player.Game.Names);
        player.PlayTo(player.Progress.CurrentBook!.Chapters.First(static chapter => chapter.IsDateChapter).ActionsList[^1].UID);
    }

    [Fact]
    public void Setting_the_same_background_again_never_leaves_the_screen_black()
    {
        using var player = StartDate();
        player.Game.WaitUntil(() => player.DateView.Line is not null);
        player.Game.Get<IClock>().TimeScale = 1;
        var view = player.DateView;
        // The last child lies over the picture and does the blackening. With alpha 0 the picture
        // is fully visible.
        var cover = (Box)view.Background.Children[^1];
        var place = new DateBackground("night_background", "", "left");

        // In the middle of its own cross-fade.
        view.SetBack(null, place);
        // In the middle of the fade the cover is partly opaque, and the second call must still
        // bring it back to 0.
        player.Game.Advance(0.3);
        view.SetBack(null, place);
        player.Game.Advance(1.5);
        Assert.Equal(0, cover.Color.Alpha);

        // At the start of the next date.
        view.HideDateWindow(hideBack: false);
        // The window is hidden while the background stays, so the next date starts with the same
        // place already set.
        player.Game.Advance(1.5);
        view.ShowDateView(instant: true);
        view.SetBack(null, place);
        player.Game.Advance(1.5);
        Assert.Equal(0, cover.Color.Alpha);
    }

    [Fact]
    public void A_dark_place_dims_its_people_and_a_bright_one_gives_them_their_colours_back()
    {
        using var player = StartDate();
        while (player.DateView.Find<DateCharacterView>() is null)
            player.Step();
        var person = player.DateView.Find<DateCharacterView>()!;
        player.Game.Advance(1.5);
        Assert.True(person.Light.Red < 255, $"The cinema is dark, the light is {person.Light}.");

        // Shows a background of a single colour and returns the light on the person once the
        // change has had time to finish. The colour serves as image id, so each place counts as a
        // different one.
        SKColor LightIn(SKColor colour)
        {
            using var bitmap = new SKBitmap(60, 90);
            bitmap.Erase(colour);
            player.DateView.SetBack(new Sprite(SKImage.FromBitmap(bitmap)), new DateBackground(colour.ToString(), "", "left"));
            player.Game.Advance(1.5);
            return person.Light;
        }

        var night = LightIn(new(20, 30, 90));
        // A dark blue place dims red more than blue, and even blue stays below full light.
        Assert.True(night.Red < night.Blue && night.Blue < 255, $"{night}");
        Assert.Equal(SKColors.White, LightIn(new(240, 220, 200)));
    }

    [Fact]
    public void A_background_that_loads_late_is_dropped_for_a_newer_one_or_after_the_date()
    {
        using var player = StartDate();
        player.Game.WaitUntil(() => player.DateView.Line is not null);
        var background = player.DateView.Background;
        // These stand for three loads that the test finishes in whatever order it likes.
        var (older, newer, afterTheEnd) = (new TaskCompletionSource(), new TaskCompletionSource(), new TaskCompletionSource());

        List<Task<bool>> areShown = [background.IsNewest(older.Task), background.IsNewest(newer.Task)];
        // The newer load finishes first. The older one comes later but must not replace it.
        newer.SetResult();
        older.SetResult();
        player.Game.Advance(0.1);
        areShown.Add(background.IsNewest(afterTheEnd.Task));
        // The third load is the newest one, and is refused only because the date closes before it
        // finishes.
        player.DateView.CloseAtOnce();
        afterTheEnd.SetResult();
        player.Game.Advance(0.1);

        // A load that is still open is shown as null, since reading its Result would block the
        // test.
        Assert.Equal([false, true, false], areShown.Select(static load => load.IsCompleted ? load.Result : (bool?)null));
    }

    [Fact]
    public void A_save_from_before_the_book_had_a_date_goes_on_after_it()
    {
        using var player = new StoryPlayer("book_amelie");
        var chapter = player.Progress.CurrentBook!.Chapters.First(static chapter => chapter.IsDateChapter).ActionsList;
        var place = chapter.FindIndex(static action => action is Date);
        // The chat is left before the record is changed, and reads the changed position when it
        // opens again.
        player.Leave();

        // Without the date, the action after it had an index one lower.
        (player.Record.LastMessageId, player.Record.LastMessageIndex) = (chapter[place + 1].UID, chapter[place].Index);
        player.Open();
        player.PlayTo(chapter[^1].UID);

        // Not a single line of the date may have been played, although it now lies before the
        // saved action.
        Assert.Empty(player.DateLines);
    }

    [Fact]
    public void The_narration_makes_room_for_a_trophy_notice_and_returns()
    {
        using var player = StartDate();
        var game = player.Game;
        game.WaitUntil(() => player.DateView.Line is not null);
        game.Advance(1);
        // The parent of the first label is the panel that moves.
        var narration = player.DateView.Find<Label>()!.Parent!;
        var top = narration.CanvasRect.Top;

        game.Get<CurrencyHeaderManager>().ShowNotificationPanel();
        game.Advance(1);
        // Canvas coordinates grow downwards, so a larger top means that the narration starts below
        // the notice.
        Assert.True(narration.CanvasRect.Top > game.Find<TrophyNotificationView>().CanvasRect.Bottom);

        game.Get<CurrencyHeaderManager>().HideNotificationPanel();
        game.Advance(1);
        Assert.Equal(top, narration.CanvasRect.Top);
    }

    /// <summary>
    /// Returns a player whose date has just been entered; the first line may still be to come, so
    /// callers wait for what they need. The edit runs before the tap on Date, so that the date
    /// plays with the changes. The caller disposes the player.
    /// </summary>
    private static StoryPlayer StartDate(Action<DateChapter>? edit = null)
    {
        var player = new StoryPlayer("book_amelie");
        player.Reopen(player.Progress.CurrentBook!.GetActionDictionary(typeof(Date))[0]);
        edit?.Invoke(player.Progress.CurrentBook.Dates[0]);
        player.Game.Tap("Date");
        return player;
    }
}
