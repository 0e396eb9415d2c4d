/*
 * Fills the locked-gifts popup with the GiftsOpen chapter from the balance data. The signal acts
 * purely as a trigger: nothing in it is read, so the chapter is the same for each sender.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Answers a tap on a gift button that is still locked.</summary>
public sealed class SympathyLevelRequiredGiftPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager)
    : PopupController<ShowSympathyRequiredGiftPopupSignal, SympathyLevelRequiredGiftViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(SympathyLevelRequiredGiftViewPopup view, ShowSympathyRequiredGiftPopupSignal signal) =>
        view.SetGiftsLvlReq(gameDataManager.ProfilesBalanceData.GiftsOpen);
}
