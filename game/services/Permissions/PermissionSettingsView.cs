/*
 * Shows a row with a switch for each permission it is given and reports the player's actions
 * through two events. The constructor takes each starting state from isGranted and builds the rows
 * through CreateRow. A changed switch raises SwitchEvent, while the top bar and the back key both
 * end in BackEvent. The change itself has to be applied by a subscriber.
 */
namespace Kestrune.Views;

/// <summary>The game's page in the system settings: a switch for each permission.</summary>
internal sealed class PermissionSettingsView : OutsideView
{
    public event Action<Permission, bool>? SwitchEvent;

    public event Action? BackEvent;

    /// <summary>
    /// Calls isGranted once for each permission, while the rows are built. A grant that changes
    /// elsewhere later does not move its switch.
    /// </summary>
    public PermissionSettingsView(IEnumerable<Permission> permissions, Func<Permission, bool> isGranted)
    {
        TopBar topBar;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = PermissionLook.Page },
            new Column
            {
                Width = Length.Fill,
                Children =
                [
                    topBar = new TopBar { Title = Localization.Get("loc_permission_settings_title") },
                    new Column
                    {
                        Width = Length.Fill, Spacing = 12, Padding = new(Sizes.PageMargin, 8),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_permission_settings_text"), Style = TextStyle.Body.In(PermissionLook.Text), Width = Length.Fill },
                            new MenuCard { Rows = [.. permissions.Select(permission => CreateRow(permission, isGranted(permission)))] },
                        ],
                    },
                ],
            },
        ];
        topBar.BackEvent += OnBack;
    }

    protected override void OnBack() => BackEvent?.Invoke();

    private MenuRow CreateRow(Permission permission, bool isGranted)
    {
        // On is set before the handler is attached, so the starting state cannot raise
        // SwitchEvent.
        var toggle = new Switch { On = isGranted };
        toggle.ChangeEvent += on => SwitchEvent?.Invoke(permission, on);
        return new(PermissionLook.IconOf(permission)) { Text = Localization.Get($"loc_permission_name_{permission}"), Switch = toggle };
    }
}
