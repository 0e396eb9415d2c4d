namespace Kestrune.Views;

/// <summary>The picture of a card: the portrait or, for a room-date character, a cut-out in front of the live camera.</summary>
internal sealed class CardPortrait : Container
{
    private const bool FrontFacing = false;

    private readonly PermissionManager _permissions;
    private readonly IPictureSources _pictureSources;
    private readonly Box _cameraStage;
    private readonly CameraFeed _camera;
    private readonly Picture _picture;
    private ProfileData? _profile;

    public CardPortrait(PermissionManager permissions, IPictureSources pictureSources)
    {
        (_permissions, _pictureSources) = (permissions, pictureSources);
        Width = Height = Length.Fill;
        Children =
        [
            _cameraStage = new Box
            {
                Width = Length.Fill, Height = Length.Fill, Gradient = Gradients.VioletButton, Corners = CardView.Corner, Border = new(Colors.Paper, 3),
                Children = [new Container { Width = Length.Fill, Height = Length.Fill, Margin = 3, Mask = Mask.Round(CardView.Corner - 3), Children = [_camera = new CameraFeed { Covers = true }] }],
            },

            // A Picture drops a sprite that arrives after a newer request, so a reused card never shows the character before.
            _picture = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.3f), Corners = CardView.Corner },
        ];
        _camera.DeniedEvent += _camera.Stop;
    }

    public void Show(ProfileData profile)
    {
        _profile = profile;
        _camera.Stop();
        _cameraStage.Active = profile.IsArProfile;
        _picture.SpriteId = profile.IsArProfile ? profile.ProfilePic + "_vip" : profile.ProfilePic;
        if (!profile.IsArProfile)
            return;

        _permissions.CheckCameraPremium(isGranted =>
        {
            // The card may have been passed or reused while the player was asked.
            if (isGranted && Live && _profile == profile)
                StartCamera();
        });
    }

    public void SetImageSprite(Sprite sprite)
    {
        // Cleared first, so that a portrait that is still loading does not replace the sprite.
        _picture.SpriteId = "";
        _picture.Sprite = sprite;
    }

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            _camera.Stop();
    }

    private void StartCamera()
    {
        if (_pictureSources.FindCameras().FirstOrDefault(static camera => camera.IsFrontFacing == FrontFacing) is { } camera)
            _camera.SetActiveCamera(camera);
    }
}
