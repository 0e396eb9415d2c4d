/*
 * Leads a tour through the love game scene, tapping through each phrase, then opens the stage
 * reward popup in both forms and raises the offer and finish popups by signal. The progress is
 * given its start and three lives before the scene is entered.
 */
namespace Kestrune.Tests.Minigames;

public sealed class LoveGameTour : FeatureTour
{
    protected override string[] Texts => ["loc_lovegame_"];

    protected override void Walk(TourGuide guide)
    {
        var (game, progress) = (guide.Game, guide.Progress);
        progress.SetStartLoveGame();
        progress.LivesLoveGameCount = 3;
        game.EnterLoveGame();
        foreach (var _ in game.Get<GameDataManager>().LoveGameData.Phrases)
        {
            game.Tap("Person");
            guide.Look(after: 0.6);
        }

        foreach (var isFinish in new[] { false, true })
        {
            guide.Fire(new ShowLoveGameRewardsPopupSignal { Rewards = new() { Coins = 40, Presents = 20, Energy = 2 }, RewardSprite = "lovegame_gift1", IsFinish = isFinish });
            guide.Look();
            if (isFinish)
                game.TapAt(187, 300);
            game.Tap("Box");
            guide.Look(after: 2);
            game.Answer(guide.Text("loc_rewards_x1"));
        }

        guide.See(new ShowLoveGameOfferPopupPopupSignal());
        guide.See(new ShowFinishLoveGamePopupSignal());
        guide.See(new ShowLoveGameExtensionOfferPopupPopupSignal());
        progress.BuyOfferLoveGame();
        // Moves the offer's start two days back, so the same extension signal is looked at again
        // with a bought, older offer.
        progress.StartOfferLovegame = progress.StartOfferLovegame.AddDays(-2);
        guide.See(new ShowLoveGameExtensionOfferPopupPopupSignal());
    }
}
