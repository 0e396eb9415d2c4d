/*
 * Follows a link to a character from its text to the place where it leads: the character's card
 * while there is no match, the chat once there is one. GetPersonName reads the name; the other
 * tests hand links to the DeepLinkController of a running game and move time on, because a link
 * waits until the game is in the menu with no popup open. Cards are observed through the signals
 * that ask for them or the open popups, chats through the scene and the current book or profile.
 */
using Kestrune.Controllers;
using Kestrune.Tests.Tabs;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.App;

public sealed class DeepLinkTests
{
    /// <summary>
    /// The key is case-sensitive, other keys are ignored, and a name given twice counts as none;
    /// text that is no link gives null, not an exception.
    /// </summary>
    [Theory]
    [InlineData("kestrune://open?person=amelie&x=1", "amelie")]
    [InlineData("kestrune://open?Person=amelie", null)]
    [InlineData("kestrune://open", null)]
    [InlineData("kestrune://open?person=amelie&person=zoe", null)]
    [InlineData("not a link", null)]
    [InlineData("", null)]
    public void A_link_names_one_person_or_nobody(string link, string? person) =>
        Assert.Equal(person, DeepLinkController.GetPersonName(link));

    [Fact]
    public void The_card_of_an_unmatched_character_opens_once_the_menu_has_no_popup()
    {
        using var game = GameDriver.Start();
        var shown = new List<ShowExtendedMatchProfileInfoPopupSignal>();
        game.Get<SignalBus>().Subscribe<ShowExtendedMatchProfileInfoPopupSignal>(shown.Add);
        game.Advance(seconds: 1);
        // Takes the tutorial out of play; what the link still lacks is the menu.
        game.Get<ProgressManager>().SetFirstTutorialFinished();

        game.Get<DeepLinkController>().OnDeepLinkActivated("kestrune://open?person=amelie");
        game.Get<DeepLinkController>().OnDeepLinkActivated("kestrune://open?person=nobody");
        game.Advance(seconds: 2);
        Assert.Empty(shown);

        // Makes the game count as being in the menu without loading it, so the test decides the
        // moment.
        game.Get<GameSceneManager>().AddSceneController(new Menu());
        // 0.4 seconds are too short for the card, which leaves time to put a popup in its way.
        game.Advance(seconds: 0.4);
        Assert.Empty(shown);

        game.Get<SignalBus>().Fire(new ShowMessagePopupSignal());
        game.Advance(seconds: 1);
        Assert.Empty(shown);

        game.Tap("Got it");
        game.Advance(seconds: 1);
        // Single also shows that the link to nobody asked for no card.
        Assert.Equal("loc_profile_name_amelie", Assert.Single(shown).ProfileData!.ProfileName);
    }

    [Fact]
    public void A_new_player_finishes_the_tutorial_and_can_then_like_the_linked_character()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Get<DeepLinkController>().OnDeepLinkActivated("kestrune://open?person=amelie");
        game.Tap("Play");
        // The line break submits the name.
        game.Type("Robin\n");
        foreach (var answer in new[] { "Music", "A man", "Women" })
        {
            game.Tap(answer);
            game.Tap("Continue");
        }

        game.Tap("Collect");
        game.Advance(seconds: 5);
        Assert.Equal([nameof(ExtendedMatchViewPopup)], game.Popups);

        // The second tap must not match the character again; Single below would find two.
        game.DoubleTap("Like", pause: 0.3);
        game.Advance(seconds: 3);
        Assert.Equal([nameof(MatchViewPopup)], game.Popups);
        Assert.Equal("book_amelie", Assert.Single(game.Get<ProgressManager>().GetMatchedProfiles()).BundleId);
    }

    [Fact]
    public void A_link_does_not_change_the_book_under_a_chat_that_was_opened_while_it_waited()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var linked = progress.GetProfileCard("loc_profile_name_yuna")!;
        // Matched already, so the link leads to a chat, not to a card.
        progress.AddMatchProfile(linked);
        game.Tap("Spin");
        game.Get<DeepLinkController>().OnDeepLinkActivated("kestrune://open?person=yuna");
        game.Advance(seconds: 10);

        game.Tap("Say hello");
        game.Advance(seconds: 6);
        Assert.Equal("Chat", game.Scene);
        Assert.NotEqual(linked, progress.CurrentProfile);

        // Leaving the chat frees the waiting link, which was kept and not dropped.
        game.Back();
        game.Advance(seconds: 3);
        Assert.Equal(("Chat", linked), (game.Scene, progress.CurrentProfile));
    }

    [Fact]
    public void Of_two_links_the_second_waits_until_the_first_chat_is_left()
    {
        using var game = MenuPlayer.Start();
        foreach (var person in new[] { "amelie", "yuna" })
        {
            game.Get<ProgressManager>().AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + person)!);
            // No time passes between the two links, so both are waiting when Advance begins.
            game.Get<DeepLinkController>().OnDynamicLinkReceived("kestrune://open?person=" + person);
        }

        game.Advance(seconds: 2);
        Assert.Equal(("Chat", "book_amelie"), (game.Scene, game.Get<ProgressManager>().GetCurrentBookProgress()!.BookId));

        game.Back();
        game.Advance(seconds: 2);
        Assert.Equal(("Chat", "book_yuna"), (game.Scene, game.Get<ProgressManager>().GetCurrentBookProgress()!.BookId));
        Assert.True(game.Sees("Yuna"));
    }

    /// <summary>Each character has one story for players who want the other gender and one for those who want their own.</summary>
    [Theory]
    [InlineData(Genders.Male, Genders.Female, "book_amelie")]
    [InlineData(Genders.Female, Genders.Female, "book_amelie_lgbt")]
    public void A_link_leads_to_the_characters_story_for_the_players_own_audience(Genders gender, Genders prefers, string bookId)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers);
        var shown = new List<ShowExtendedMatchProfileInfoPopupSignal>();
        game.Get<SignalBus>().Subscribe<ShowExtendedMatchProfileInfoPopupSignal>(shown.Add);
        game.Get<DeepLinkController>().OnDeepLinkActivated("kestrune://open?person=amelie");
        game.Advance(seconds: 2);
        Assert.Equal(bookId, Assert.Single(shown).ProfileData!.BundleId);

        game.Back();
        game.Advance(seconds: 1);
        // With the match made, the same link now opens the chat.
        game.Get<ProgressManager>().AddMatchProfile(shown[0].ProfileData!);
        game.Get<DeepLinkController>().OnDeepLinkActivated("kestrune://open?person=amelie");
        game.Advance(seconds: 2);
        Assert.Equal(("Chat", bookId), (game.Scene, game.Get<ProgressManager>().CurrentBookId));
    }

    private sealed class Menu : BaseSceneController
    {
        public override GameScenes SceneType => GameScenes.Menu;
    }
}
