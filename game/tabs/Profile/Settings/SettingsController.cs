/*
 * Keeps the settings view in step with the stored preferences. Initialize wires the signals and
 * the view's events; after that, Fill pushes the stored values into the view, and the toggle
 * handlers write straight back to PreferencesManager, with no separate save step. Reminders depend
 * on a stored wish and on the system's permission, so their switch is worked out again after a tap
 * and after each return to the game. RunAtMenuStart brings the player back to this screen when the
 * language popup has restarted the menu.
 */
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Fills the settings screen and stores each change at once. <see cref="AccountMenuController"/> answers its account buttons.</summary>
public sealed class SettingsController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    GameLanguages gameLanguages,
    AuthenticationController authentication,
    QuendraNotificationCenter notificationCenter,
    PermissionManager permissionManager,
    IPermissions permissions,
    ApplicationPauseManager applicationPauseManager,
    DidomiManager didomiManager,
    QuendraDidomi consent,
    SupportMail supportMail,
    SelectLanguagePopupController languagePopup,
    SignalBus signalBus) : IInitializable, ILateDisposable, IMenuStartStep
{
    private readonly SettingsView _view = mainScreenView.ProfileTab.SettingsView;

    /// <summary>The player was sent to the system's settings to allow notifications.</summary>
    private bool _isEditNotification;

    /// <summary>
    /// Both must hold. With the wish stored as true but the permission missing, the switch shows
    /// off.
    /// </summary>
    private bool AreRemindersOn => PreferencesManager.AppSettingsNotifications && notificationCenter.IsNotificationsEnabled;

    /// <summary>
    /// When authentication is unavailable and nobody is logged in, this and IsLogin are both false,
    /// and UpdateSign then leaves the view unchanged.
    /// </summary>
    private bool CanSignIn => authentication.IsAvailableAuthentication && !authentication.IsLogin;

    public void Initialize()
    {
        signalBus.Subscribe<OpenSettingsTab>(Fill);
        signalBus.Subscribe<CompletedAuthentication>(CompletedSign);
        signalBus.Subscribe<LogOutAuthentication>(LogOutAuthentication);
        signalBus.Subscribe<LoadDataServer>(LoadData);
        applicationPauseManager.ApplicationPauseEvent += OnApplicationPause;
        _view.LanguageButtonTapEvent += signalBus.Fire<ShowSelectLanguagePopupSignal>;
        _view.SupportButtonTapEvent += supportMail.SendEmail;
        _view.SoundsToggleTapEvent += SettingsViewOnSoundsToggleTapEvent;
        _view.MusicToggleTapEvent += SettingsViewOnMusicToggleTapEvent;
        _view.VibroButtonTapEvent += SettingsViewOnVibroButtonTapEvent;
        _view.NotificationsButtonTapEvent += SettingsViewOnNotificationsButtonTapEvent;
        _view.DidomiPrivacyTapEvent += didomiManager.ShowSettings;
    }

    public void LateDispose() => applicationPauseManager.ApplicationPauseEvent -= OnApplicationPause;

    public Task RunAtMenuStart(CancellationToken stop)
    {
        if (languagePopup.HasRestartedMenu)
            signalBus.Fire<ShowSettingsSignal>();
        // Cleared after the check, so that one restart opens the settings once and not at each
        // later menu start.
        languagePopup.HasRestartedMenu = false;
        return Task.CompletedTask;
    }

    private static void SettingsViewOnSoundsToggleTapEvent(bool on) => PreferencesManager.AppSettingsSound = on;

    private static void SettingsViewOnMusicToggleTapEvent(bool on) => PreferencesManager.AppSettingsMusic = on;

    private static void SettingsViewOnVibroButtonTapEvent() => PreferencesManager.AppSettingsVibro = !PreferencesManager.AppSettingsVibro;

    private void Fill()
    {
        _view.InitView(
            PreferencesManager.AppSettingsSound, PreferencesManager.AppSettingsMusic, AreRemindersOn,
            isShowSign: CanSignIn, isShowLogout: authentication.IsLogin, consent.IsConsentRequired);
        _view.SetButtonVibroState(PreferencesManager.AppSettingsVibro);
        _view.SetAccountName(progressManager.AccountName);
        _view.ShowSupport(supportMail.HasAddress);
        if (gameLanguages.Languages.Find(language => language.LanguageName == progressManager.Language) is { } current)
            _view.SetLanguage(current);
    }

    private void CompletedSign()
    {
        _view.UpdateSign(CanSignIn, isShowLogout: authentication.IsLogin);
        _view.SetAccountName(progressManager.AccountName);
    }

    private void LogOutAuthentication() => _view.UpdateSign(CanSignIn, isShowLogout: authentication.IsLogin);

    private void LoadData(LoadDataServer signal)
    {
        if (signal.IsUpdate)
            Fill();
    }

    /// <summary>
    /// With the permission granted, a tap flips the stored wish. Without it, the wish stays as it
    /// is and the player goes to the system's settings; OnApplicationPause reads the outcome on
    /// return.
    /// </summary>
    private void SettingsViewOnNotificationsButtonTapEvent()
    {
        if (notificationCenter.IsNotificationsEnabled)
        {
            PreferencesManager.AppSettingsNotifications = !PreferencesManager.AppSettingsNotifications;
        }
        else
        {
            _isEditNotification = true;
            permissionManager.ShowSettings();
        }

        // The tap has already moved the switch, so it is set to the real state: without the
        // permission it goes back to off.
        _view.SetStatusPermissionButton(AreRemindersOn);
    }

    /// <summary>
    /// Acts only on the return to the game. After a trip to the system's settings the wish takes on
    /// the permission, so allowing it there also turns reminders on. Without such a trip only an
    /// answered refusal changes the wish, to false; a player who has the permission but switched
    /// reminders off here keeps them off.
    /// </summary>
    private void OnApplicationPause(bool paused)
    {
        if (paused)
            return;

        // Until the player has been asked, nothing is allowed, but nothing refused either.
        if (_isEditNotification || (!notificationCenter.IsNotificationsEnabled && permissions.IsAnswered(Permission.Notifications)))
            PreferencesManager.AppSettingsNotifications = notificationCenter.IsNotificationsEnabled;
        _isEditNotification = false;
        _view.SetStatusPermissionButton(AreRemindersOn);
    }
}
