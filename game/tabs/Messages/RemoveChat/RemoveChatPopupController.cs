using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Makes sure before a chat leaves the list. The story is kept: whoever is matched again goes on with it.</summary>
public sealed class RemoveChatPopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, AnalyticsManager analyticsManager)
    : PopupController<ShowRemoveChatPopupSignal, RemoveChatViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(RemoveChatViewPopup view, ShowRemoveChatPopupSignal signal)
    {
        var profile = signal.ProfileData!;
        view.ConfirmTapEvent += () =>
        {
            analyticsManager.DeleteChatFb(profile, progressManager.LoadOrCreateBookProgress(profile).CurrentChapterIndex);
            progressManager.RemoveChat(profile);
            view.Close();
            signal.Callback?.Invoke(true);
        };
        view.RefuseTapEvent += view.Close;
        view.InitializeView(profile.ChatPic, Localization.Get(profile.ProfileName));
    }
}
