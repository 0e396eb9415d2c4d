/*
 * Lays out the settings rows and passes clicks and switch changes on as events, while storing no
 * setting itself. The constructor builds the cards and connects each control to a small relay
 * method that raises the matching event. State comes in through the public setters, which a
 * controller calls after it has read the preferences. Most switches are set silently, but the
 * notification switch is moved with its animation, so a flag keeps that change from passing for a
 * tap.
 */
namespace Kestrune.Views;

/// <summary>The settings screen of the Profile tab.</summary>
public sealed class SettingsView : ProfileSubScreen
{
    private readonly MenuRow _languageButton = Row(Icons.Language, "loc_settings_language");
    private readonly MenuRow _supportButton = Row(Icons.Question, "loc_settings_support");
    private readonly MenuRow _didomiPrivacyButton = Row(Icons.Eye, "loc_settings_privacy");
    private readonly MenuRow _signOutButton = Row(Icons.SignOut, "loc_log_out_confirm");
    private readonly Switch _notifications = new();
    private readonly Switch _sounds = new();
    private readonly Switch _music = new();
    private readonly Switch _vibration = new();
    private readonly Column _signIn;
    /// <summary>
    /// True only while SetStatusPermissionButton moves the switch, which lets the ChangeEvent
    /// listener tell that change from the player's tap.
    /// </summary>
    private bool _isCorrectingNotifications;

    public event Action? LanguageButtonTapEvent;

    public event Action? SupportButtonTapEvent;

    public event Action? NotificationsButtonTapEvent;

    public event Action? VibroButtonTapEvent;

    public event Action<bool>? SoundsToggleTapEvent;

    public event Action<bool>? MusicToggleTapEvent;

    /// <summary>
    /// SettingsController does not subscribe to this event, nor to the two that follow.
    /// </summary>
    public event Action? SignButtonTapEvent;

    public event Action? SignOutButtonTapEvent;

    public event Action? DeleteUserDataTapEvent;

    public event Action? DidomiPrivacyTapEvent;

