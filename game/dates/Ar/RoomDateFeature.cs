using Kestrune.AR;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The popups that lead into a room date. The scene itself is bound by <see cref="ARSceneInstaller"/>.</summary>
internal sealed class RoomDateFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<ARSupportChecker>();
        bindings.Add<PurchaseArDatePopupController>();
        bindings.Add<DateUnLockPopupController>();
        bindings.Add<ResetArTimerPopupController>();
    }
}
