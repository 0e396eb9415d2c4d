/*
 * Shows the popups of the love game. The extension offer is fired as a signal; the other two come
 * from the scene itself, so Enter only prepares a score and loads that scene.
 */
using Kestrune.Data.Enums;
using Kestrune.Data.Settings;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class LoveGameSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(LoveGameExtensionOfferViewPopup)] = () => Fire(new ShowLoveGameExtensionOfferPopupPopupSignal()),

        // These two belong to the scene, which opens them by itself after three seconds.
        [nameof(LoveGameOfferViewPopup)] = () => Enter(score: 0),
        [nameof(LoveGameRewardsViewPopup)] = () => Enter(Get<LoveGameData>().Persons[0].StageBalances[0].CountScore),
    };

    private static void Enter(int score)
    {
        // The game is started before the score is added, and both happen before the scene loads
        // and can read them.
        Get<ProgressManager>().SetStartLoveGame();
        Get<ProgressManager>().IncrementProgressLoveGame(score);
        _ = Get<GameSceneManager>().LoadSceneSingle(GameScenes.LoveGame);
    }
}
