/*
 * Plays the first session from the consent screen to the first chat, and disturbs it on the way
 * with restarts, crashes, hasty taps, the Back key and a lost connection. Tests of the whole path
 * start an untouched game with GameDriver.Start, while tests of a single question start from
 * MenuPlayer and open the interests popup by its signal. Answer taps a choice and then "Continue",
 * which is the rhythm of the questions. The results are read from ProgressManager, often after a
 * restart, so they also prove what was saved.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Tabs;

/// <summary>The first ten minutes: onboarding, the gift, the first match, and a chat that survives until the next day.</summary>
public sealed class NewPlayerTests
{
    /// <summary>The buttons that advance the first session, in order of preference.</summary>
    private static readonly string[] WaysOn = ["Continue", "Play", "Confirm", "Music", "Collect", "Chat", "Spin"];

    /// <summary>
    /// Combines each player answer with each wish, which gives nine cases.
    /// </summary>
    public static MatrixTheoryData<string, string> Choices => new(["A man", "A woman", "Just me"], ["Women", "Men", "Everybody"]);

    [Theory]
    [MemberData(nameof(Choices))]
    public void Closing_the_game_after_each_onboarding_step_repeats_none_and_the_match_fits_the_preference(string player, string wanted)
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Advance(seconds: 2);
        game.Type("Alex <b>");
        game.Tap("That's me");
        Return(game);

        Answer(game, "Music", player);
        Return(game);

        // The questions start again, with the answers given so far.
        Assert.True(game.Sees("1/5"));
        Answer(game, "Books");
        // The gender question is passed without a new choice, so the answer from before the
        // restart must still be selected. The check of GenderOption below relies on it.
        game.Tap("Continue");
        Answer(game, wanted);
        Return(game);

        Assert.True(game.Sees("For your first evening"));
        // The game is closed while the gift is still on show and has not been collected. The
        // balances below must contain it all the same, and only once.
        Return(game);

        var progress = game.Get<ProgressManager>();
        var balance = game.Get<ShopAdsBalanceData>();
        var gift = game.Get<TutorialParams>().NewPlayerRewards;
        Assert.Equal("Alex <b>", progress.PlayerName);
        Assert.Equal(["music", "books"], progress.PlayerProgressData.Interests);
        // GenderOption is an index in the order of the buttons, so 1 stands for "A woman".
        Assert.Equal(player, new[] { "A man", "A woman", "Just me" }[progress.GenderOption]);
        Assert.Equal((balance.NewPlayerCoinsAmount + gift[0].Price, balance.NewPlayerGiftsAmount + gift[1].Price), (progress.CoinsCount, progress.GiftsCount));

        // The daily reward is delayed by a few minutes, so that the spinner comes first.
        Assert.InRange(progress.NextDailyDate - game.Get<IClock>().Local(), TimeSpan.FromMinutes(4), TimeSpan.FromMinutes(5));

        game.Tap("Spin");
        game.Tap("Say hello");

        // The gifts of a match fly to their balances before the chat opens.
        game.Advance(seconds: 6);
        Assert.Equal("Chat", game.Scene);
        game.Sleep(TimeSpan.FromDays(1));
        Return(game);

        var match = Assert.Single(game.Get<ProgressManager>().GetMatchedProfiles());
        // "m" and "fa" both count as men here and other codes do not. "Everybody" sets no limit,
        // so there is nothing to compare.
        if (wanted != "Everybody")
            Assert.Equal(wanted == "Men", match.Gender is "m" or "fa");
        // After a day away, popups can cover the menu and block the tab, so Back closes them one
        // by one.
        while (game.Popups.Count > 0)
        {
            game.Back();
            game.Advance(seconds: 1);
        }

        game.Tap("Messages tab");
        // ProfileName is a translation key, whereas the row shows the translated text.
        game.Tap(game.Get<Translations>().Get(match.ProfileName));
        game.Advance(seconds: 1);
        Assert.Equal("Chat", game.Scene);

        void Return(GameDriver left)
        {
            left.Advance(seconds: 0.1);
            // The cases for "A man" end the game in an orderly way and the others kill it, so both
            // endings are tested at each step without doubling the cases.
            if (player == "A man")
                left.Quit();
            else
                left.Kill();
            left.Restart();
            MenuPlayer.EnterMenu(left);
        }
    }

    [Fact]
    public void Closing_the_game_just_before_the_first_characters_are_dealt_does_not_lose_them()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Tap("That's me");
        Answer(game, "Music", "A man", "Women");
        game.Tap("Collect");
        // The kill has to fall into the short gap between the closing of the gift popup and the
        // dealing of the cards. With a longer wait the cards would be there already and the test
        // would prove nothing.
        game.WaitUntil(() => game.Popups.Count == 0);
        game.Advance(seconds: 0.2);
        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);

        game.Tap("Spin");
        game.Tap("Say hello");
    }

    [Fact]
    public void An_empty_name_becomes_the_default_and_five_interests_are_the_maximum()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Play");
        // Nothing was typed before this tap, and the default name must already be saved when the
        // game is killed.
        game.Tap("That's me");
        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);
        Assert.Equal("Player", game.Get<ProgressManager>().PlayerName);

        // Coffee is the sixth choice and is ignored, so the count stays at 5/5. Without Music it
        // is 4/5, and then Coffee fits. After going back, the tap on Coffee takes it out again,
        // which leaves four interests, with Pets stored as "animals".
        foreach (var interest in new[] { "Music", "Art", "Pets", "Books", "Games", "Coffee" })
            game.Tap(interest);
        Assert.True(game.Sees("5/5"));
        game.Tap("Music");
        Assert.True(game.Sees("4/5"));
        game.Tap("Coffee");
        game.Tap("Continue");

        // Going back keeps the earlier answers.
        game.Tap("Back");
        Assert.True(game.Sees("5/5"));
        game.Tap("Coffee");
        game.Tap("Continue");
        game.Advance(seconds: 1);
        Assert.Equal(["art", "animals", "books", "games"], game.Get<ProgressManager>().PlayerProgressData.Interests);
    }

    [Fact]
    public async Task A_player_who_hurries_on_meets_everybody_and_wears_the_portrait_shown_beside_the_answer()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Tap("That's me");
        Answer(game, "Music");
        // The last child belongs to the last answer, "Just me". Its picture is read before the
        // question is answered, while the view is still in use.
        var portrait = game.Find<GendersView>().Children[^1].Find<Picture>()!.SpriteId;
        Answer(game, "Just me");
        // The player hurries past the last question without choosing, which has to mean everybody.
        game.Tap("Continue");
        game.Advance(seconds: 1);

        var progress = game.Get<ProgressManager>();
        Assert.True(StoryPool.IsOpenToBoth(progress.PlayerProgressData));
        Assert.Same(await game.Get<ResourcesManager>().GetSprite(portrait), progress.PlayerAvatarSprite);
    }

    [Fact]
    public void Quick_taps_on_one_question_answer_no_other()
    {
        using var game = MenuPlayer.Start();
        game.Get<SignalBus>().Fire<ShowSelectInterestPopupSignal>();
        game.Tap("Music");
        // The first tap answers the interests and the other five fall on the gender question.
        // MenuPlayer has already set a gender, so a stray "Continue" could pass that question
        // unseen.
        game.DoubleTap("Continue", pause: 0.4, taps: 6);
        Assert.True(game.Sees("And you are…"));
    }

    [Fact]
    public void The_first_session_can_be_played_with_Enter_alone()
    {
        using var game = GameDriver.Start();
        for (var press = 0; game.Scene != "Chat"; press++)
        {
            // The limit turns a dead end into a failure that names the texts on the screen,
            // instead of an endless loop.
            Assert.True(press < 60, $"There is no way on from {string.Join(" | ", game.Texts)}");
            game.Advance(seconds: 1);
            game.Confirm();
        }
    }

    /// <summary>The hint comes after five seconds without a touch.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_touch_anywhere_hides_the_hint_of_the_interests(int chosen)
    {
        using var game = MenuPlayer.Start();
        game.Get<SignalBus>().Fire<ShowSelectInterestPopupSignal>();
        // With 0 no interest is tapped, and with 2 both are, so the hint is tested before and
        // after a choice.
        foreach (var interest in new[] { "Music", "Art" }.Take(chosen))
            game.Tap(interest);
        game.Advance(seconds: 6);
        var hand = game.Find<InterestHintView>().Find<TapHand>()!;
        Assert.True(hand.Active);

        game.TapAt(187, 60);
        Assert.False(hand.Active);
    }

    [Theory]
    [InlineData("back key")]
    [InlineData("double tap")]
    [InlineData("no connection")]
    public void The_first_session_can_be_finished_after_trouble_at_every_step(string trouble)
    {
        using var game = GameDriver.Start();
        var troubled = new HashSet<string>();
        var read = new HashSet<string>();
        for (var step = 0; game.Scene != "Chat"; step++)
        {
            Assert.True(step < 80, $"There is no way on from {string.Join(" | ", game.Texts)}");
            read.UnionWith(game.Texts);
            // Takes the first button of WaysOn that is on the screen, and otherwise just lets time
            // pass. A way that was only disturbed is found again in a later step and then tapped
            // normally.
            if (Array.Find(WaysOn, game.Names.Contains) is { } way)
                TakeWay(way);
            game.Advance(seconds: 0.5);
        }

        // The six other ways count once each. "Continue" counts once for each of its four screens,
        // so the sum is 7 + 3 = 10, and a skipped screen would lower it.
        Assert.Equal(WaysOn.Length + 3, troubled.Count);
        Assert.Contains("And you are…", read);
        Assert.Contains("Who would you like to meet?", read);

        void TakeWay(string way)
        {
            // Several questions have the same button.
            var isFirstTime = troubled.Add(way == "Continue" ? game.Texts[1] : way);
            if (isFirstTime && trouble == "back key")
            {
                game.Back();

                // Before the menu it closes the game, in the menu it asks first.
                if (!game.IsRunning)
                    game.Restart();
                game.Advance(seconds: 1);
                if (game.Popups.Count > 0)
                    game.Back();
            }
            else if (isFirstTime && trouble == "double tap" && way != "Music")
            {
                game.DoubleTap(way);
            }
            else
            {
                // Only the first tap in the "no connection" case happens offline. The connection
                // is back before the next step, so the session can go on.
                game.Online = !isFirstTime || trouble != "no connection";
                game.Tap(way);
                game.Advance(seconds: 1);
                game.Online = true;
            }
        }
    }

    private static void Answer(GameDriver game, params string[] answers)
    {
        foreach (var answer in answers)
        {
            game.Tap(answer);
            game.Tap("Continue");
        }
    }
}