    public SettingsView()
        : base(Localization.Get("loc_settings_title"))
    {
        // This row and the sign-in button stay local, because nothing changes them after the
        // constructor; the rows and switches kept in fields are updated later.
        var deleteButton = Row(Icons.Delete, "loc_remove_data_confirm");
        var signButton = new RoseButton { Text = Localization.Get("loc_account_menu_sign_in"), Icon = Icons.Saved, Width = Length.Fill, IsDefault = false };
        Content.Children =
        [
            new MenuCard { Rows = [_languageButton, _supportButton] },
            new MenuCard
            {
                Rows =
                [
                    Row(Icons.Bell, "loc_settings_notifications", _notifications),
                    Row(Icons.Sound, "loc_settings_sounds", _sounds),
                    Row(Icons.Music, "loc_settings_music", _music),
                    Row(Icons.Vibration, "loc_settings_vibration", _vibration),
                ],
            },
            new MenuCard { Rows = [_didomiPrivacyButton, _signOutButton, deleteButton] },
            _signIn = new Column
            {
                Width = Length.Fill, Spacing = 8, Align = Align.Center, Padding = new(8, 8, 8, 0),
                Children =
                [
                    new Label { Text = Localization.Get("loc_settings_sign_in_hint"), Style = TextStyle.Small.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                    signButton,
                ],
            },
        ];

        _languageButton.ClickEvent += OnLanguageButtonTapEvent;
        _supportButton.ClickEvent += OnSupportButtonTapEvent;
        _sounds.ChangeEvent += OnSoundsToggleTapEvent;
        _music.ChangeEvent += OnMusicToggleTapEvent;
        // The new value is dropped, because the listener in SettingsController flips the stored
        // one. Switch and preference therefore agree only if they started equal, which
        // SetButtonVibroState provides for.
        _vibration.ChangeEvent += _ => OnVibroButtonTapEvent();
        _notifications.ChangeEvent += _ =>
        {
            if (!_isCorrectingNotifications)
                OnNotificationsButtonTapEvent();
        };
        _didomiPrivacyButton.ClickEvent += OnDidomiPrivacyTapEvent;
        _signOutButton.ClickEvent += OnSignOutButtonTapEvent;
        signButton.ClickEvent += OnSignButtonTapEvent;
        deleteButton.ClickEvent += OnDeleteUserDataTapEvent;
    }

    /// <summary>
    /// Covers only part of the screen: vibration, account name, support row and language have their
    /// own setters, which the caller must call as well.
    /// </summary>
    public void InitView(bool soundsState, bool musicState, bool notificationsState, bool isShowSign, bool isShowLogout, bool showPrivacy)
    {
        _sounds.SetSilently(soundsState);
        _music.SetSilently(musicState);
        _notifications.SetSilently(notificationsState);
        _didomiPrivacyButton.Active = showPrivacy;
        UpdateSign(isShowSign, isShowLogout);
    }

    /// <summary>With both flags set, sign-out wins; with neither, nothing changes.</summary>
    public void UpdateSign(bool isShowSign, bool isShowLogout)
    {
        // Exactly one of the two is shown afterwards. For (true, false) the sign-in block appears
        // and the sign-out row goes; for (false, true) it is the reverse, and (true, true) gives
        // the same result as (false, true).
        if (isShowSign || isShowLogout)
            (_signIn.Active, _signOutButton.Active) = (!isShowLogout, isShowLogout);
    }

    /// <summary>Animated, because it may have to turn back a switch that the player has just tapped.</summary>
    public void SetStatusPermissionButton(bool notificationsState)
    {
        // The flag must surround the assignment. Otherwise the change would be reported as a tap,
        // and the controller would flip the stored wish or open the system's settings again.
        _isCorrectingNotifications = true;
        _notifications.On = notificationsState;
        _isCorrectingNotifications = false;
    }

    /// <summary>
    /// Set silently, because a reported change would make the controller flip the very preference
    /// that is being shown.
    /// </summary>
    public void SetButtonVibroState(bool vibroState) => _vibration.SetSilently(vibroState);

    /// <summary>
    /// The flag's sprite is found by name: the code "en" gives "lang_en".
    /// </summary>
    public void SetLanguage(LanguageData language) =>
        _languageButton.Value = $"{RichText.Sprite("lang_" + language.LanguageCode)} {language.LanguageDisplayName}";

    /// <summary>
    /// Escaped, because the row's value takes rich text, as the sprite in SetLanguage shows, and a
    /// name must not be read as markup. The name sits on the sign-out row, so it is seen only while
    /// that row is active.
    /// </summary>
    public void SetAccountName(string name) => _signOutButton.Value = RichText.Escape(name);

    public void ShowSupport(bool visible) => _supportButton.Active = visible;

    /// <summary>
    /// Static, so that the field initialisers can call it. Without a toggle the row has no switch
    /// and serves as a plain button.
    /// </summary>
    private static MenuRow Row(string icon, string key, Switch? toggle = null) => new(icon) { Text = Localization.Get(key), Switch = toggle };

    /// <summary>
    /// The relays read their event at the moment of the click, so the constructor can connect them
    /// before anyone has subscribed. A click without a subscriber does nothing.
    /// </summary>
    private void OnLanguageButtonTapEvent() => LanguageButtonTapEvent?.Invoke();

    private void OnSupportButtonTapEvent() => SupportButtonTapEvent?.Invoke();

    private void OnSoundsToggleTapEvent(bool on) => SoundsToggleTapEvent?.Invoke(on);

    private void OnMusicToggleTapEvent(bool on) => MusicToggleTapEvent?.Invoke(on);

    private void OnVibroButtonTapEvent() => VibroButtonTapEvent?.Invoke();

    private void OnDidomiPrivacyTapEvent() => DidomiPrivacyTapEvent?.Invoke();

    private void OnSignOutButtonTapEvent() => SignOutButtonTapEvent?.Invoke();

    private void OnSignButtonTapEvent() => SignButtonTapEvent?.Invoke();

    private void OnDeleteUserDataTapEvent() => DeleteUserDataTapEvent?.Invoke();

    private void OnNotificationsButtonTapEvent() => NotificationsButtonTapEvent?.Invoke();
}
