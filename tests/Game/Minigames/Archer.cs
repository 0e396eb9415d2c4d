using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Minigames;

/// <summary>The moves of a love game player.</summary>
internal static class Archer
{
    public const string Pack = "LoveGameOfferViewPopup";
    public const string Rewards = "LoveGameRewardsViewPopup";
    public const string TimeUp = "FinishLoveGameViewPopup";

    /// <summary>In the menu, with a game that has begun and whose tutorial is over.</summary>
    public static GameDriver Start(int lives, int score = 0, int prizes = 0, GameOptions? options = null)
    {
        var game = MenuPlayer.Start(options);
        game.BeginLoveGame(lives, score, prizes);
        return game;
    }

    extension(GameDriver game)
    {
        public AimBar Bar => game.Find<LoveGameView>().AimBar;

        public string TopPopup => game.Popups is [.., var top] ? top : "";

        public void BeginLoveGame(int lives, int score = 0, int prizes = 0)
        {
            var progress = game.Get<ProgressManager>();
            progress.SetStartLoveGame();
            progress.IncrementProgressLoveGame(score);
            (progress.LivesLoveGameCount, progress.CountPrizeLoveGame, progress.IsTutorialLoveGamePassed) = (lives, prizes, true);
        }

        public void EnterLoveGame()
        {
            game.Get<PopupManager>().CloseAll();
            game.Get<IFrames>().Post(() => _ = game.Get<GameSceneManager>().LoadSceneSingle(GameScenes.LoveGame));
            game.Advance(0.5);
            game.WaitForMove();
        }

        /// <summary>Waits until the player can shoot or has a popup to answer.</summary>
        public void WaitForMove()
        {
            game.WaitUntil(() => game.Scene != "LoveGame" || game.Get<PopupManager>().GetCurrentPopupView() is { Closing: false }
                || (game.Popups.Count == 0 && game.Find<LoveGameView>().Reacts));
        }

        public void Shoot(bool toHit)
        {
            game.WaitUntil(() => toHit ? Math.Abs(game.Bar.Pointer - 0.5f) < 0.05f : game.Bar.Pointer is < 0.05f or > 0.95f);
            game.TapAt(187, 603);
            game.WaitForMove();
        }

        /// <summary>Opens a stage's box and collects it, and a level that it may bring.</summary>
        public void CollectBox(bool doubled = false)
        {
            Assert.Equal(Rewards, game.TopPopup);
            game.Advance(1);
            if (game.Sees("Tap for your prize"))
                game.TapAt(187, 300);
            game.Tap("Box");
            if (doubled)
            {
                game.Tap("Double");
                game.Advance(10);
            }

            game.Answer("Collect");
            while (game.TopPopup == "LevelUpRewardsViewPopup")
                game.Answer("Collect");
        }

        /// <summary>Taps a button of the top popup and waits for the next move after that popup.</summary>
        public void Answer(string button)
        {
            var popup = game.Get<PopupManager>().GetCurrentPopupView()!;
            game.Tap(button);
            game.WaitUntil(() => popup.Disposed);
            game.WaitForMove();
        }
    }
}
