using Kestrune.Manager;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// The notice for a game in which nobody can pay for the end of a wait: bind it instead of <see cref="UserOfflinePopupControllerV2"/>.
/// Whoever has to wait is asked whether the game may call them back.
/// </summary>
public sealed class UserOfflinePopupController(SignalBus signalBus, PopupManager popupManager, NotificationManager notificationManager)
    : PopupController<ShowUserOfflinePopupSignal, UserOfflineViewPopup>(signalBus, popupManager)
{
    /// <summary>The player would rather meet somebody else.</summary>
    public event Action? ShowMatchesEvent;

    protected override void Prepare(UserOfflineViewPopup view, ShowUserOfflinePopupSignal signal)
    {
        view.SetName(signal.ProfileName ?? "");
        view.CloseButtonTapEvent += view.Close;
        view.MatchesButtonTapEvent += () =>
        {
            ShowMatchesEvent?.Invoke();
            view.Close();
        };
        view.CloseEvent += () =>
        {
            if (!PreferencesManager.IsNotificationsAllowed)
                notificationManager.Initialize(allow: true);
        };
    }
}
