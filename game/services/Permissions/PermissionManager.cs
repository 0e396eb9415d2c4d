namespace Kestrune.Manager;

/// <summary>
/// Decides between answering at once and showing the system's prompt. A request is answered at most once, and a second request
/// of the same kind replaces one that is still pending.
/// </summary>
public sealed class PermissionManager(PermissionChecker checker)
{
    private Action<bool>? _cameraPermissionsGainedCallback;
    private Action<bool>? _notificationPermissionsGainedCallback;

    public bool IsCameraPermission => checker.IsCameraPermission;

    public bool IsNotificationPermission => checker.IsNotificationPermission;

    public bool IsCanReaskCameraPermission => checker.IsCameraReaskWork;

    /// <summary>The camera has never been asked for.</summary>
    public bool IsCameraPermissionUndefined
    {
        get => !PreferencesManager.IsCameraPermissionAsked;
        set => PreferencesManager.IsCameraPermissionAsked = !value;
    }

    public bool IsCameraPermissionUndefinedPremium
    {
        get => !PreferencesManager.IsCameraPermissionAskedPremium;
        set => PreferencesManager.IsCameraPermissionAskedPremium = !value;
    }

    /// <summary>Prompts as often as the system allows.</summary>
    public void CheckCamera(Action<bool> callback) => CheckCamera(callback, mayAsk: IsCameraPermissionUndefined || IsCanReaskCameraPermission);

    /// <summary>Prompts only if the camera has never been asked for.</summary>
    public void CheckCameraPremium(Action<bool> callback) => CheckCamera(callback, mayAsk: IsCameraPermissionUndefinedPremium);

    /// <summary>If the system can still prompt, the callback stays pending until the player confirms or declines the request.</summary>
    public void CheckNotification(Action<bool> callback)
    {
        _notificationPermissionsGainedCallback = callback;
        if (IsNotificationPermission)
        {
            AnswerNotification(true);
            return;
        }

        checker.EventNotificationPermissionUndefined += OnNotificationPermissionUndefined;
        checker.IsNotificationPermissionUndefined();
    }

    public void OnCheckCameraConfirmed()
    {
        checker.EventCameraPermissionGained -= AnswerCamera;
        checker.EventCameraPermissionGained += AnswerCamera;
        checker.AskCameraPermission();
        IsCameraPermissionUndefined = IsCameraPermissionUndefinedPremium = false;
    }

    public void OnCheckNotificationConfirmed()
    {
        checker.EventNotificationPermissionGained -= AnswerNotification;
        checker.EventNotificationPermissionGained += AnswerNotification;
        checker.AskNotificationPermissions();
    }

    public void OnCameraPermissionDenied() => AnswerCamera(false);

    public void OnNotificationPermissionDenied() => AnswerNotification(false);

    /// <summary>For the callback of a notice: whichever button closed it, the answer is no.</summary>
    public void OnNotificationPermissionDeniedConfirmed(bool isConfirmed) => AnswerNotification(false);

    public void ShowSettings() => checker.GoToSettings();

    public void OnOpenSettings() => checker.GoToSettings();

    public void OnOpenNotificationSettings() => checker.GoToSettings();

    private void CheckCamera(Action<bool> callback, bool mayAsk)
    {
        _cameraPermissionsGainedCallback = callback;
        if (IsCameraPermission || !mayAsk)
            AnswerCamera(IsCameraPermission);
        else
            OnCheckCameraConfirmed();
    }

    private void OnNotificationPermissionUndefined(bool canAsk)
    {
        checker.EventNotificationPermissionUndefined -= OnNotificationPermissionUndefined;
        if (!canAsk)
            AnswerNotification(false);
    }

    private void AnswerCamera(bool isGranted)
    {
        checker.EventCameraPermissionGained -= AnswerCamera;
        Answer(ref _cameraPermissionsGainedCallback, isGranted);
    }

    private void AnswerNotification(bool isGranted)
    {
        checker.EventNotificationPermissionGained -= AnswerNotification;
        Answer(ref _notificationPermissionsGainedCallback, isGranted);
    }

    /// <summary>Clears the callback before calling it, because it may start the next request.</summary>
    private static void Answer(ref Action<bool>? pending, bool isGranted)
    {
        var callback = pending;
        pending = null;
        callback?.Invoke(isGranted);
    }
}
