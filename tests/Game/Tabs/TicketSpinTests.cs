/*
 * Checks what the spinner offers once there is nobody left to match: timed decks that pay photo
 * tickets, or a notice when no photos take tickets any more. MeetEverybody brings the game into
 * that state, and FinishPhotos then uses up the characters one by one in four different ways. The
 * tests let five hours pass to make the next deck due, and compare ticket counts from before and
 * after a spin. Some restart the game for this, others keep the page open.
 */
namespace Kestrune.Tests.Tabs;

/// <summary>The spinner still works after all characters have been matched.</summary>
public sealed class TicketSpinTests
{
    [Theory]
    [InlineData(Genders.Male, Genders.Female, 0)]
    [InlineData(Genders.Male, Genders.Male, 1)]
    [InlineData(Genders.Female, Genders.Male, 1)]
    [InlineData(Genders.Female, Genders.Female, 0)]
    [InlineData(Genders.Male, Genders.Female, 2)]
    [InlineData(Genders.Female, Genders.Female, 2)]
    public void Once_everybody_is_matched_each_timed_deck_pays_tickets_for_all_characters_of_the_preferred_gender(Genders gender, Genders prefers, int option)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers, prefersOption: option);
        var wanted = MeetEverybody(game);
        game.Quit();

        game.Sleep(TimeSpan.FromHours(5));
        game.Restart();
        MenuPlayer.EnterMenu(game);
        var progress = game.Get<ProgressManager>();
        var deck = progress.GetProfileCards(raiseEvent: false);
        // Both lists are sorted, so the order of the deck is free, but a missing or repeated
        // character fails.
        Assert.Equal(wanted.Select(static profile => profile.BundleId).Order(), deck.Select(static card => card.BundleId).Order());

        // Read before the spin, which pays two tickets for the first card of the deck.
        var tickets = progress.GetTicketsCount(deck[0].BundleId);
        game.Tap("Spin");
        game.Advance(seconds: 8);
        game.Tap("Collect");
        game.Advance(seconds: 3);
        Assert.Equal(tickets + 2, progress.GetTicketsCount(deck[0].BundleId));
    }

    [Fact]
    public void Only_characters_whose_photos_still_take_tickets_come_again_and_without_any_the_page_promises_none()
    {
        using var game = MenuPlayer.Start();
        var met = MeetEverybody(game);
        var emily = met.Find(static profile => profile.BundleId == "book_emily")!;
        // Index numbers the characters from 0, and the remainder spreads them over the four ways:
        // places 0 to 3 take ways 0 to 3, and place 4 starts again with way 0.
        foreach (var (place, profile) in met.Where(profile => profile != emily).Index())
            FinishPhotos(game, profile, place % 4);

        // Earlier versions dealt everybody.
        game.Get<ProgressManager>().PlayerProgressData.PendingProfiles = met.ConvertAll(static profile => profile.ProfileName);
        game.Advance(seconds: 0.1);
        game.Restart();
        MenuPlayer.EnterMenu(game);
        var progress = game.Get<ProgressManager>();
        var tickets = progress.PlayerProgressData.Tickets.Sum(static held => held.Count);
        game.Tap("Spin");
        game.Advance(seconds: 8);
        game.Tap("Collect");
        game.Advance(seconds: 3);
        // Emily has two tickets and the total has grown by two, so nothing went to a character who
        // no longer needs any.
        Assert.Equal((2, tickets + 2), (progress.GetTicketsCount(emily.BundleId), progress.PlayerProgressData.Tickets.Sum(static held => held.Count)));
        Assert.True(game.Sees("you can spin for photo tickets"));

        // She waits in the next deck while the player buys her photos.
        game.Sleep(TimeSpan.FromHours(5));
        game.Advance(seconds: 1);
        Assert.Contains("Spin", game.Names);
        game.Tap("Messages tab");
        // Done while another tab is open. On the way back the page must drop the spin that it
        // offered before.
        FinishPhotos(game, emily, way: 1);
        game.Tap("Match tab");
        ExpectNoPromise();
        // Another deck would be due now, but with nobody left who takes tickets the notice has to
        // stay.
        game.Sleep(TimeSpan.FromHours(5));
        ExpectNoPromise();
        game.Tap("See who's waiting");

        void ExpectNoPromise()
        {
            game.Advance(seconds: 1);
            Assert.True(game.Sees("That's everybody"));
            Assert.DoesNotContain("Spin", game.Names);
            Assert.False(game.Sees("photo tickets"));
        }
    }

    [Fact]
    public void Prizes_of_tickets_go_to_a_character_whose_photos_still_take_some_as_long_as_there_is_one()
    {
        using var game = MenuPlayer.Start();
        var met = MeetEverybody(game);
        var emily = met.Find(static profile => profile.BundleId == "book_emily")!;
        foreach (var (place, profile) in met.Where(profile => profile != emily).Index())
            FinishPhotos(game, profile, place % 4);
        // Thirty draws, so that a character who is wrongly included is very likely to turn up.
        Assert.All(Draw(), bookId => Assert.Equal(emily.BundleId, bookId));

        FinishPhotos(game, emily, way: 1);
        // With all photos finished, the draw falls back to the whole cast, and thirty draws should
        // hit more than one character.
        Assert.True(Draw().Distinct().Count() > 1);
        Assert.All(Draw(), bookId => Assert.Contains(met, profile => profile.BundleId == bookId));

        List<string> Draw() => [.. Enumerable.Range(0, 30).Select(_ => game.Get<ProgressManager>().GetRandomTicketsBookId())];
    }

    [Fact]
    public void The_notice_that_everybody_was_met_leaves_the_open_page_when_there_are_spins_again()
    {
        using var game = MenuPlayer.Start();
        MeetEverybody(game);
        Assert.True(game.Sees("That's everybody"));

        // No restart here: the page is open all the time and has to change by itself.
        game.Sleep(TimeSpan.FromHours(5));
        game.Advance(seconds: 1);

        Assert.False(game.Sees("That's everybody"));
        Assert.Contains("Spin", game.Names);
    }

    /// <summary>
    /// Matches all characters through the manager, without spins and their rewards, and returns
    /// them. The second at the end lets the open page react.
    /// </summary>
    private static List<ProfileData> MeetEverybody(GameDriver game)
    {
        var progress = game.Get<ProgressManager>();
        var everybody = progress.GetProfilesMyGenderStory();
        MenuPlayer.KnowJuiceBar();
        everybody.ForEach(profile => progress.AddMatchProfile(profile));
        game.Advance(seconds: 1);
        return everybody;
    }

    /// <param name="way">0: the player has tickets for all of them; 1: all are bought for coins; 2: as many are bought with tickets as the character allows; 3: the story has ended and sent none of them.</param>
    private static void FinishPhotos(GameDriver game, ProfileData profile, int way)
    {
        var progress = game.Get<ProgressManager>();
        // Loaded or created first, because two of the ways write to this record and a character
        // may not have one yet.
        var record = progress.LoadOrCreateBookProgress(profile);
        switch (way)
        {
            case 0:
                // Far more tickets than the character has photos, so further ones would be of no
                // use.
                progress.AddCurrency(Currency.Tickets, 999, ResourceTargetPlacement.iap, profile.BundleId);
                break;
            case 1:
                // Buys a copy of each photo, so that the purchase does not work on the profile's
                // own object.
                profile.GalleryFullPhotos.ForEach(photo => progress.PurchasePhoto(profile, (Photo)photo.Clone(), PhotoUnlockSourceType.Gallery, Currency.Coins));
                break;
            case 2:
                record.TicketPurchasesCount = game.Get<TicketsBalanceData>().PurchasePhotoTicketsLimit;
                break;
            default:
                // One past the last chapter, as indexes start at 0: with 12 chapters the last has
                // index 11, and 12 means that the story is over.
                record.UnlockedChapterIndex = record.Book!.Chapters.Count;
                break;
        }
    }
}
