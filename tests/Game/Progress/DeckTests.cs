/*
 * Checks which characters the progress code deals, in what order and after what wait, and what a
 * match does to the deck. Tests with a made-up cast get their game from StartAs, which replaces
 * the shipped characters and then sets the player's gender and preference. They act through
 * game.Progress and read the result from the lists of profile names in game.Player. The test of
 * whole evenings instead opens several games in turn on one environment, so that each continues
 * from the save of the one before.
 */
namespace Kestrune.Tests.Progress;

public sealed class DeckTests
{
    // The answers to the question whom the player wants to meet.
    private const int Women = 0;
    private const int Men = 1;
    private const int Everybody = 2;
    /// <summary>
    /// Both sets of characters are expected for this answer, just as for Everybody.
    /// </summary>
    private const int DidNotSay = 3;

    /// <summary>The player's gender, the preference chosen, and the expected audience codes.</summary>
    [Theory]
    [InlineData(Genders.Male, Genders.Female, 0, "f")]
    [InlineData(Genders.Male, Genders.Male, 1, "fa")]
    [InlineData(Genders.Male, Genders.Female, 2, "f fa")]
    [InlineData(Genders.Female, Genders.Male, 1, "m")]
    [InlineData(Genders.Female, Genders.Female, 0, "ma")]
    [InlineData(Genders.Female, Genders.Female, 2, "m ma")]
    public void Only_characters_that_match_the_preference_are_dealt(Genders player, Genders preference, int preferenceOption, string sets)
    {
        // The first letter of the expected codes follows the player, f for a male and m for a
        // female one. The a is added where the preference equals the player's own gender, and
        // option 2 brings both sets.
        using var game = StartAs(player, preference, preferenceOption);
        game.Progress.SelectGender();

        // The codes are sorted before they are joined, so the expected text must list them in that
        // order too, "f fa" and not "fa f".
        Assert.Equal(sets, string.Join(' ', game.Progress.GetProfilesMyGenderStory().Select(static profile => profile.Gender).Distinct().Order()));
        // Splitting matters: in the plain text "fa" a search for "f" would succeed, and a
        // character of the wrong set would pass.
        Assert.All(game.Progress.GetProfileCards(raiseEvent: true), profile => Assert.Contains(profile.Gender, sets.Split(' ')));

        // The preference still holds when all matching characters are matched: the deck stays empty.
        game.Player.MatchedProfiles = [.. game.Progress.GetProfilesMyGenderStory().Select(static profile => profile.ProfileName)];
        // Everyone who matches is taken now, so a card in this deck could only come from a set
        // that the player did not ask for.
        game.Progress.RequestProfileCards(MatchProfilePackType.normal_pack, raiseEvent: true);
        Assert.Empty(game.Player.PendingProfiles);
    }

    [Fact]
    public void Popular_characters_are_dealt_first_and_those_dealt_before_last()
    {
        // Of the ten f characters three were dealt before and one is matched, which leaves exactly
        // six for a deck of six. The popularity list names f4 and f0, but f0 was dealt before, so
        // f4 alone moves to the front.
        using var game = StartAs(Genders.Male, Genders.Female);
        game.Player.VisitedProfiles = ["f3", "f0", "f5"];
        game.Player.MatchedProfiles = ["f6"];

        game.Progress.RequestProfileCards(MatchProfilePackType.normal_pack, raiseEvent: false);

        Assert.Equal(["f4", "f1", "f2", "f7", "f8", "f9"], game.Player.PendingProfiles);
        // Dealt names are appended to the visited ones in the order of the deck, and the older
        // ones keep their places.
        Assert.Equal(["f3", "f0", "f5", .. game.Player.PendingProfiles], game.Player.VisitedProfiles);
    }

