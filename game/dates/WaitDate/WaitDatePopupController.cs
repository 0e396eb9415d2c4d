using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Answers the chat's room-date button for a character who has no room date.</summary>
public sealed class WaitDatePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowWaitDatePopupSignal, WaitDateViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(WaitDateViewPopup view, ShowWaitDatePopupSignal signal)
    {
        view.CloseButtonTapEvent += view.Close;
        if (signal.ProfileData is not { } profile)
            return;

        view.SetStatus(progressManager.LoadOrCreateBookProgress(profile).ChatStatus);
        view.SetTitle(Localization.Get("loc_wait_date_popup_text", Localization.Get(profile.ProfileName)));
        view.SetAvatarSprite(profile.ChatPic);
    }
}
