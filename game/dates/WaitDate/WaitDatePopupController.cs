/*
 * Fills a popup with the name, online state, sentence and picture taken from a signal's profile,
 * and lets the popup close itself through its own close event.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Answers the chat's room-date button for a character who cannot be invited yet.</summary>
public sealed class WaitDatePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowWaitDatePopupSignal, WaitDateViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(WaitDateViewPopup view, ShowWaitDatePopupSignal signal)
    {
        // Subscribed before the profile is checked, so that a popup without a profile can still be
        // closed.
        view.CloseButtonTapEvent += view.Close;
        if (signal.ProfileData is not { } profile)
            return;

        var name = Localization.Get(profile.ProfileName);
        view.SetName(name);
        view.SetStatus(progressManager.LoadOrCreateBookProgress(profile).ChatStatus);
        view.SetTitle(Localization.Get("loc_wait_date_popup_text", name));
        view.SetAvatarSprite(profile.ChatPic);
    }
}
