/*
 * Checks when the remote config is applied and what bad values do to it. Each test starts a game,
 * accepts the privacy terms and advances the clock, since the fetch waits for the acceptance.
 * Values that can't be used leave the game's own data in force.
 */
namespace Kestrune.Tests;

public sealed class RemoteConfigTests
{
    [Fact]
    public void Nothing_is_fetched_before_the_privacy_terms_are_accepted()
    {
        using var game = GameDriver.Start(new GameOptions { RemoteConfig = new Dictionary<string, string> { ["reward_ads_delay"] = "5" } });
        var data = game.Get<GameDataManager>();
        var announced = 0;
        // The handler is added before the first Advance, in which the data is initialised. The
        // count must stay at 1 after the later fetch too.
        data.GameDataInitializedEvent += () => announced++;

        game.Advance(seconds: 1);
        Assert.True(data.GameDataInitialized);
        Assert.Equal(60, data.RewardsDelay);

        PreferencesManager.GdprAccepted = true;
        game.Advance(seconds: 1);
        Assert.Equal(5, data.RewardsDelay);
        Assert.Equal(1, announced);
    }

    [Fact]
    public void An_invalid_value_does_not_affect_the_other_keys()
    {
        // The broken values are cut-off JSON, a word for a number, a number too large for 32 bits
        // and a word for a switch. Between them, delays_list is valid and must still be applied.
        using var game = GameDriver.Start(new GameOptions
        {
            RemoteConfig = new Dictionary<string, string>
            {
                ["currency_price_list_2023"] = "{ \"coins1\": ",
                ["delays_list"] = "{ \"delay1\": 1 }",
                ["reward_ads_delay"] = "soon",
                ["inter_grace_period"] = "99999999999",
                ["ab_rewards_screen_variant"] = "perhaps",
                ["show_promo_video"] = "ON",
            },
        });
        PreferencesManager.GdprAccepted = true;

        game.Advance(seconds: 1);

        var data = game.Get<GameDataManager>();
        Assert.True(data.GameDataInitialized);
        Assert.Equal(15, data.GetCurrencyPrice("coins1").Price);
        Assert.Equal(1, data.GetChapterDelayValue("delay1"));
        Assert.Equal(60, data.RewardsDelay);
        Assert.Equal(60, data.InterstitialGraceDelay);
        Assert.True(data.ShowABRewardsScreen);
        Assert.True(data.ShowPromoVideo);
    }

    [Fact]
    public void Unreadable_published_values_change_nothing()
    {
        using var game = GameDriver.Start();
        // The file is spoiled before the terms are accepted, so the first fetch already meets text
        // that isn't JSON.
        File.WriteAllText(Path.Combine(game.Get<GameEnvironment>().CloudFolder, RemoteConfigServer.FileName), "not now");
        PreferencesManager.GdprAccepted = true;

        game.Advance(seconds: 1);

        Assert.Equal(60, game.Get<GameDataManager>().RewardsDelay);
    }
}
