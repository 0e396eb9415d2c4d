/*
 * Maps the signal's content type to a chapter from the balance data and to one of the view's two
 * descriptions. A new ContentUnlockType value needs its own case here, or opening the popup
 * throws.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Tells which chapter must be finished before an evening photo, a room date or the gifts open.</summary>
public sealed class SympathyRequiredPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager)
    : PopupController<ShowSympathyRequiredPopupSignal, SympathyLevelRequiredViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(SympathyLevelRequiredViewPopup view, ShowSympathyRequiredPopupSignal signal)
    {
        var balance = gameDataManager.ProfilesBalanceData;
        switch (signal.ContentType)
        {
            case ContentUnlockType.PhotoUnlock:
                view.SetPhotoLvlReq(balance.HotPhotoUnlockChapter);
                break;
            case ContentUnlockType.VipDateArUnlock:
                view.SetDateLvlReq(balance.DatesArUnlockChapter);
                break;
            // Gifts use the same simple description as dates; the chapter number is what differs.
            case ContentUnlockType.GiftsPhotoUnlock:
                view.SetDateLvlReq(balance.GiftsOpen);
                break;
            // Throwing keeps an unmapped type from opening a popup with no chapter set.
            default:
                throw new ArgumentOutOfRangeException(nameof(signal), signal.ContentType, "No chapter unlocks this content.");
        }
    }
}
