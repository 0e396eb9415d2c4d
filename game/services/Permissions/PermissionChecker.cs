/*
 * Turns permission queries and requests into properties and events. A request goes through Ask,
 * which awaits the system's answer and raises the matching event with true or false; the OnEditor
 * methods raise the same events through Simulate after a delay. IsNotificationPermissionUndefined
 * and CheckLocationSettings raise theirs before they return, so a listener must subscribe before
 * calling them. Events carry no request identity: all subscribers hear every answer of that kind.
 */
namespace Kestrune.Manager;

/// <summary>The bridge to the system's permissions: queries are answered at once, each request by exactly one event.</summary>
public sealed class PermissionChecker(IPermissions permissions, IFrames frames)
{
    private const double SimulatedAnswerSeconds = 0.5;
    private const double SimulatedSettingsSeconds = 2;

    public event Action<bool>? EventCameraPermissionGained;

    /// <summary>Answers <see cref="IsNotificationPermissionUndefined"/>: true when the system can still prompt.</summary>
    public event Action<bool>? EventNotificationPermissionUndefined;

    public event Action<bool>? EventNotificationPermissionGained;

    public event Action<bool>? EventObbPermissionGained;

    public event Action<bool>? EventLocationPermissionGained;

    public event Action<bool>? EventLocationSettingsGained;

    public bool IsCameraPermission => permissions.IsGranted(Permission.Camera);

    /// <summary>The camera prompt can still be shown.</summary>
    public bool IsCameraReaskWork => permissions.CanAsk(Permission.Camera);

    /// <summary>Neither granted nor open to a prompt.</summary>
    public bool IsCameraPermissionUndefined => !IsCameraPermission && !IsCameraReaskWork;

    /// <summary>Storage for expansion files.</summary>
    public bool IsObbPermission => permissions.IsGranted(Permission.Storage);

    /// <summary>
    /// True after a refusal for good, false while a prompt is still possible. This is the reverse
    /// of EventNotificationPermissionUndefined, which carries true when a prompt is possible.
    /// </summary>
    public bool IsObbPermissionUndefined => !IsObbPermission && !permissions.CanAsk(Permission.Storage);

    public bool IsGeoLocationPermission => permissions.IsGranted(Permission.Location);

    public bool IsNotificationPermission => permissions.IsGranted(Permission.Notifications);

    public void AskCameraPermission() => Ask(Permission.Camera, OnCameraPermissionAllowed, OnCameraPermissionDenied);

    public void AskObbPermission() => Ask(Permission.Storage, OnObbPermissionsAllowed, OnObbPermissionsDenied);

    public void AskGeoLocationPermission() => Ask(Permission.Location, OnLocationPermissionsAllowed, OnLocationPermissionsDenied);

    public void AskNotificationPermissions()
    {
        // An existing grant needs no prompt, but the caller still waits for an event, so the
        // simulated path delivers true after half a second.
        if (IsNotificationPermission)
            OnEditorAskNotificationPermission();
        else
            Ask(Permission.Notifications, OnNotificationPermissionAllowed, OnNotificationPermissionDenied);
    }

    /// <summary>
    /// Returns nothing; the result arrives through the event. False covers both granted and refused
    /// for good, so a caller that must tell them apart checks IsNotificationPermission first.
    /// </summary>
    public void IsNotificationPermissionUndefined()
    {
        if (permissions.CanAsk(Permission.Notifications))
            OnNotificationPermissionUndefined();
        else
            OnNotificationPermissionDefined();
    }

    /// <summary>A desktop has no switch for location services besides the permission.</summary>
    public void CheckLocationSettings()
    {
        // Reads the permission as it stands and never prompts, so a player who has not been asked
        // yet gets false.
        if (IsGeoLocationPermission)
            OnLocationSettingsAllow();
        else
            OnLocationSettingsDeny();
    }

    public void GoToSettings() => permissions.OpenSettings();

    // Simulated requests: they answer "allowed" after a moment, without asking the system.
    public void OnEditorAskCameraPermission() => Simulate(SimulatedAnswerSeconds, OnCameraPermissionAllowed);

    public void OnEditorAskNotificationPermission() => Simulate(SimulatedAnswerSeconds, OnNotificationPermissionAllowed);

    public void OnEditorAskObbPermission() => Simulate(SimulatedAnswerSeconds, OnObbPermissionsAllowed);

    public void OnEditorAskGeoLocationPermission() => Simulate(SimulatedAnswerSeconds, OnLocationPermissionsAllowed);

    /// <summary>
    /// Reports true after two seconds whatever the location permission is, unlike
    /// CheckLocationSettings.
    /// </summary>
    public void OnEditorCheckLocationSettings() => Simulate(SimulatedSettingsSeconds, OnLocationSettingsAllow);

    private void OnCameraPermissionAllowed() => EventCameraPermissionGained?.Invoke(true);

    private void OnCameraPermissionDenied() => EventCameraPermissionGained?.Invoke(false);

    private void OnNotificationPermissionDefined() => EventNotificationPermissionUndefined?.Invoke(false);

    private void OnNotificationPermissionUndefined() => EventNotificationPermissionUndefined?.Invoke(true);

    private void OnNotificationPermissionAllowed() => EventNotificationPermissionGained?.Invoke(true);

    private void OnNotificationPermissionDenied() => EventNotificationPermissionGained?.Invoke(false);

    private void OnObbPermissionsAllowed() => EventObbPermissionGained?.Invoke(true);

    private void OnObbPermissionsDenied() => EventObbPermissionGained?.Invoke(false);

    private void OnLocationPermissionsAllowed() => EventLocationPermissionGained?.Invoke(true);

    private void OnLocationPermissionsDenied() => EventLocationPermissionGained?.Invoke(false);

    private void OnLocationSettingsAllow() => EventLocationSettingsGained?.Invoke(true);

    private void OnLocationSettingsDeny() => EventLocationSettingsGained?.Invoke(false);

    /// <summary>
    /// Started through frames.Run because the callers return void: they get the outcome from the
    /// event, not from a task.
    /// </summary>
    private void Ask(Permission permission, Action allowed, Action denied) => frames.Run(async () =>
    {
        // The await binds before the conditional, so the granted flag picks which of the two
        // handlers runs, and exactly one does.
        var answer = await permissions.Ask(permission) ? allowed : denied;
        answer();
    });

    /// <summary>
    /// Stores no state: after a simulated camera answer of true, IsCameraPermission still returns
    /// what the system reports, which may be false.
    /// </summary>
    private void Simulate(double seconds, Action answer) => frames.Run(async () =>
    {
        await frames.Delay(seconds);
        answer();
    });
}
