/*
 * Plays the match page in its swipe form, where the player passes or likes the top card by a drag,
 * a button or the card's profile. Each test works on the fresh game in _game and reads the top
 * card before it acts, because the next card takes its place afterwards. A like opens the match
 * popup, which CloseMatch has to clear before the deck can be used again. Other tests cover the
 * hint, pictures that load late and the language of the cards.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Tests.Tabs;

public sealed class SwipeDeckTests : IDisposable
{
    private const string MatchPopup = "MatchViewPopup";

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so each one gets its own game and
    /// Dispose ends it.
    /// </summary>
    private readonly GameDriver _game = MenuPlayer.Start(new() { With = ["swipe"] });

    /// <summary>
    /// Looked up at each use and not kept, because some tests restart the game.
    /// </summary>
    private ProgressManager Progress => _game.Get<ProgressManager>();

    private MatchTabView Deck => _game.Find<MatchTabView>();

    /// <summary>
    /// For moments when a card is known to lie on the deck. Where it may be empty, the tests read
    /// Deck.MainProfile.
    /// </summary>
    private ProfileData Top => Deck.MainProfile!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Cards_are_passed_and_liked_by_swipe_and_from_the_profile()
    {
        var first = Top;
        // A drag of 50 is too short and the card stays. One of 70 is enough, to the left for a
        // pass and to the right for a like.
        Swipe(by: 50);
        Assert.Same(first, Top);

        Swipe(by: -70);
        Assert.NotSame(first, Top);
        Assert.Empty(Progress.GetMatchedProfiles());
        Assert.Equal(1, _game.Get<TrophyManager>().GetTrophiesProgress().Find(static trophy => trophy.Id == nameof(Trophy.trophy_missmatches))?.CurrentProgress);

        var swiped = Top;
        Swipe(by: 70);
        CloseMatch();

        var passed = Top;
        Tap("Card info");
        Tap("Pass");
        Assert.NotSame(passed, Top);

        var liked = Top;
        Tap("Card info");
        Tap("Like");
        CloseMatch();

        // The names are checked after a restart, so both ways of liking must have stored their
        // match.
        _game.Restart();
        MenuPlayer.EnterMenu(_game);
        Assert.Equivalent(new[] { swiped.ProfileName, liked.ProfileName }, Progress.GetMatchedProfiles().Select(static profile => profile.ProfileName), strict: true);
    }

    [Fact]
    public void The_deck_never_runs_dry_or_repeats_a_match_until_everybody_is_met()
    {
        var everybody = Progress.UnmatchedProfilesCount();
        List<ProfileData> liked = [];
        for (var turn = 0; liked.Count < everybody; turn++)
        {
            // The type check also fails on null, so each turn proves that there is a card and that
            // it was not liked before.
            Assert.DoesNotContain(Assert.IsType<ProfileData>(Deck.MainProfile), liked);
            // Passes two cards and likes the third: turns 0 and 1 pass, turn 2 likes, turn 3
            // passes again. Passed cards therefore have to come back for the loop to end.
            if (turn % 3 < 2)
            {
                Tap("Pass card");
                continue;
            }

            liked.Add(Top);
            Tap("Like card");
            CloseMatch();
        }

        // Makes sure that premium characters were among those met.
        Assert.Contains(liked, static profile => profile.IsPaid);
        Assert.True(_game.Sees(Localization.Get("loc_everybody_met_title")));
        Assert.DoesNotContain("Like card", _game.Names);
    }

    /// <summary>Once everybody is met, the deck deals her again. A premium card stays on the deck when it is liked.</summary>
    [Fact]
    public void A_premium_character_is_matched_and_paid_once()
    {
        MenuPlayer.KnowJuiceBar();
        // Matches everybody directly. Five hours later the next deck is due, and it deals them
        // again.
        Progress.GetProfilesMyGenderStory().ForEach(profile => Progress.AddMatchProfile(profile));
        _game.Sleep(TimeSpan.FromHours(5));
        _game.Restart();
        MenuPlayer.EnterMenu(_game);
        while (!Top.IsPaid)
            Tap("Pass card");

        // Both are read before the like, after which another card is on top.
        var (premium, tickets) = (Top, Progress.GetTicketsCount(Top.BundleId));
        Tap("Like card");

        Assert.Empty(_game.Popups);
        Assert.Equal(tickets, Progress.GetTicketsCount(premium.BundleId));
        Assert.NotSame(premium, Deck.MainProfile);
    }

    [Fact]
    public void A_new_player_who_passes_all_other_cards_has_to_like_the_last_one()
    {
        // Five passes leave one card of the first deck. It can only be liked, by a tap on the
        // tutorial.
        for (var passes = 0; passes < 5; passes++)
            Tap("Pass card");

        var last = Top;
        Tap("Tutorial");
        CloseMatch();

        Assert.Equal([last], Progress.GetMatchedProfiles());
        Assert.DoesNotContain("Tutorial", _game.Names);
    }

    [Fact]
    public void A_like_on_another_characters_profile_does_not_match_the_top_card()
    {
        // The last card of the deck, so its profile is open while a different character lies on
        // top.
        var other = Progress.GetProfileCards(raiseEvent: false)[^1];
        _game.Get<SignalBus>().Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = other, GameScene = GameScenes.Menu });
        _game.Advance(seconds: 1.5);
        Tap("Like");

        Assert.Empty(Progress.GetMatchedProfiles());
    }

    [Fact]
    public void The_hint_comes_three_seconds_after_the_last_touch()
    {
        var hint = Deck.CardTutorialOverlayView;
        _game.Advance(seconds: 4);
        Assert.Equal(1, hint.Alpha);

        _game.TapAt(187, 200);
        // At 2.7 s after the touch the hint is still hidden, at 3.7 s it is back, so the touch has
        // restarted the three seconds.
        _game.Advance(seconds: 2.7);
        Assert.Equal(0, hint.Alpha);
        _game.Advance(seconds: 1);
        Assert.Equal(1, hint.Alpha);
    }

    [Fact]
    public async Task A_picture_that_loads_late_is_not_shown_on_a_reused_card()
    {
        var cards = Progress.GetProfileCards(raiseEvent: false);
        var (slow, next) = (cards[3], cards[4]);
        var resources = _game.Get<ResourcesManager>();
        var (slowSprite, nextSprite) = (await resources.GetSprite(slow.ProfilePic), await resources.GetSprite(next.ProfilePic));
        // Holds the slow picture back until SetResult, so the test decides when it arrives.
        var late = new TaskCompletionSource<Sprite?>();
        _game.Get<Stage>().LoadSprite = id => id == slow.ProfilePic ? late.Task : resources.GetSprite(id);

        Deck.InitCards([slow]);
        // The card is given to the next character while the first picture is still on its way.
        // That picture then arrives last and must not replace the right one.
        Deck.InitCards([next]);
        late.SetResult(slowSprite);
        _game.Advance(seconds: 0.5);

        Assert.Same(nextSprite, _game.Find<CardPortrait>().Find<Picture>()!.Sprite);
    }

    [Fact]
    public void A_deck_that_is_dealt_during_a_story_in_another_language_is_in_the_players_language()
    {
        var story = _game.Get<StoryLanguage>();
        story.Use("es");
        Progress.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: true);
        // Checks the setup: the deck was really dealt while the story's language was in use.
        Assert.Equal("Spanish", _game.Get<Translations>().CurrentLanguage);
        story.Restore();
        _game.Advance(seconds: 1);

        Assert.True(_game.Sees(_game.Get<Translations>().GetIn("en", Top.ProfileDescriptionSmall)), string.Join(" | ", _game.Texts));
    }

    /// <summary>
    /// A positive distance goes right, a negative one left: 70 drags from 187 to 257. The second
    /// afterwards lets the card settle.
    /// </summary>
    private void Swipe(float by)
    {
        _game.Drag(187, 250, 187 + by, 250, seconds: 0.5);
        _game.Advance(seconds: 1);
    }

    private void Tap(string name)
    {
        _game.Tap(name);
        _game.Advance(seconds: 1.2);
    }

    /// <summary>Also closes what a match brings along, such as a new level.</summary>
    private void CloseMatch()
    {
        Assert.Equal([MatchPopup], _game.Popups);
        // Each popup gets a back key and two seconds. The limit of ten keeps a popup that stays
        // open from hanging the test.
        for (var tries = 0; _game.Popups.Count > 0 && tries < 10; tries++)
        {
            _game.Back();
            _game.Advance(seconds: 2);
        }
    }
}
