using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Confirms pausing a chat, which moves it to the end of the list and shows it offline until it is resumed.</summary>
public sealed class ShowPauseChatPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowPauseChatPopupSignal, ShowPauseChatViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ShowPauseChatViewPopup view, ShowPauseChatPopupSignal signal)
    {
        var profile = signal.ProfileData!;
        view.ConfirmTapEvent += () =>
        {
            progressManager.SetPauseStatusChat(profile, isPause: true);
            signal.Callback?.Invoke(true);
            view.Close();
        };
        view.RefuseTapEvent += () =>
        {
            signal.Callback?.Invoke(false);
            view.Close();
        };
        view.InitializeView(Localization.Get(profile.ProfileName));
    }
}
