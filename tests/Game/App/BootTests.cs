/*
 * Plays the start of the game from the Boot scene to the Menu scene, with things that can come
 * between: a film, a popup, a sign-in, a slow cloud. Each test starts a GameDriver of its own,
 * taps by the texts on the buttons and moves the game time with Advance, so the seconds given
 * there decide how far the boot has come when the next step happens.
 */
namespace Kestrune.Tests.App;

public sealed class BootTests
{
    [Fact]
    public void A_first_start_asks_for_consent_offers_the_sign_in_and_leads_to_the_menu()
    {
        using var game = GameDriver.Start();
        Assert.Equal("Boot", game.Scene);
        game.Tap("Privacy policy");
        game.Advance(seconds: 1);
        Assert.True(game.Sees("It all stays here"));
        game.Tap("Back");

        game.Tap("Agree and continue");
        game.Advance(seconds: 1);
        game.Tap("Play");
        game.Advance(seconds: 2);

        Assert.Equal("Menu", game.Scene);

        // The next start goes straight on, with a tip.
        game.Restart();
        Assert.True(game.Sees("Ask about the thing they almost said."));
        game.Advance(seconds: 4);
        Assert.Equal("Menu", game.Scene);
        Assert.Equal(2, PreferencesManager.AppLaunchCount);
    }

    /// <summary>
    /// At 3 seconds the film still runs and has to be skipped; at 60 it is over and there is no
    /// Skip to tap.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(60)]
    public void The_film_can_be_skipped_or_seen(double seconds)
    {
        using var game = GameDriver.Start(new() { RemoteConfig = new Dictionary<string, string> { ["show_promo_video"] = "true" } });
        game.Tap("Agree and continue");
        game.Advance(seconds);
        if (seconds < 10)
            game.Tap("Skip");

        game.Tap("Play");
        game.Advance(seconds: 2);
        Assert.Equal("Menu", game.Scene);
    }

    [Fact]
    public void A_popup_that_opens_at_the_last_moment_holds_the_menu_back()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Play");
        // Long enough for Play to take effect and too short for the change of scene, so the popup
        // comes in between.
        game.Advance(seconds: 0.3);
        game.Get<SignalBus>().Fire(new ShowMessagePopupSignal());
        // Longer than the 2 seconds that suffice without a popup, so the popup must be what holds
        // the game in Boot.
        game.Advance(seconds: 3);
        Assert.Equal("Boot", game.Scene);

        game.Tap("Got it");
        game.Advance(seconds: 2);
        Assert.Equal("Menu", game.Scene);
    }

    /// <summary>
    /// French is not among the languages of the game, so English is used.
    /// </summary>
    [Theory]
    [InlineData("French", "English")]
    [InlineData("German", "German")]
    public void The_first_start_settles_the_language(string device, string spoken)
    {
        using var game = GameDriver.Start(new() { Language = device });
        game.Advance(seconds: 1);
        Assert.Equal(spoken, game.Get<Translations>().CurrentLanguage);
    }

    [Fact]
    public void A_sign_in_leads_to_the_menu_once_even_when_play_is_tapped_meanwhile()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Sign in");
        game.Tap("Name");
        game.Type("Robin");
        game.Tap("Password");
        game.Type("moonlight");
        // Must come before the tap that signs in, so that the request finds a cloud that does not
        // answer.
        game.Get<CloudSettings>().Database = CloudMode.Silent;
        game.Tap("I'm new here");
        game.Advance(seconds: 2);

        // The cloud is slow, and the player skips the wait.
        var loads = 0;
        // Counts from here on, so the value 1 shows that Play and the late LoadDataServer together
        // loaded one scene.
        game.Get<GameSceneManager>().SceneLoadedEvent += () => loads++;
        game.Tap("Play");
        game.Get<SignalBus>().Fire(new LoadDataServer());
        game.Advance(seconds: 3);

        Assert.Equal(("Menu", 1, 1), (game.Scene, loads, PreferencesManager.AppLaunchCount));
    }

    [Fact]
    public void A_sign_in_with_no_save_in_the_cloud_goes_on_by_itself()
    {
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Sign in");
        game.Tap("Name");
        game.Type("Robin");
        game.Tap("Password");
        game.Type("moonlight");
        game.Tap("I'm new here");
        game.Advance(seconds: 5);

        Assert.Equal("Menu", game.Scene);
    }

    [Fact]
    public void The_warm_up_reaches_its_end()
    {
        using var game = GameDriver.Start();
        List<string> warnings = [];
        // Listens before the warm-up starts, since a text logged earlier than this would not reach
        // the list.
        Log.Listen((_, text, _) => warnings.Add(text));

        WarmUp.Run(FeatureSet.Shipped);

        Assert.Empty(warnings);
    }
}
