namespace Kestrune.Views;

/// <summary>The camera screen of the avatar popup: the live picture, and buttons to take the photo, switch cameras or cancel.</summary>
public sealed class CameraScreenView : Box
{
    private readonly CameraFeed _feed = new();
    private readonly RoseButton _takePhotoButton = new() { Text = Localization.Get("loc_avatar_take_photo"), Width = Length.Fill };
    private readonly RoundButton _switchButton = new(Icons.Swap) { Name = "Switch camera" };
    private IReadOnlyList<ICamera> _cameras = [];

    public event Action? TakePhotoTapEvent;

    public event Action<SKImage>? PhotoEvent;

    /// <summary>A camera could not be opened. The screen has closed.</summary>
    public event Action? FailureEvent;

    public CameraScreenView()
    {
        Width = Height = Length.Fill;
        (Color, Solid, Active) = (Colors.Night, true, false);
        var cancelButton = RoundButton.Cross();
        cancelButton.Name = "Cancel photo";
        var buttons = new Row
        {
            Width = Length.Fill, Anchor = Anchor.Bottom, Align = Align.Center, Spacing = 12, Padding = new(24, 28), Children = [_takePhotoButton, _switchButton],
        };
        Children = [_feed, new SafeArea { Children = [buttons, cancelButton] }];

        _feed.FirstFrameEvent += () => _takePhotoButton.Enabled = true;
        _feed.DeniedEvent += Fail;
        _takePhotoButton.ClickEvent += () => TakePhotoTapEvent?.Invoke();
        _switchButton.ClickEvent += SwitchCamera;
        cancelButton.ClickEvent += CancelCameraScreen;
    }

    /// <summary>Starts with the last camera of the list, which systems give to the one that faces the player.</summary>
    public void StartCamera(IReadOnlyList<ICamera> cameras)
    {
        _cameras = cameras;
        _switchButton.Active = cameras.Count > 1;
        Active = true;
        SetActiveCamera(cameras.Count > 0 ? cameras[^1] : null);
    }

    /// <param name="isBack">Without taking a photo.</param>
    public void StopCamera(bool isBack)
    {
        var photo = isBack ? null : _feed.TakePhoto();
        _feed.Stop();
        Active = false;
        if (photo is not null)
            PhotoEvent?.Invoke(photo);
    }

    public void CancelCameraScreen() => StopCamera(isBack: true);

    private void SwitchCamera() => SetActiveCamera(_feed.ActiveCamera == _cameras[^1] ? _cameras[0] : _cameras[^1]);

    private void SetActiveCamera(ICamera? camera)
    {
        _takePhotoButton.Enabled = false;
        if (camera is null || !_feed.SetActiveCamera(camera))
            Fail();
    }

    private void Fail()
    {
        CancelCameraScreen();
        FailureEvent?.Invoke();
    }
}
