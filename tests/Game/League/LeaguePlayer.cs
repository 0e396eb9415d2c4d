using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.League;

/// <summary>A player in the league. The driver's clock starts on a Tuesday evening.</summary>
internal static class LeaguePlayer
{
    extension(GameDriver game)
    {
        public LeagueManager League => game.Get<LeagueManager>();

        public ProgressManager Progress => game.Get<ProgressManager>();

        public PlayerProgressData Record => game.Progress.PlayerProgressData;

        /// <summary>Reaches the opening level without its celebrations.</summary>
        public void ReachLeague()
        {
            var record = game.Progress.PlayerProgressData;
            record.PlayerLevel = record.RewardsCollectedLevel = 30;
            game.Progress.SendLevelUpEvent();
            game.Advance(1);
            game.ClearScreen();
        }

        /// <summary>Closes what the menu has opened by itself, such as the daily reward.</summary>
        public void ClearScreen()
        {
            game.PutOffDailyReward();
            for (var quiet = 0; quiet < 3; quiet++)
            {
                if (game.Popups.Count > 0)
                    quiet = 0;
                game.Get<PopupManager>().CloseAll();
                game.Advance(0.5);
            }
        }

        public void ComeBack(TimeSpan after = default)
        {
            game.Kill();
            game.Sleep(after);
            game.Restart();
            MenuPlayer.EnterMenu(game);
            game.ClearScreen();
        }

        /// <summary>Spreads the bots so far apart that no week of their own gains changes the player's place.</summary>
        public void TakePlace(int place)
        {
            const int Apart = 5000;
            var bots = game.League.GetActivePlayers.Where(row => !game.League.IsUser(row)).ToList();
            foreach (var (i, bot) in bots.Index())
                bot.SetScore((bots.Count - i) * 2 * Apart);
            game.Progress.ResetLights();
            game.Progress.AddLights(((bots.Count - place + 1) * 2 * Apart) + Apart);
            game.League.UpdateUser();
            game.Advance(0.1);
        }

        public void TapAndWait(string textOrName, double seconds = 1)
        {
            game.Tap(textOrName);
            game.Advance(seconds);
        }
    }

    public static GameDriver Start(GameOptions? options = null)
    {
        var game = MenuPlayer.Start((options ?? new()) with { With = ["league"] });
        game.ReachLeague();
        return game;
    }
}
