namespace Kestrune.Tests.Tabs;

/// <summary>Somebody who is past the first session and opens the game to meet people.</summary>
internal static class MenuPlayer
{
    public static GameDriver Start(GameOptions? options = null, Genders gender = Genders.Male, Genders prefers = Genders.Female, int prefersOption = 0)
    {
        var game = GameDriver.Start(options);
        game.Advance(seconds: 1);
        var progress = game.Get<ProgressManager>();
        progress.SetPlayerName("Robin");
        progress.SetGender(gender, option: 0);
        progress.SetMatchGender(prefers, prefersOption);
        progress.SelectGender();
        progress.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: false);
        progress.SetFirstTutorialFinished();
        game.PutOffDailyReward();
        PreferencesManager.GdprAccepted = true;
        PreferencesManager.IsShowAuthentication = true;
        EnterMenu(game);
        return game;
    }

    /// <summary>For a test with many matches: the bar's announcement was seen before and does not come.</summary>
    public static void KnowJuiceBar() => PreferencesWrapper.SetInt(Controllers.Popups.JuiceUnlockPopupController.BarUnlockedKey, 1);

    /// <summary>From the first frame of a start to the open spinner.</summary>
    public static void EnterMenu(GameDriver game)
    {
        for (var waited = 0; game.Scene != "Menu"; waited++)
        {
            Assert.True(waited < 30, "The menu does not open.");
            game.Advance(seconds: 0.5);
        }

        game.Advance(seconds: 1);
    }
}