    [Fact]
    public void An_authored_deck_names_characters_for_both_audiences()
    {
        // The preference picks the deck: Mateo stands only in FemaleDecks, yet a man who prefers
        // men gets him, in the variant for that audience. In the male deck, the random slot and
        // the Zoe slot marked IsLgbt add no card for a man who prefers women.
        TutorialDecks decks = new()
        {
            MaleDecks = [Deck(new() { BookId = "book_amelie" }, new() { ProfileType = ProfileType.RandomSingle }, new() { ProfileType = ProfileType.Zoe, IsLgbt = true })],
            FemaleDecks = [Deck(new ProfileTypeWithAffinity { ProfileType = ProfileType.Mateo })],
        };

        Assert.Equal(["book_amelie"], DealTutorial(Genders.Male, Genders.Female));
        Assert.Equal(["book_mateo_lgbt"], DealTutorial(Genders.Male, Genders.Male));
        Assert.Equal(["book_mateo"], DealTutorial(Genders.Female, Genders.Male));

        List<string> DealTutorial(Genders player, Genders preference)
        {
            // Each call starts its own game with the shipped cast, so no deck or visited list
            // carries over from one pair of genders to the next.
            using var game = new ProgressGame(content: bindings => bindings.Add(decks));
            game.Progress.SetGender(player, 0);
            game.Progress.SetMatchGender(preference, preference == Genders.Female ? 0 : 1);
            game.Progress.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: true);
            // The deck holds profile names, while the expected values are bundle ids, so each name
            // is looked up first.
            return [.. game.Player.PendingProfiles.Select(name => game.Progress.GetProfileCard(name)!.BundleId)];
        }
    }

    [Fact]
    public void A_small_deck_is_topped_up_but_every_sixth_card_is_left_out()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        game.Progress.RequestProfileCards(MatchProfilePackType.paid_pack, raiseEvent: true);

        // One of these five cards is the sixth of a row and does not come.
        var cards = game.Progress.GetProfileCards(raiseEvent: true);
        Assert.Equal(5, cards.Count);
        // Topping up must not repeat a card that is already in the deck.
        Assert.Equal(5, cards.Distinct().Count());

        // The gap concerns one card of the row only, so the next call brings the deck to its full
        // six.
        Assert.Equal(6, game.Progress.GetProfileCards(raiseEvent: true).Count);
    }

    [Fact]
    public void Whom_the_next_special_week_promises_does_not_keep_the_others_out_of_the_deck()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        game.Progress.RequestProfileCards(MatchProfilePackType.paid_pack, raiseEvent: true);
        // Without shuffling, the choice is the same in each run.
        var next = game.Progress.GetVorrinRewardsProfiles(count: 2, shuffle: false)[1];

        // The promise is made only after the deck was requested, so it is the call below that has
        // to leave this character out. Five cards are expected, as many as without a promise, so
        // another takes the place.
        game.Progress.FindPromisedMatch = () => next;
        var cards = game.Progress.GetProfileCards(raiseEvent: true);

        Assert.Equal(5, cards.Count);
        Assert.DoesNotContain(next, cards);
    }

    /// <summary>The shipped cast, met with two spins a day. The first evening ends with the last card of the first deck.</summary>
    [Theory]
    [InlineData(Genders.Male, Women, "f")]
    [InlineData(Genders.Female, Men, "m")]
    [InlineData(Genders.Female, Everybody, "m ma")]
    [InlineData(Genders.Male, DidNotSay, "f fa")]
    [InlineData(Genders.Male, DidNotSay, "f fa", true)]
    public void Everybody_whom_the_player_asked_for_comes_within_days(Genders gender, int answer, string sets, bool isOldSave = false)
    {
        // The environment is shared by all games of this test and carries the save from one day to
        // the next.
        var environment = TestContent.Environment();
        var now = new DateTimeOffset(2026, 5, 12, 19, 30, 0, TimeSpan.FromHours(2));
        using (var evening = new ProgressGame(environment, now))
        {
            evening.Progress.SetGender(gender, option: 0);
            // For Everybody and DidNotSay the gender passed is Female as well; the answer is what
            // must widen the choice to both sets.
            evening.Progress.SetMatchGender(answer == Men ? Genders.Male : Genders.Female, answer);
            evening.Progress.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: true);
            // A copy is needed, because each match changes the pending list.
            var firstDeck = evening.Player.PendingProfiles.ToList();
            Spin(evening, firstDeck.Count);
            // The order counts here: each spin takes the card at the front, so the matches repeat
            // the deck from first to last.
            Assert.Equal(firstDeck, evening.Player.MatchedProfiles);

            // Earlier versions did not save the cards that come after the first deck.
            if (isOldSave)
                evening.Player.PendingProfiles.Clear();
        }

        // Seven days of two spins allow at most 14 matches on top of the first deck, which has to
        // be enough for the whole cast of the chosen sets.
        for (var day = 1; day <= 7; day++)
        {
            using var game = new ProgressGame(environment, now.AddDays(day));
            Spin(game, times: 2);
        }

        using var later = new ProgressGame(environment, now.AddDays(8));
        var cast = later.Get<GameDataManager>().GetProfilesCardsList().FindAll(profile => sets.Split(' ').Contains(profile.Gender));
        // Both sides are sorted, as the order of the matches does not matter. A missing character,
        // one from another set or one matched twice each makes the lists differ.
        Assert.Equal(cast.Select(static profile => profile.ProfileName).Order(), later.Player.MatchedProfiles.Order());

        static void Spin(ProgressGame game, int times)
        {
            // An empty deck does not fit the list pattern, so spinning stops early and a day can
            // bring fewer matches than times.
            for (var spin = 0; spin < times && game.Progress.GetProfileCards(raiseEvent: true) is [var card, ..]; spin++)
                game.Progress.AddMatchProfile(card);

            // The page shows the next faces.
            game.Progress.GetProfileCards(raiseEvent: false);
            game.RunFrame();
        }
    }

    [Fact]
    public void A_new_deck_comes_after_the_wait_and_the_first_wait_of_a_day_is_shorter()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        var outOfCards = 0;
        game.Progress.OutOfCardsEvent += () => outOfCards++;

        game.Progress.RequestProfiles(raiseEvent: true);
        var firstDeck = game.Player.PendingProfiles.ToList();
        // StartAs sets 10 minutes for the first wait and 60 for the next ones.
        Assert.Equal(TimeSpan.FromMinutes(10), Wait());

        // Exactly ten minutes is not enough yet: the deck stays the same until the wait is
        // exceeded, here by one second.
        game.Time.Now += TimeSpan.FromMinutes(10);
        game.Progress.RequestProfiles(raiseEvent: true);
        Assert.Equal(firstDeck, game.Player.PendingProfiles);

        game.Time.Now += TimeSpan.FromSeconds(1);
        game.Progress.RequestProfiles(raiseEvent: true);
        Assert.NotEqual(firstDeck, game.Player.PendingProfiles);
        Assert.Equal(TimeSpan.FromMinutes(60), Wait());

        // The loop runs over a copy, since each dislike removes a name from the pending list.
        foreach (var name in game.Player.PendingProfiles.ToList())
            game.Progress.DislikeRemoveProfile(game.Progress.GetProfileCard(name)!);
        // The event comes once, for the deck that ran empty, and not for each card. The clock
        // stood still meanwhile, so the full 60 minutes are still left.
        Assert.Equal(1, outOfCards);
        Assert.Equal(TimeSpan.FromMinutes(60), Wait());

        TimeSpan Wait() => game.Progress.GetNextCardsRequestTimer() - game.Time.Now.DateTime;
    }

    [Fact]
    public void A_match_is_made_once_and_stays_in_the_order_of_the_chats()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        var matches = new List<string>();
        game.Progress.ProfileUnlockEvent += profile => matches.Add(profile.ProfileName);
        game.Progress.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: true);
        // The second card of the deck is matched before the first, so that the order of the
        // matches cannot be mistaken for that of the deck.
        var (first, second) = (game.Progress.GetProfileCards(true)[1], game.Progress.GetProfileCards(true)[0]);

        Assert.True(game.Progress.AddMatchProfile(first));
        Assert.True(game.Progress.AddMatchProfile(second));
        Assert.False(game.Progress.AddMatchProfile(first));
        // A profile without a BundleId is refused like a repeated one, and neither raises the
        // unlock event.
        Assert.False(game.Progress.AddMatchProfile(new ProfileData { ProfileName = "without a story" }));

        Assert.Equal([first.ProfileName, second.ProfileName], matches);
        Assert.Equal([first, second], game.Progress.GetMatchedProfiles());
        Assert.DoesNotContain(first, game.Progress.GetVorrinRewardsProfiles(6, shuffle: true));
    }

    [Fact]
    public void The_debug_menu_can_deal_all_unmatched_characters()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        game.Player.MatchedProfiles = ["f0"];

        game.Progress.ShowAllProfilesCards();
        var everybody = game.Player.PendingProfiles.ToList();
        // The count is that of the whole cast less the matched f0, so the preference for women
        // does not narrow this deck.
        Assert.Equal(game.Get<GameDataManager>().GetProfilesCardsList().Count - 1, everybody.Count);
        Assert.DoesNotContain("f0", everybody);

        game.Progress.DisableForceMatchWithLastCard();
        Assert.Equal(everybody.SkipLast(1), game.Player.PendingProfiles);
    }

    [Fact]
    public void The_spinner_keeps_its_faces_until_a_card_leaves_the_deck()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        // Seven of the ten f characters are taken, which leaves f4, f8 and f9: fewer faces than
        // the six asked for.
        game.Player.MatchedProfiles = ["f0", "f1", "f2", "f3", "f5", "f6", "f7"];
        game.Progress.RequestProfileCards(MatchProfilePackType.paid_pack, raiseEvent: true);

        var faces = game.Progress.GetVorrinRewardsProfiles(6, shuffle: true);
        Assert.Equal(["f4", "f8", "f9"], faces.Select(static face => face.ProfileName).Order());
        // The very same list comes back although shuffling is asked for again, so the faces do not
        // change places while the deck is unchanged.
        Assert.Same(faces, game.Progress.GetVorrinRewardsProfiles(6, shuffle: true));

        // Matching f4 takes it out of the deck, which must also discard the remembered faces.
        game.Progress.AddMatchProfile(game.Progress.GetProfileCard("f4")!);
        Assert.Equal(["f8", "f9"], game.Progress.GetVorrinRewardsProfiles(6, shuffle: false).Select(static face => face.ProfileName));
    }

    [Fact]
    public void The_tutorial_deck_shrinks_to_its_last_card_and_the_others_can_be_dealt_again()
    {
        using var game = StartAs(Genders.Male, Genders.Female);
        var finished = 0;
        game.Progress.TutorialFinishedEvent += () => finished++;
        game.Progress.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: true);
        var last = game.Player.PendingProfiles[^1];

        game.Progress.HideTutorialDeck();

        Assert.Equal([last], game.Player.PendingProfiles);
        Assert.Empty(game.Player.VisitedProfiles);
        Assert.Equal(1, finished);
        // Nobody is matched, so all ten f characters with a story count. The eleventh f profile,
        // which has none, does not.
        Assert.Equal(10, game.Progress.UnmatchedProfilesCount());
    }

    /// <summary>
    /// Builds a game with ten characters in each of the four sets, named f0 to f9, fa0 to fa9 and
    /// so on, with the bundle id "book_" plus the name. The caller owns the game and must dispose
    /// it.
    /// </summary>
    private static ProgressGame StartAs(Genders player, Genders preference, int preferenceOption = 0)
    {
        var game = new ProgressGame(content: static bindings =>
        {
            var cast = new ProfilesAsset();
            foreach (var set in new[] { "f", "fa", "m", "ma" })
            {
                for (var number = 0; number < 10; number++)
                    cast.Profiles.ProfilesList.Add(new() { ProfileName = set + number, BundleId = $"book_{set}{number}", Gender = set });
            }

            // Has the right gender for many tests but no BundleId, so it shows up in their results
            // if the check for a story is lost.
            cast.Profiles.ProfilesList.Add(new() { ProfileName = "without a story", Gender = "f" });
            bindings.Add(cast);
            bindings.Add(new OutOfProfilesBalanceData { ProfilesFirstRefreshTime = 10, ProfilesNextRefreshTime = 60, TutorialDecksCount = 1 });

            // Six random slots, used for both audiences, give decks of six whose content depends
            // only on the rules under test.
            var deck = Deck([.. Enumerable.Repeat(new ProfileTypeWithAffinity { ProfileType = ProfileType.RandomStory }, 6)]);
            bindings.Add(new TutorialDecks { MaleDecks = [deck], FemaleDecks = [deck], MalePopularityUidList = ["book_f4", "book_f0"] });
        });

        // Remove the shipped characters.
        game.Get<GameDataManager>().GetProfilesCardsList().RemoveAll(static profile => profile.ProfileName.StartsWith("loc_"));
        game.Progress.SetGender(player, 0);
        game.Progress.SetMatchGender(preference, preferenceOption);
        return game;
    }

    /// <summary>
    /// The params list lets a test write the slots of a deck as plain arguments.
    /// </summary>
    private static TutorialDeck Deck(params List<ProfileTypeWithAffinity> slots) => new() { DeckWithAffinity = slots };
}
