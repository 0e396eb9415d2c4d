/*
 * Plays the juice bar in a driven game: how it is announced, how its evenings are started, paid
 * for, interrupted and finished, and how its sheet of offers is read. Meet puts matched characters
 * at a chapter level, OpenBar uses it to reach a bar ready for its first evening, StartEvening
 * goes from there into the chat scene, and Step is repeated until that scene is left. The tests
 * pass time themselves with Advance, so a tap is often followed by one before its result is
 * checked.
 */
using System.Numerics;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Dates;

public sealed class JuiceBarTests
{
    private const string Bar = "BarViewPopup";

    /// <summary>
    /// Each row is a player and the two books of the pair that player should be offered. Preferring
    /// both gives the same pair as preferring the opposite gender, as the first and fifth rows
    /// show.
    /// </summary>
    [Theory]
    [InlineData(Genders.Male, Genders.Female, "book_amelie", "book_ines")]
    [InlineData(Genders.Female, Genders.Male, "book_mateo", "book_leon")]
    [InlineData(Genders.Male, Genders.Male, "book_mateo_lgbt", "book_leon_lgbt")]
    [InlineData(Genders.Female, Genders.Female, "book_amelie_lgbt", "book_ines_lgbt")]
    [InlineData(Genders.Male, Genders.Both, "book_amelie", "book_ines")]
    [InlineData(Genders.Female, Genders.Both, "book_mateo", "book_leon")]
    public void The_bar_goes_from_locked_over_three_evenings_to_a_new_round(Genders gender, Genders prefers, string left, string right)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers);
        game.Tap("Juice bar");
        Assert.Equal(["InfoJuiceViewPopup"], game.Popups);
        game.Tap("Continue");

        Meet(game, level: 0, left, right);
        game.Restart();
        MenuPlayer.EnterMenu(game);
        // Other popups may come before the announcement. Up to five are closed, then the assertion
        // ends the loop.
        for (var popups = 0; !game.Popups.Contains("UnlockJuiceViewPopup"); popups++)
        {
            Assert.True(popups < 5, "The bar is not announced.");
            game.Back();
            game.Advance(1);
        }

        game.Tap("Continue");
        var chats = game.Get<ProgressManager>().PlayerProgressData.MatchedProfiles.Order().ToList();
        var openings = new HashSet<string>();
        // Both start at level 0. The first round raises the left character to 2 and the right one
        // to 1, so in the second round the bar still asks for chapter 2 because of the right one
        // alone.
        for (var level = 1; level <= 3; level++)
        {
            // The level with one of the two is not enough.
            game.Advance(1);
            Assert.True(game.Sees($"First finish chapter {level} with both"));
            game.Tap("Start the date");
            game.Advance(1);
            Assert.Equal([Bar, "LevelRequiredJuiceViewPopup"], game.Popups);
            Assert.True(game.Sees($"level {level}"));
            Meet(game, level + 1, left);
            Meet(game, level, right);
            game.Tap("Go to chats");
            game.Advance(1);
            Assert.Equal(MenuTabs.Messages, game.Find<MainScreenView>().GetMenuTabs());

            game.Tap("Juice bar");
            game.Advance(1);
            Assert.Equal(level - 1, Finished(game));
            Assert.True(game.Sees("Choose your words well"));
            StartEvening(game);
            openings.Add(game.Find<DateView>().Line!);
            while (game.Scene == "Chat")
                Step(game, paid: false);
            Assert.Equal([Bar], game.Popups);
        }

        Assert.Equal(3, openings.Count);
        // The third finished evening begins a new round, so the count is back at 0 instead of 3.
        Assert.Equal(0, Finished(game));
        Assert.Equal(chats, game.Get<ProgressManager>().PlayerProgressData.MatchedProfiles.Order());
    }

    [Fact]
    public void Two_characters_who_are_no_pair_do_not_open_the_bar()
    {
        using var game = MenuPlayer.Start(gender: Genders.Male, prefers: Genders.Both);
        // The evenings ask for level 3 at most, so a low level cannot be what keeps the bar shut.
        Meet(game, level: 3, "book_amelie", "book_leon_lgbt");
        game.Tap("Messages tab");
        game.Advance(2);
        Assert.Empty(game.Popups);

        game.Tap("Juice bar");
        game.Advance(1);
        Assert.Equal(["InfoJuiceViewPopup"], game.Popups);
        Assert.True(game.Sees("Match with Ines too"));
    }

    [Fact]
    public void A_player_who_meets_everybody_can_date_each_pair()
    {
        const int everybody = 2;
        using var game = MenuPlayer.Start(gender: Genders.Female, prefers: Genders.Female, prefersOption: everybody);
        Meet(game, level: 1, "book_mateo", "book_leon");
        MenuPlayer.KnowJuiceBar();
        game.Tap("Juice bar");
        game.Advance(1);
        Assert.True(game.Sees("Mateo") && !game.Sees("Amelie + Ines"));
        game.Back();

        Meet(game, level: 1, "book_amelie_lgbt", "book_ines_lgbt");
        game.Tap("Juice bar");
        game.Tap("Mateo + Leon");
        StartEvening(game);
        while (game.Scene == "Chat")
            Step(game, paid: false);

        // Back at the table of the same two. The others' evenings are still to come.
        var saves = game.Get<ProgressManager>().PlayerProgressData.TripleDateSaves;
        // There is one save per pair here, so they are read by index; Finished would throw on two.
        // The evening played must count for the first pair, and the one left with Back must not
        // count for the second.
        Assert.Equal(("book_mateo_leon", 1), (saves[0].BookId, saves[0].DatesData.Count(static box => box.IsFinished)));
        Assert.True(game.Sees("Mateo and Leon"));
        game.Tap("Amelie + Ines");
        StartEvening(game);
        game.Back();
        game.Advance(1);
        Assert.True(game.Sees("Amelie and Ines"));
        Assert.Equal(0, saves[1].DatesData.Count(static box => box.IsFinished));
    }

    [Fact]
    public void An_evening_goes_on_after_its_paid_answer_with_both_partners_in_their_places()
    {
        using var game = OpenBar();
        var coins = game.Get<ProgressManager>().CoinsCount;
        StartEvening(game);
        // Step takes the last answer until the coins change. The line and balance noted right
        // afterwards must come back after the kill, so the answer is not charged again.
        while (game.Get<ProgressManager>().CoinsCount == coins)
            Step(game, paid: true);
        var (line, coinsLeft) = (game.Find<DateView>().Line, game.Get<ProgressManager>().CoinsCount);

        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);
        game.Get<PopupManager>().CloseAll();
        game.Get<SignalBus>().Fire<ShowJuiceBarPopupSignal>();
        StartEvening(game);
        game.Advance(1);

        Assert.Equal((line, coinsLeft), (game.Find<DateView>().Line, game.Get<ProgressManager>().CoinsCount));
        // The people at the table share one parent. The sign of the horizontal position gives the
        // side, -1 for left and 1 for right, and sorting by name makes the order of the children
        // irrelevant.
        var people = game.Find<DateCharacterView>().Parent!.Children.OfType<DateCharacterView>().Where(static view => view.IsPresent).ToList();
        Assert.Equal([("amelie", -1), ("ines", 1)], people.Select(static view => (view.Name, Math.Sign(view.Position.X))).Order());
    }

    [Fact]
    public void An_evening_played_again_in_a_new_round_starts_from_its_first_line()
    {
        using var game = OpenBar();
        var coins = game.Get<ProgressManager>().CoinsCount;
        StartEvening(game);
        var opening = game.Find<DateView>().Line;
        while (game.Scene == "Chat")
            Step(game, paid: true);
        // Proves that an answer was bought. Without one there would be no purchase the new round
        // could wrongly resume from.
        Assert.True(game.Get<ProgressManager>().CoinsCount < coins);

        game.Get<ProgressManager>().RestartTripleDate(game.Get<JuiceBarOffer>().Entry!);
        game.Advance(1);
        StartEvening(game);

        Assert.Equal(opening, game.Find<DateView>().Line);
    }

    [Fact]
    public void A_reload_during_an_evening_starts_it_again_and_finishes_one_box()
    {
        using var game = OpenBar();
        StartEvening(game);
        var opening = game.Find<DateView>().Line;
        Step(game, paid: false);
        Step(game, paid: false);
        // The story has moved on by now, so seeing the opening line again after the reload proves
        // a fresh start.
        Assert.NotEqual(opening, game.Find<DateView>().Line);

        game.Get<SignalBus>().Fire(new LoadDataServer { IsUpdate = true });

        // Long enough for the menu's check of the loaded save's downloads.
        game.Advance(15);
        Assert.Empty(game.Popups);
        Assert.Equal(("Chat", opening), (game.Scene, game.Find<DateView>().Line));

        while (game.Scene == "Chat")
            Step(game, paid: false);
        Assert.Equal([Bar], game.Popups);
        // The run cut short by the reload must not count, so one box is finished and not two.
        Assert.Equal(1, Finished(game));
    }

    [Fact]
    public void Leaving_an_evening_returns_to_the_bar_in_the_players_language_with_the_box_still_open()
    {
        using var game = OpenBar(new() { Language = "German" });
        // StartEvening taps once; the double taps here and on Back check that a hasty second tap
        // leaves one bar open and nothing else.
        game.DoubleTap("Start the date");
        game.Advance(3);

        game.DoubleTap("Back");
        game.Advance(1);

        Assert.Equal("Menu", game.Scene);
        Assert.Equal([Bar], game.Popups);
        Assert.True(game.Sees("Date beginnen"));
        Assert.Equal(0, Finished(game));
    }

    [Fact]
    public void A_refused_download_ends_in_a_message_and_leads_back_to_the_bar()
    {
        var cloud = TestContent.NewFolder();
        using var game = OpenBar(new() { CloudFolder = cloud });
        // Written after the bar has opened, so the setup is over before downloads are made to
        // fail.
        File.WriteAllText(Path.Combine(cloud, "DownloadSettings.json"), """{ "Fails": true }""");
        var progress = game.Get<ProgressManager>();
        var opened = progress.PrepareBookProgressForGame("book_amelie_ines");
        while (!opened.IsCompleted)
            game.Advance(0.1);
        // Gives date 0 one more bundle to load. The book has to be prepared first, as CurrentBook
        // is read here.
        progress.CurrentBook!.GetDateBundlesId(0).Add("zoe_bench");

        game.Tap("Start the date");
        game.Advance(5);
        Assert.Equal(["InfoMessageViewPopup"], game.Popups);
        game.Back();
        game.Advance(2);

        Assert.Equal("Menu", game.Scene);
        Assert.Equal([Bar], game.Popups);
    }

    [Fact]
    public void The_sheet_of_offers_is_lenient_except_about_levels()
    {
        // Empty parts among the persons are dropped and levels keep their order: ;x;;y; gives x+y,
        // and 3;1;5 stays as it is. An unreadable flag becomes False and an unreadable count 0.
        var offers = Import("a,TRUE,m,2,;x;;y;,3;1;5\nb,maybe,f,two,z,1");

        Assert.Equal(
            ["a True m 2 x+y 3+1+5", "b False f 0 z 1"],
            offers.Select(static offer =>
                $"{offer.BookId} {offer.IsLgbt} {offer.Gender} {offer.PersonsCount} {string.Join('+', offer.PersonsBundleId)} {string.Join('+', offer.LevelReq)}"));
        // The trailing semicolon leaves an empty level, which throws where an empty person would
        // be dropped.
        Assert.Throws<FormatException>(static () => Import("a,,m,2,x;y,1;2;"));

        static List<MultipleDatesData> Import(string rows) => MultipleDatesDownloadManager.GetProfilesList(new Dictionary<string, Sheet>
        {
            ["Profiles"] = Sheet.Parse("book_bundle_id,is_lgbt,gender,persons_count,persons,dates_levels\n" + rows),
        }).DatesData;
    }

    /// <summary>
    /// Level 1 for both is enough for the first evening, and the added coins let a test buy paid
    /// answers. The caller owns the returned game and disposes it.
    /// </summary>
    private static GameDriver OpenBar(GameOptions? options = null)
    {
        var game = MenuPlayer.Start(options);
        Meet(game, level: 1, "book_amelie", "book_ines");
        MenuPlayer.KnowJuiceBar();
        game.Get<ProgressManager>().AddCurrency(Currency.Coins, 500, ResourceTargetPlacement.relation_level_up);
        game.Get<SignalBus>().Fire<ShowJuiceBarPopupSignal>();
        return game;
    }

    /// <summary>
    /// The pace is the number of seconds between taps. The place is where the finger rests: on the
    /// arrow, or where the previously picked answer was.
    /// </summary>
    [Theory]
    [InlineData("arrow", 0.1)]
    [InlineData("arrow", 0.45)]
    [InlineData("arrow", 0.6)]
    [InlineData("arrow", 1.5)]
    [InlineData("last answer", 0.1)]
    [InlineData("last answer", 0.3)]
    [InlineData("last answer", 0.45)]
    public void Steady_taps_bring_each_line_of_an_evening_at_once_and_buy_nothing(string place, double pace)
    {
        using var game = OpenBar();
        StartEvening(game);
        var (progress, clock, view) = (game.Get<ProgressManager>(), game.Get<IClock>(), game.Find<DateView>());
        var (coins, gifts) = (progress.CoinsCount, progress.GiftsCount);
        var arrow = CenterOf(view.Find<RoundButton>());
        var (finger, line, since) = (arrow, "", clock.GameTime);
        while (game.Scene == "Chat")
        {
            // With no line on screen, the joined answer texts take its place; a change in either
            // restarts the timing.
            var seen = view.Line ?? string.Join('/', view.InputView.Answers.Select(static answer => answer.Message));
            if (seen != line)
                (line, since) = (seen, clock.GameTime);
            var seconds = (clock.GameTime - since).TotalSeconds;

            // At a pace of 0.45, a line may stay for less than 1.05 seconds.
            if (view.Line is not null)
                Assert.True(seconds < pace + 0.6, $"{seconds:0.0} s for \"{line}\"");
            // For three seconds the taps go on at the resting place even over open answers, to
            // show that blind tapping buys nothing. Then the first answer is picked by its text.
            // Its centre is read before the tap, while it is still on screen, and becomes the new
            // resting place in the "last answer" rows; until then that is the arrow.
            if (view.InputView.Answers is [var free, ..] && seconds > 3)
            {
                if (place == "last answer")
                    finger = CenterOf(view.InputView.GetInputView(free));
                game.Tap(free.Message);
            }
            else
            {
                game.TapAt(finger.X, finger.Y);
            }

            game.Advance(pace);
        }

        Assert.Equal((coins, gifts), (progress.CoinsCount, progress.GiftsCount));

        static Vector2 CenterOf(Node? node) => new(node!.CanvasRect.MidX, node.CanvasRect.MidY);
    }

    [Fact]
    public void A_level_up_waits_until_the_evening_is_over()
    {
        using var game = MenuPlayer.Start();
        Meet(game, level: 1, "book_amelie", "book_ines");
        MenuPlayer.KnowJuiceBar();
        game.Tap("Juice bar");
        game.Advance(1);
        var progress = game.Get<ProgressManager>();
        // The reward is due before the evening starts, so its absence during the evening shows
        // that it waits.
        while (!progress.IsLevelUpRewardsAvailable)
            progress.AddExperience(ExperienceSource.ChatPaidAnswer, delayed: false);
        progress.CheckLevelUpRewardsAvailable();

        StartEvening(game);
        Assert.Empty(game.Popups);
        game.Back();
        game.Advance(1);
        // The first Back led from the evening to the bar; this one closes the bar and clears the
        // way for the reward.
        game.Back();
        game.WaitUntil(() => game.Popups.Contains("LevelUpRewardsViewPopup"));
    }

    [Fact]
    public void Of_two_at_the_table_the_one_who_speaks_stands_in_the_light()
    {
        // With a real loading time, the line of somebody who joins is shown before their picture.
        using var game = OpenBar(new() { LoadingSeconds = 0.3 });
        StartEvening(game);
        var speakers = new HashSet<string>();
        while (game.Scene == "Chat")
        {
            Step(game, paid: false);
            game.Advance(0.5);
            if (game.Scene != "Chat" || game.Find<DateView>().Find<DateCharacterView>() is not { Parent: { } table })
                continue;

            // The name above the bubble tells who speaks, unless the line itself has a name in it.
            var pair = table.Children.OfType<DateCharacterView>().Where(static person => person.IsPresent).OrderBy(static person => person.CharId).ToList();
            var line = game.Find<DateView>().Line ?? "";
            // Skips moments when the speaker is unclear: fewer than two people, a name within the
            // line, or both names or neither on screen.
            if (pair.Count < 2 || line.Contains("Amelie") || line.Contains("Ines") || game.Sees("Amelie") == game.Sees("Ines"))
                continue;

            // The pair is sorted by CharId, and this choice relies on Amelie having the lower one.
            var (speaker, other) = game.Sees("Amelie") ? (pair[0], pair[1]) : (pair[1], pair[0]);
            speakers.Add(speaker.Name);
            Assert.True(speaker.Find<Image>()!.Parent!.Brightness > other.Find<Image>()!.Parent!.Brightness, $"{other.Name} is as bright as {speaker.Name} at \"{line}\".");
        }

        // Keeps the test from passing with nothing compared: both people must have been checked as
        // speaker.
        Assert.Equal(2, speakers.Count);
    }

    /// <summary>
    /// The level is simply assigned, so a second call for the same book moves it, as the first test
    /// does between evenings.
    /// </summary>
    internal static void Meet(GameDriver game, int level, params string[] bookIds)
    {
        var progress = game.Get<ProgressManager>();
        foreach (var profile in bookIds.Select(game.Get<GameDataManager>().GetProfileDataWithBundleId))
        {
            progress.AddMatchProfile(profile!);
            progress.LoadOrCreateBookProgress(profile!).UnlockedChapterIndex = level;
        }
    }

    /// <summary>
    /// Single throws unless exactly one save exists, so this suits tests with one pair.
    /// </summary>
    private static int Finished(GameDriver game) =>
        game.Get<ProgressManager>().PlayerProgressData.TripleDateSaves.Single().DatesData.Count(static box => box.IsFinished);

    /// <summary>
    /// Needs the bar's start button on screen. The scene is checked here because the loops that
    /// follow run while it is "Chat" and would otherwise end at once without playing anything.
    /// </summary>
    private static void StartEvening(GameDriver game)
    {
        game.Tap("Start the date");
        game.Advance(3);
        Assert.Equal("Chat", game.Scene);
    }

    /// <summary>
    /// Answers come before a line, and with neither on screen just time passes. Prices are not
    /// looked at: paid means the last answer and free the first, so a single answer is picked
    /// either way.
    /// </summary>
    private static void Step(GameDriver game, bool paid)
    {
        // Stops a loop whose evening hangs. The limit is on the clock's game time, not on the time
        // since the evening began.
        Assert.True(game.Get<IClock>().GameTime < TimeSpan.FromMinutes(5), "The evening does not end.");
        var view = game.Find<DateView>();
        if (view.InputView.Answers is { Count: > 0 } answers)
            game.Tap(answers[paid ? ^1 : 0].Message);
        else if (view.Line is not null)
            game.TapAt(180, 300);
        game.Advance(0.1);
    }
}
