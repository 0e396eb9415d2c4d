namespace Kestrune.Tests.Tabs;

/// <summary>A player who has finished the first session and is in the menu.</summary>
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

    /// <summary>Marks the juice bar's announcement as seen, for tests with many matches.</summary>
    public static void KnowJuiceBar() => PreferencesWrapper.SetInt(Controllers.Popups.JuiceUnlockPopupController.BarUnlockedKey, 1);

    /// <summary>Removes the cards in front of the first one like this, so that the test does not depend on who leads the deck.</summary>
    public static ProfileData DealFirst(GameDriver game, Func<ProfileData, bool> isWanted)
    {
        var progress = game.Get<ProgressManager>();
        var cards = progress.GetProfileCards(raiseEvent: false);
        var wanted = cards.First(isWanted);
        cards.TakeWhile(card => card != wanted).ToList().ForEach(progress.DislikeRemoveProfile);
        return wanted;
    }

    /// <summary>Goes from the boot screen to the spinner.</summary>
    public static void EnterMenu(GameDriver game)
    {
        game.WaitUntil(() => game.Scene == "Menu");
        game.Advance(seconds: 1);
    }
}
