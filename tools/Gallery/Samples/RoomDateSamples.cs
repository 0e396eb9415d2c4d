/*
 * Shows the room date popups by signals, using one guest profile. The timer popup also needs a
 * date in the future, which its action stores first.
 */
using Kestrune.Data;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class RoomDateSamples : PopupSamples
{
    private static ProfileData Guest => Get<GameDataManager>().GetProfileDataWithBundleId("book_ines")!;

    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(PurchaseArDateViewPopup)] = () => Fire(new ShowPurchaseArDatePopupSignal { ProfileData = Guest }),
        [nameof(DateUnLockViewPopup)] = () => Fire(new ShowDateUnLockPopupSignal()),
        [nameof(ResetVipTimerViewPopup)] = () =>
        {
            // Seven hours ahead on the local clock, set before the signal so the timer has time
            // left.
            Get<ProgressManager>().LoadOrCreateBookProgress(Guest).NextArDateTime = Get<IClock>().Local().AddHours(7);
            Fire(new ShowResetArTimerPopupSignal { ProfileData = Guest });
        },
    };
}
