/*
 * Connects the removal question to the stored progress. Prepare wires the two answers and fills in
 * the character's picture and name; a refusal just closes the view, while a confirmation reports,
 * removes, closes and then calls back, in that order.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Confirms the removal of a chat. Its progress is kept for a later match with the same character.</summary>
public sealed class RemoveChatPopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, AnalyticsManager analyticsManager)
    : PopupController<ShowRemoveChatPopupSignal, RemoveChatViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(RemoveChatViewPopup view, ShowRemoveChatPopupSignal signal)
    {
        var profile = signal.ProfileData!;
        view.ConfirmTapEvent += () => ViewPopupOnConfirmTapEvent(view, profile, signal.Callback);
        view.RefuseTapEvent += () => ViewPopupOnRefuseTapEvent(view);
        view.InitializeView(profile.ChatPic, Localization.Get(profile.ProfileName));
    }

    private static void ViewPopupOnRefuseTapEvent(RemoveChatViewPopup view) => view.Close();

    private void ViewPopupOnConfirmTapEvent(RemoveChatViewPopup view, ProfileData profile, Action<bool>? callback)
    {
        // Read before the removal, so that the event carries the chapter reached until then.
        analyticsManager.DeleteChatFb(profile, progressManager.LoadOrCreateBookProgress(profile).CurrentChapterIndex);
        progressManager.RemoveChat(profile);
        view.Close();
        // Runs only after a confirmation; a refusal leaves the callback uncalled.
        callback?.Invoke(true);
    }
}
