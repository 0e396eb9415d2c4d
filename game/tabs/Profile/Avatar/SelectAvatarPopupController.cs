/*
 * Brings three sources together in Select: presets go there directly, while files and camera
 * photos pass through Crop first. Select updates the preview and keeps id, sprite and photo
 * together, and Apply hands these three to the ProgressManager. Steps that wait for a dialog, a
 * file or a permission keep the view they started with and check whether it is closing before they
 * touch it.
 */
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
    private Sprite? _avatarSprite;

    /// <summary>The cropped photo behind the selection; null for a preset.</summary>
    private SKImage? _photo;

    /// <summary>What Apply would store. Apply is enabled while it differs from the stored id.</summary>
    private string SelectedAvatarId
    {
        get;
        set
        {
            field = value;
            View.SetConfirmButtonState(value != (progressManager.PlayerAvatarId ?? ""));
        }
    } = "";

    protected override void Prepare(SelectAvatarViewPopup view, ShowSelectAvatarPopupSignal signal)
    {
        // A named handler, so that the same one can be removed from the device's event when the
        // view's lifetime ends.
        void OnFileDrop(string path) => frames.Run(() => OpenFile(view, path));

        view.CloseButtonTapEvent += ViewPopupOnCloseButtonTapEvent;
        view.AvatarChangeEvent += ViewPopupOnAvatarChangeEvent;
        view.ApplyButtonTapEvent += ViewPopupOnApplyButtonTapEvent;
        view.GalleryButtonTapEvent += ViewPopupOnGalleryButtonTapEvent;
        view.PhotoCameraTapEvent += ViewPopupOnPhotoCameraTapEvent;
        view.TakePhotoTapEvent += ViewPopupOnTakePhotoTapEvent;
        view.CameraScreen.PhotoEvent += photo => Crop(view, photo, AvatarPhotos.CameraId);
        view.CameraScreen.FailureEvent += () => view.ShowProblem(Localization.Get("loc_avatar_no_camera"));
        // The selection must not carry over to the next time the popup opens.
        view.CloseEvent += () => (_avatarSprite, _photo) = (null, null);
        device.Pictures.FileDropEvent += OnFileDrop;
        view.Lifetime.OnEnd(() => device.Pictures.FileDropEvent -= OnFileDrop);

        // Fills the preview without going through Select, so _avatarSprite stays null until the
        // player chooses something.
        view.InitPlayer(progressManager.PlayerName, progressManager.PlayerAvatarId, progressManager.PlayerAvatarSprite);
        SelectedAvatarId = progressManager.PlayerAvatarId ?? "";
    }

    private void ViewPopupOnCloseButtonTapEvent() => View.Close();

    private void ViewPopupOnAvatarChangeEvent(string avatarId, Sprite sprite) => Select(avatarId, sprite, photo: null);

    private void ViewPopupOnApplyButtonTapEvent()
    {
        if (_avatarSprite is not null)
            progressManager.SetAvatar(SelectedAvatarId, _avatarSprite, _photo);
        // The id does not change on Apply, so its setter does not run again and the button has to
        // be disabled here.
        View.SetConfirmButtonState(false);
    }

    private void ViewPopupOnGalleryButtonTapEvent() => frames.Run(() => PickFile(View));

    private void ViewPopupOnPhotoCameraTapEvent()
    {
        // The answer may come after the player has left, so the callback works with the view that
        // asked.
        var view = View;
        permissionManager.CheckCamera(isGranted =>
        {
            if (view.Closing)
                return;

            if (isGranted)
                view.CameraScreen.StartCamera(device.Pictures.FindCameras());
            else
                SignalBus.Fire<ShowRequestCameraPermissionPopupSignal>();
        });
    }

    private void ViewPopupOnTakePhotoTapEvent() => View.CameraScreen.StopCamera(isBack: false);

    private void Select(string avatarId, Sprite sprite, SKImage? photo)
    {
        // Without an open popup there is no preview to update, and the choice is dropped.
        if (OpenView is null)
            return;

        View.SetAvatar(avatarId, sprite);
        (SelectedAvatarId, _avatarSprite, _photo) = (avatarId, sprite, photo);
    }

    private async Task PickFile(SelectAvatarViewPopup view)
    {
        // A second tap while the system's dialog is open does nothing.
        if (photoPicker.IsBusy)
            return;

        var file = await photoPicker.Pick();
        // A path is opened and a failure is explained. With neither, nothing is shown and the
        // selection stays.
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

        // A file can be dropped while the camera screen is up, so the camera is stopped before the
        // cropper or the problem text appears.
        view.CameraScreen.CancelCameraScreen();
        if (picture is not null)
        {
            Crop(view, picture, AvatarPhotos.GalleryId);
            return;
        }

        Log.Info($"Couldn't load texture from {path}");
        view.ShowProblem(Localization.Get("loc_avatar_bad_file"));
    }

    /// <summary>
    /// Does nothing unless this view is the topmost popup, so a file dropped while the cropper is
    /// open is ignored. The two ids per source take turns: with GalleryId stored, the next picture
    /// gets GalleryId plus SecondSuffix, and once that is stored, the one after gets GalleryId
    /// again.
    /// </summary>
    private void Crop(SelectAvatarViewPopup view, SKImage picture, string baseId)
    {
        if (PopupManager.GetCurrentPopupView() != view || PopupManager.OpenWindow<ImageCropperViewPopup>() is not { } cropper)
            return;

        cropper.Show(picture);

        // The id differs from the stored one, or the new photo could not be applied.
        cropper.CropEvent += photo => Select(progressManager.PlayerAvatarId == baseId ? baseId + AvatarPhotos.SecondSuffix : baseId, new Sprite(photo), photo);
    }
}
