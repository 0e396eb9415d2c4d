/*
 * Plays the spinner page from the tap on Spin to the popup, the rewards and the chat, and
 * interrupts it on the way by the back key, a kill, a long absence or a change of the deck. Most
 * tests read the deck first, because its first card is the one a spin should match, then go
 * through SpinToMatch and compare ProgressManager with that card. SpinToMatch returns as soon as
 * the popup opens, so a test that needs the finished popup has to advance the time itself. Each
 * test starts its own game, and nothing is shared between them.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Tabs;

/// <summary>Spins, the match popup and the way to the chat, also when they are interrupted.</summary>
public sealed class SpinnerTests
{
    [Fact]
    public void A_spin_matches_the_first_card_of_the_deck_and_leads_to_the_chat()
    {
        using var game = MenuPlayer.Start();
        // Read before the spin, while the card to be matched is still the first of the deck.
        var next = NameOf(game, game.Get<ProgressManager>().GetProfileCards(raiseEvent: false)[0]);

        game.Tap("Spin");
        game.Advance(seconds: 1);

        // Nothing else can be tapped meanwhile, not even another page.
        game.TapAt(312, 630);
        WaitForPopup(game, "MatchViewPopup");
        game.Advance(seconds: 1);
        Assert.Contains($"{next} likes you too", game.Texts);
        game.Tap("Say hello");

        // The match's gifts fly to the header before the chat opens. Then a trophy notice covers the name for a moment.
        game.Advance(seconds: 10);

        Assert.Equal("Chat", game.Scene);
        Assert.Empty(game.Popups);
        Assert.Contains(next, game.Texts);
    }

    [Fact]
    public void The_first_matches_trophy_notice_waits_until_the_match_is_closed()
    {
        using var game = MenuPlayer.Start();
        SpinToMatch(game);
        // Three times the popup's entrance of half a second, so a notice that did not wait would
        // be visible by now.
        game.Advance(seconds: 1.5);
        Assert.DoesNotContain("Trophy notice", game.Names);

        game.Tap("Close");
        game.Advance(seconds: 1.5);
        Assert.Contains("Trophy notice", game.Names);
    }

    [Fact]
    public async Task The_strip_stops_on_the_matched_character()
    {
        using var game = MenuPlayer.Start();
        var strip = game.Get<Stage>().Root.Find<FaceStrip>()!;
        // Each round matches one more character, so the later rounds fill the strip from fewer and
        // fewer unmatched ones.
        for (var spin = 0; spin < 5; spin++)
        {
            var next = game.Get<ProgressManager>().GetProfileCards(raiseEvent: false)[0];
            SpinToMatch(game);

            // Compares by reference, so the face in the middle has to hold the very sprite that
            // the manager returns for the card's picture.
            Assert.Same(await game.Get<ResourcesManager>().GetSprite(next.ChatPic), strip.CurrentFace.Sprite);
            Assert.Equal(Stage.CanvasWidth / 2, strip.CurrentFace.CanvasRect.MidX, tolerance: 0.01);

            // Even with few characters left, no slot is empty and no face appears twice.
            Assert.Equal(FaceStrip.Places, strip.Children.Cast<VorrinCharView>().Select(static face => face.Sprite).OfType<Sprite>().Distinct().Count());
            // Closes the popup, so that the next round can tap Spin again.
            game.Back();
            game.Advance(seconds: 1);
        }
    }

    [Fact]
    public void A_card_that_has_left_the_deck_during_the_spin_is_not_matched()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var cards = progress.GetProfileCards(raiseEvent: false);

        game.Tap("Spin");
        game.Advance(seconds: 2);
        // The first card goes while the strip is already turning, so the match has to be decided
        // after this moment and fall to the second card.
        progress.DislikeRemoveProfile(cards[0]);
        WaitForPopup(game, "MatchViewPopup");

        Assert.Equal([cards[1]], progress.GetMatchedProfiles());
    }

    [Fact]
    public void Faces_taken_off_the_strip_are_reused_by_the_next_fill()
    {
        using var game = MenuPlayer.Start();
        var menu = game.Get<MainScreenView>();
        var strip = menu.VorrinTab.Find<FaceStrip>()!;
        // A copy, since the strip's own list of children is emptied below.
        var faces = strip.Children.ToList();

        menu.VorrinTab.SendToCache();
        game.Advance(seconds: 0.1);
        Assert.Empty(strip.Children);

        menu.RefreshTab();
        game.Advance(seconds: 0.1);
        // The same views in the same order: the fill has taken them back instead of building new
        // ones.
        Assert.Equal(faces, strip.Children);
        SpinToMatch(game);
    }

    /// <summary>Seconds after the popup has opened; its entrance takes half a second.</summary>
    [Theory]
    [InlineData(0.1, "back key")]
    [InlineData(0.1, "killed")]
    [InlineData(0.3, "back key")]
    [InlineData(0.3, "closed")]
    [InlineData(2, "killed")]
    [InlineData(2, "closed")]
    public void Leaving_the_match_popup_early_keeps_the_rewards_and_allows_the_next_spin(double seconds, string way)
    {
        using var game = MenuPlayer.Start();
        // Subscribed before the spin, as only reports sent from now on are collected.
        var trophies = CountTrophies(game, Trophy.trophy_matches);
        var match = game.Get<ProgressManager>().GetProfileCards(raiseEvent: false)[0];

        SpinToMatch(game);
        // At 0.1 and 0.3 s the entrance is still running, at 2 s it is over. The rewards must not
        // depend on that.
        game.Advance(seconds);
        // The back key and the button stay in the session. After a kill, the checks below see only
        // what was stored before it.
        switch (way)
        {
            case "back key":
                game.Back();
                break;
            case "closed":
                game.Tap("Close");
                break;
            default:
                game.Kill();
                game.Restart();
                MenuPlayer.EnterMenu(game);
                break;
        }

        game.Advance(seconds: 1);
        Assert.Single(trophies);
        ExpectPaidOnce(game, match);

        // The badge of the Messages tab.
        Assert.Contains("1", game.Texts);

        // A popup that was left during its entrance must not block the page. The count of two also
        // shows that the first match is still there.
        SpinToMatch(game);
        Assert.Equal(2, game.Get<ProgressManager>().GetMatchedProfiles().Count);
    }

    [Fact]
    public void A_crash_during_a_spin_leaves_the_deck_unchanged()
    {
        using var game = MenuPlayer.Start();
        var deck = game.Get<ProgressManager>().GetProfileCards(raiseEvent: false);

        game.Tap("Spin");
        game.Advance(seconds: 2);
        // The back key during a spin opens no popup, and the kill then hits a spin that has not
        // matched anybody yet.
        game.Back();
        Assert.Empty(game.Popups);
        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);

        // Compared by name and in order: the card that the spin was heading for has to be the
        // first again.
        Assert.Equal(deck.Select(static card => card.ProfileName), game.Get<ProgressManager>().GetProfileCards(raiseEvent: false).Select(static card => card.ProfileName));
        game.Tap("Spin");
    }

    /// <summary>Half an hour in the background restarts the session.</summary>
    /// <param name="seconds">After the tap. The character is not on the strip, and its picture loads from 1 to 1.4 s.</param>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1.2)]
    [InlineData(3)]
    [InlineData(5)]
    public void Being_away_during_a_spin_leaves_its_card_to_the_next_one(double seconds)
    {
        // The loading time makes the four cases differ: at 0.5 s the picture is not yet requested,
        // at 1.2 s it is loading, and at 3 and 5 s it has arrived.
        using var game = MenuPlayer.Start(new() { LoadingSeconds = 0.4 });
        var progress = game.Get<ProgressManager>();

        // The strip then holds the whole deck, and nobody of the next one.
        var deck = progress.GetProfileCards(raiseEvent: false);
        // Counts from the end of the deck: with 8 cards and 5 places, for example, it would be
        // deck[3].
        MenuPlayer.DealFirst(game, profile => profile == deck[^FaceStrip.Places]);
        progress.RequestProfileCards(MatchProfilePackType.paid_pack, raiseEvent: true);
        var card = progress.GetProfileCards(raiseEvent: false)[0];
        // Checks the setup: if the card were among the strip's faces, its picture would not have
        // to be loaded during the spin.
        Assert.DoesNotContain(card, progress.GetVorrinRewardsProfiles(FaceStrip.Places, shuffle: true));

        game.Tap("Spin");
        game.Advance(seconds);
        game.Pause();
        // One minute more than the half hour after which the session restarts.
        game.Sleep(TimeSpan.FromMinutes(31));
        game.Resume();
        game.Advance(seconds: 2);
        Assert.Empty(progress.GetMatchedProfiles());

        // The interrupted spin must not have used up its card, so the next one matches the same
        // character.
        SpinToMatch(game);
        Assert.Equal([card], progress.GetMatchedProfiles());
    }

    [Fact]
    public void A_second_match_with_a_removed_character_pays_nothing_and_a_spin_on_a_current_match_pays_tickets()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var cards = progress.GetProfileCards(raiseEvent: false);
        // Makes the first card a character whose chat was removed earlier, so that matching it
        // again counts as a repetition.
        progress.PlayerProgressData.RemovedChatsProfiles = [cards[0].ProfileName];

        SpinToMatch(game);
        // The match popup has opened as usual, but neither experience nor tickets were added.
        Assert.Equal(0, progress.PlayerProgressData.DelayedExperience);
        Assert.Empty(progress.PlayerProgressData.Tickets);
        game.Tap("Close");
        game.Advance(seconds: 1);

        // Added to the stored list by hand, so that the character is matched and still lies on the
        // deck. The spin then opens the rewards popup instead of the match popup.
        progress.PlayerProgressData.MatchedProfiles.Add(cards[1].ProfileName);
        game.Tap("Spin");
        WaitForPopup(game, "MultipleRewardsViewPopup");
        Assert.Equal(2, progress.GetTicketsCount(cards[1].BundleId));
        game.Tap("Collect");
        game.Advance(seconds: 2);
        // Collecting has to leave the page ready for another spin.
        game.Tap("Spin");
    }

    [Fact]
    public void The_last_unmatched_character_still_makes_a_match_and_one_without_a_story_does_not()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var cards = progress.GetProfileCards(raiseEvent: false);
        cards[0].BundleId = "";
        game.Tap("Spin");
        game.Advance(seconds: 6);
        // The spin on this card ends without a popup and without tickets, and the page must still
        // take the next spin.
        Assert.Empty(game.Popups);
        Assert.Empty(progress.PlayerProgressData.Tickets);

        // Shrinks the cast of the running game to one character, who is then both the last to be
        // matched and the only one who can receive tickets.
        game.Get<GameDataManager>().GetProfilesCardsList().RemoveAll(profile => profile != cards[1]);
        SpinToMatch(game);
        // A normal match leaves three ticket entries, as ExpectPaidOnce checks. With a cast of one
        // there is a single entry, for the matched character.
        Assert.Equal([cards[1].BundleId], progress.PlayerProgressData.Tickets.Select(static ticket => ticket.BookId));
        game.Tap("Close");
        game.Advance(seconds: 1);
    }

    /// <summary>The match popup shows the photo gifts. However the player leaves it, they come with the first hello, and only then.</summary>
    [Theory]
    [InlineData("Say hello")]
    [InlineData("Close")]
    [InlineData("killed")]
    [InlineData("away")]
    [InlineData("chat removed")]
    public void The_photo_gifts_of_a_match_are_paid_once_when_its_chat_is_opened_for_the_first_time(string way)
    {
        using var game = MenuPlayer.Start();
        // Deals a character first who brings photo gifts, GiftFlow among them, since not every
        // card has some.
        var match = MenuPlayer.DealFirst(game, static card => card.IsGifts && card.PhotoGiftsTypes.HasFlag(PhotoGiftsType.GiftFlow));
        SpinToMatch(game);
        switch (way)
        {
            case "killed":
                game.Kill();
                game.Restart();
                MenuPlayer.EnterMenu(game);
                break;
            case "away":
                // Longer than half an hour, so the session restarts while the match popup is open.
                game.SleepComputer(TimeSpan.FromMinutes(31));
                game.Advance(seconds: 5);
                break;
            default:
                // Tapped twice in a row to show that a second tap neither pays again nor disturbs
                // the way out. The case of the removed chat also leaves by Close.
                game.DoubleTap(way == "Say hello" ? way : "Close");
                game.Advance(seconds: 5);
                break;
        }

        // Removes the chat before it was ever opened and matches the character again. The gifts
        // must neither get lost nor double.
        if (way == "chat removed")
        {
            game.Get<ProgressManager>().RemoveChat(match);
            game.Get<ProgressManager>().AddMatchProfile(match);
        }

        // Say hello has already opened the chat and paid. After the other ways nothing may have
        // been paid until the chat is opened from the Messages tab.
        if (way != "Say hello")
        {
            Assert.Equal((0, 0, 0), Gifts());
            OpenChat();
            game.Tap("Collect");
            game.Advance(seconds: 5);
        }

        Assert.Equal("Chat", game.Scene);
        Assert.Equal((2, 1, 1), Gifts());

        // Opens the same chat once more in a new session: no popup comes and the counts stay, so
        // the payment itself was stored.
        game.Restart();
        MenuPlayer.EnterMenu(game);
        OpenChat();
        Assert.Empty(game.Popups);
        Assert.Equal((2, 1, 1), Gifts());

        (int, int, int) Gifts()
        {
            // Fetched at each call, because the game is restarted between the calls.
            var progress = game.Get<ProgressManager>();
            return (progress.GetPhotoGiftsCount(PhotoGiftsType.GiftFlow), progress.GetPhotoGiftsCount(PhotoGiftsType.GiftLing), progress.GetPhotoGiftsCount(PhotoGiftsType.GiftNecklace));
        }

        void OpenChat()
        {
            game.Tap("Messages tab");
            game.Tap(NameOf(game, match));
            game.Advance(seconds: 3);
        }
    }

    [Fact]
    public void The_daily_reward_waits_for_the_end_of_a_spin()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        // Puts the next daily reward one minute ahead, so that it falls due during the spin below
        // and not before it.
        progress.SaveDailyDate(game.Get<IClock>().Local().AddMinutes(1));
        game.Restart();
        MenuPlayer.EnterMenu(game);
        var gifts = 0;
        // Subscribed after the restart, to listen on the bus of the session that spins.
        game.Get<SignalBus>().Subscribe<ShowDailyPopupSignal>(_ => gifts++);

        game.Tap("Spin");
        // Passes the due time in the middle of the spin. The signal may only come once the match
        // popup is closed.
        game.Sleep(TimeSpan.FromMinutes(2));
        WaitForPopup(game, "MatchViewPopup");
        Assert.Equal(0, gifts);

        game.Tap("Close");
        game.Advance(seconds: 1);
        Assert.Equal(1, gifts);
    }

    [Theory]
    [InlineData(Genders.Female, Genders.Male, "m")]
    [InlineData(Genders.Female, Genders.Female, "ma")]
    [InlineData(Genders.Male, Genders.Male, "fa")]
    public void All_characters_of_the_preferred_gender_but_the_one_of_the_special_week_can_be_matched_and_then_the_page_leads_to_the_chats(Genders gender, Genders prefers, string audience)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers);
        var progress = game.Get<ProgressManager>();
        var met = 0;
        // Runs until nobody is left to match and counts the spins, so a spin without a new match
        // would make the count too high.
        for (; progress.UnmatchedProfilesCount() > 0; met++)
        {
            SpinToMatch(game);
            game.Back();
            game.Advance(seconds: 1);
        }

        var cast = game.Get<GameDataManager>().GetProfilesCardsList().FindAll(profile => profile.Gender == audience);
        var promised = game.Get<DailySpecials>().PrepareWeek()!;
        // One less than the cast, because the character of the special week is held back: a cast
        // of 8 gives 7 matches.
        Assert.Equal(cast.Count - 1, met);
        // Compared as sets, since the order of the matches does not matter. With the promised
        // character added, nobody is missing and nobody is too many.
        Assert.Equal(cast.ToHashSet(), progress.GetMatchedProfiles().Append(promised).ToHashSet());

        // Tickets are only given for characters that the player can meet.
        Assert.All(progress.PlayerProgressData.Tickets, ticket => Assert.Contains(cast, profile => profile.BundleId == ticket.BookId));
        game.Tap("See who's waiting");
        Assert.False(game.Sees("See who's waiting"));
    }

    /// <summary>
    /// Returns in the frame in which the popup opens, with its entrance still to come. The popup is
    /// left open, so the caller has to close it before the next spin.
    /// </summary>
    private static void SpinToMatch(GameDriver game)
    {
        game.Tap("Spin");
        WaitForPopup(game, "MatchViewPopup");
    }

    /// <summary>Advances to the frame in which the popup opens.</summary>
    private static void WaitForPopup(GameDriver game, string popup)
    {
        game.WaitUntil(() => game.Popups.Count > 0);
        // Checks the whole list, so another popup, or a second one on top, fails here and not in a
        // later step.
        Assert.Equal([popup], game.Popups);
    }

    /// <summary>
    /// Holds only for a player whose first and only match this is, since it compares totals: one
    /// name, the experience of one match and three ticket entries, with the main reward for the
    /// matched character.
    /// </summary>
    private static void ExpectPaidOnce(GameDriver game, ProfileData match)
    {
        var progress = game.Get<ProgressManager>();
        Assert.Equal([match.ProfileName], progress.PlayerProgressData.MatchedProfiles);
        Assert.Equal(progress.GetXpCount(ExperienceSource.ProfileMatch), progress.PlayerProgressData.DelayedExperience);
        Assert.Equal(game.Get<TicketsBalanceData>().MatchRewardMain, progress.GetTicketsCount(match.BundleId));
        Assert.Equal(3, progress.PlayerProgressData.Tickets.Count);
    }

    /// <summary>
    /// Returns the list at once, and the handler goes on filling it. Call it before the action
    /// whose reports are to be counted.
    /// </summary>
    private static List<int> CountTrophies(GameDriver game, Trophy trophy)
    {
        var reports = new List<int>();
        game.Get<SignalBus>().Subscribe<UpdateTrophySignal>(signal =>
        {
            if (signal.TrophyId == trophy)
                reports.Add(signal.TrophyValue);
        });
        return reports;
    }

    /// <summary>
    /// The profile holds a key for the name, while the screen shows its translation.
    /// </summary>
    private static string NameOf(GameDriver game, ProfileData profile) => game.Get<Translations>().Get(profile.ProfileName);
}
