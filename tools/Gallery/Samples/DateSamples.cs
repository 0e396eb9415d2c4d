/*
 * Shows the popups for dates and the juice bar by firing their signals with sample profiles. The
 * wait popup is fired wherever the game happens to be, but the juice bar entries go through
 * FireInMenu, which loads the menu scene first.
 */
using Kestrune.Data;
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class DateSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(WaitDateViewPopup)] = () => Fire(new ShowWaitDatePopupSignal { ProfileData = Card("book_amelie") }),
        [nameof(BarViewPopup)] = () => FireInMenu(new ShowJuiceBarPopupSignal()),
        [nameof(InfoJuiceViewPopup)] = () => FireInMenu(new ShowJuiceInfoPopupSignal()),
        [nameof(UnlockJuiceViewPopup)] = () => FireInMenu(new ShowJuiceUnlockedPopupSignal()),
        [nameof(LevelRequiredJuiceViewPopup)] = () => FireInMenu(new ShowJuiceLevelUpReqPopupSignal
        {
            ProfileDataLeft = Card("book_amelie"), ProfileDataRight = Card("book_ines"), LevelReq = 2,
        }),
    };

    /// <summary>The juice bar's controllers live with the menu.</summary>
    private static void FireInMenu<TSignal>(TSignal signal) => Get<IFrames>().Run(async () =>
    {
        // Awaited, so that the signal is not fired until the load has completed; the controllers
        // that answer it come with this scene.
        await Get<GameSceneManager>().LoadSceneSingle(GameScenes.Menu);
        Fire(signal);
    });

    private static ProfileData? Card(string bookId) => Get<GameDataManager>().GetProfileDataWithBundleId(bookId);
}
