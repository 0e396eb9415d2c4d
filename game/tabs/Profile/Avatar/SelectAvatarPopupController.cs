using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose a preset face, a picture file or a camera photo as the avatar. The popup stays open after Apply.</summary>
public sealed class SelectAvatarPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    PermissionManager permissionManager,
    PhotoPicker photoPicker,
    IDevice device,
    IFrames frames) : PopupController<ShowSelectAvatarPopupSignal, SelectAvatarViewPopup>(signalBus, popupManager)
{
    private const string CameraId = "cameraAvatar";
    private const string GalleryId = "galleryAvatar";

    /// <summary>What Apply would store. A preset has no photo.</summary>
    private (string Id, Sprite Sprite, SKImage? Photo)? _selection;

    protected override void Prepare(SelectAvatarViewPopup view, ShowSelectAvatarPopupSignal signal)
    {
        void OnFileDrop(string path) => frames.Run(() => OpenFile(view, path));

        view.CloseButtonTapEvent += view.Close;
        view.AvatarChangeEvent += (avatarId, sprite) => Select(view, avatarId, sprite, photo: null);
        view.ApplyButtonTapEvent += () => Apply(view);
        view.GalleryButtonTapEvent += () => frames.Run(() => PickFile(view));
        view.PhotoCameraTapEvent += () => OpenCamera(view);
        view.CameraScreen.PhotoEvent += photo => Crop(view, photo, CameraId);
        view.CameraScreen.FailureEvent += () => view.ShowProblem(Localization.Get("loc_avatar_no_camera"));
        device.Pictures.FileDropEvent += OnFileDrop;
        view.Lifetime.OnEnd(() =>
        {
            device.Pictures.FileDropEvent -= OnFileDrop;
            _selection = null;
        });

        view.InitPlayer(progressManager.PlayerName, progressManager.PlayerAvatarId, progressManager.PlayerAvatarSprite);
        view.SetConfirmButtonState(false);
    }

    private void Select(SelectAvatarViewPopup view, string avatarId, Sprite sprite, SKImage? photo)
    {
        _selection = (avatarId, sprite, photo);
        view.SetAvatar(avatarId, sprite);
        view.SetConfirmButtonState(avatarId != progressManager.PlayerAvatarId);
    }

    private void Apply(SelectAvatarViewPopup view)
    {
        if (_selection is var (avatarId, sprite, photo))
            progressManager.SetAvatar(avatarId, sprite, photo);
        view.SetConfirmButtonState(false);
    }

    private async Task PickFile(SelectAvatarViewPopup view)
    {
        if (photoPicker.IsBusy)
            return;

        var file = await photoPicker.Pick();
        if (file.Path is { } path)
            await OpenFile(view, path);
        else if (file.HasFailed && !view.Closing)
            view.ShowProblem(Localization.Get("loc_avatar_no_dialog"));
    }

    private async Task OpenFile(SelectAvatarViewPopup view, string path)
    {
        Log.Info($"Image path: {path}");
        var picture = await photoPicker.Load(path);
        if (view.Closing)
            return;

        view.CameraScreen.CancelCameraScreen();
        if (picture is not null)
        {
            Crop(view, picture, GalleryId);
            return;
        }

        Log.Info($"Couldn't load texture from {path}");
        view.ShowProblem(Localization.Get("loc_avatar_bad_file"));
    }

    private void OpenCamera(SelectAvatarViewPopup view) => permissionManager.CheckCamera(isGranted =>
    {
        if (view.Closing)
            return;

        if (isGranted)
            view.CameraScreen.StartCamera(device.Pictures.FindCameras());
        else
            SignalBus.Fire<ShowRequestCameraPermissionPopupSignal>();
    });

    private void Crop(SelectAvatarViewPopup view, SKImage picture, string baseId)
    {
        if (PopupManager.GetCurrentPopupView() != view || PopupManager.OpenWindow<ImageCropperViewPopup>() is not { } cropper)
            return;

        cropper.Show(picture);

        // The id differs from the stored one, or the new photo could not be applied.
        cropper.CropEvent += photo => Select(view, progressManager.PlayerAvatarId == baseId ? baseId + "2" : baseId, new Sprite(photo), photo);
    }
}
