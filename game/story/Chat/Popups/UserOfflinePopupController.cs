using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>The offline popup without a paid skip, to take the place of <see cref="UserOfflinePopupControllerV2"/>.</summary>
public sealed class UserOfflinePopupController(SignalBus signalBus, PopupManager popupManager, NotificationManager notificationManager)
    : PopupController<ShowUserOfflinePopupSignal, UserOfflineViewPopup>(signalBus, popupManager)
{
    /// <summary>The player wants to go to the Match tab.</summary>
    public event Action? ShowMatchesEvent;

    protected override void Prepare(UserOfflineViewPopup view, ShowUserOfflinePopupSignal signal)
    {
        view.SetName(signal.ProfileName ?? "");
        view.CloseButtonTapEvent += view.Close;
        view.MatchesButtonTapEvent += () =>
        {
            OnShowMatchesEvent();
            view.Close();
        };
        view.DismissedEvent += notificationManager.AllowReminders;
    }

    private void OnShowMatchesEvent() => ShowMatchesEvent?.Invoke();
}
