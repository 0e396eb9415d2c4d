namespace Kestrune.Views.Popups;

/// <summary>Explains that the camera was refused, and offers the system settings.</summary>
public sealed class RequestCameraPermissionViewPopup : QuestionViewPopup
{
    public event Action? SettingsButtonTapEvent;

    public event Action? CloseButtonTapEvent;

    public RequestCameraPermissionViewPopup()
    {
        // Keep the avatar popup open, with the face that has been chosen in it.
        hidePreviosWindow = false;
        Paper.Mood = "shy";
        Paper.Sign = Icons.Camera;
        Paper.Title = Localization.Get("loc_camera_permission_title");
        Paper.Text = Localization.Get("loc_camera_permission_text");
        FirstAnswer.Text = Localization.Get("loc_camera_permission_settings");
        SecondAnswer.Text = Localization.Get("loc_camera_permission_close");

        FirstAnswer.ClickEvent += OnSettingsButtonTapEvent;
        SecondAnswer.ClickEvent += OnCloseButtonTapEvent;
    }

    private void OnSettingsButtonTapEvent() => SettingsButtonTapEvent?.Invoke();

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();
}
