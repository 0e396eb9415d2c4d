/*
 * Fills the unlock popup from its signal: a gift date gets the gift text, any other the chapter
 * number that the balance data sets for unlocking room dates.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class DateUnLockPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager)
    : PopupController<ShowDateUnLockPopupSignal, DateUnLockViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DateUnLockViewPopup view, ShowDateUnLockPopupSignal signal)
    {
        if (signal.IsGiftsAr)
            view.InitGiftVipDate();
        else
            view.InitVipDate(gameDataManager.ProfilesBalanceData.DatesArUnlockChapter);
    }
}
