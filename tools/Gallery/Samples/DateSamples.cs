using Kestrune.Data;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class DateSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(WaitDateViewPopup)] = () => Fire(new ShowWaitDatePopupSignal { ProfileData = Card("book_amelie") }),
        [nameof(BarViewPopup)] = () => Fire(new ShowJuiceBarPopupSignal()),
        [nameof(InfoJuiceViewPopup)] = () => Fire(new ShowJuiceInfoPopupSignal()),
        [nameof(UnlockJuiceViewPopup)] = () => Fire(new ShowJuiceUnlockedPopupSignal()),
        [nameof(LevelRequiredJuiceViewPopup)] = () => Fire(new ShowJuiceLevelUpReqPopupSignal
        {
            ProfileDataLeft = Card("book_amelie"), ProfileDataRight = Card("book_ines"), LevelReq = 2,
        }),
    };

    private static ProfileData? Card(string bookId) => Get<GameDataManager>().GetProfileDataWithBundleId(bookId);
}
