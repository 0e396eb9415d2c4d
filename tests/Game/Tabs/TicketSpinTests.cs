namespace Kestrune.Tests.Tabs;

/// <summary>The spinner still works after all characters have been matched.</summary>
public sealed class TicketSpinTests
{
    [Theory]
    [InlineData(Genders.Male, Genders.Female, 0, 6)]
    [InlineData(Genders.Male, Genders.Male, 1, 6)]
    [InlineData(Genders.Female, Genders.Male, 1, 6)]
    [InlineData(Genders.Female, Genders.Female, 0, 6)]
    [InlineData(Genders.Male, Genders.Female, 2, 12)]
    [InlineData(Genders.Female, Genders.Female, 2, 12)]
    public void Once_everybody_is_matched_each_timed_deck_pays_tickets_for_characters_of_the_preferred_gender(Genders gender, Genders prefers, int option, int spins)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers, prefersOption: option);
        var progress = game.Get<ProgressManager>();
        var wanted = progress.GetProfilesMyGenderStory();
        wanted.ForEach(profile => progress.AddMatchProfile(profile));
        MenuPlayer.KnowJuiceBar();
        game.Advance(seconds: 1);
        game.Quit();

        game.Sleep(TimeSpan.FromHours(5));
        game.Restart();
        MenuPlayer.EnterMenu(game);
        progress = game.Get<ProgressManager>();
        var deck = progress.GetProfileCards(raiseEvent: false);
        Assert.Equal(spins, deck.Count);
        Assert.All(deck, card => Assert.Contains(wanted, profile => profile.BundleId == card.BundleId));

        var tickets = progress.GetTicketsCount(deck[0].BundleId);
        game.Tap("Spin");
        game.Advance(seconds: 8);
        game.Tap("Collect");
        game.Advance(seconds: 3);
        Assert.Equal(tickets + 2, progress.GetTicketsCount(deck[0].BundleId));
    }

    [Fact]
    public void The_notice_that_everybody_was_met_leaves_the_open_page_when_there_are_spins_again()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        MenuPlayer.KnowJuiceBar();
        progress.GetProfilesMyGenderStory().ForEach(profile => progress.AddMatchProfile(profile));
        game.Advance(seconds: 1);
        Assert.True(game.Sees("That's everybody"));

        game.Sleep(TimeSpan.FromHours(5));
        game.Advance(seconds: 1);

        Assert.False(game.Sees("That's everybody"));
        Assert.Contains("Spin", game.Names);
    }
}
