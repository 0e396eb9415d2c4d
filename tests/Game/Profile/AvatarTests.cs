/*
 * Drives the choice of a player's face through the interface: preset faces, picture files that are
 * picked or dropped, and the camera. The constructor opens the avatar popup in a running game, so
 * each test begins there, with its own game and a file path in a folder of its own. Nothing exists
 * at that path until a test writes it, with WritePicture or WriteBlankPicture. A new photo counts
 * only after two steps: the crop is accepted with "Use this photo", then the face with "This is
 * me", after which the id and sprite in ProgressManager are compared.
 */
using System.Numerics;
using Kestrune.Tests.Tabs;
using SkiaSharp;

namespace Kestrune.Tests.Profile;

public sealed class AvatarTests : IDisposable
{
    private readonly GameDriver _game = MenuPlayer.Start();
    private readonly string _file = Path.Combine(TestContent.NewFolder(), "me.png");

    public AvatarTests()
    {
        _game.Tap("Profile tab");
        _game.Tap("Avatar");
        _game.Advance(1);
    }

    private ProgressManager Progress => _game.Get<ProgressManager>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_picked_file_is_shrunk_cropped_where_the_player_drags_it_and_kept()
    {
        WritePicture(2000, 800);
        _game.Pictures.DialogAnswer = new(_file);
        _game.Tap("Picture");
        _game.Advance(1);
        // The pointer travels 320 units to the left at a constant height. A square as high as the
        // 2000 by 800 picture leaves out 1200 of its columns, so a sideways drag decides which
        // ones are kept.
        _game.Drag(340, 300, 20, 300, seconds: 0.3);
        _game.Tap("Use this photo");
        _game.Tap("This is me");
        // The id and the picture are compared only after a restart, so they have to come from what
        // was stored.
        _game.Restart();
        MenuPlayer.EnterMenu(_game);

        Assert.Equal(("galleryAvatar", new Vector2(205)), (Progress.PlayerAvatarId, Progress.PlayerAvatarSprite!.Size));
        Assert.Equal(SKColors.Blue, LeftEdgeOfAvatar());
        Assert.DoesNotContain(_game.Get<GameLog>().RecentLines, static line => line.Text.Contains("No Resource with galleryAvatar"));
    }

    [Theory]
    [InlineData("avatar_5", true)]
    [InlineData("no such preset", false)]
    public void The_popup_can_be_filled_from_the_id_of_a_preset_alone(string avatarId, bool isPreset)
    {
        var popup = _game.Find<Views.Popups.SelectAvatarViewPopup>();
        // Taken before InitPlayer, because an unknown id is recognised by the picture staying the
        // same, while the name is shown in both cases.
        var before = popup.Find<Avatar>()!.Picture;

        _game.Get<IFrames>().Run(() => popup.InitPlayer("Sam", avatarId));
        _game.Advance(0.5);

        Assert.Contains("Sam", _game.Texts);
        Assert.Equal(isPreset, popup.Find<Avatar>()!.Picture != before);
    }

    [Fact]
    public void The_second_of_two_new_photos_can_be_applied_over_a_stored_one()
    {
        WritePicture(100, 100);
        DropAndCrop();
        _game.Tap("This is me");
        DropAndCrop();
        // This photo replaces one that was cropped but not confirmed, while the first photo is
        // already in use as the stored avatar.
        DropAndCrop();
        _game.Tap("This is me");

        Assert.Equal("galleryAvatar2", Progress.PlayerAvatarId);
    }

    [Theory]
    [InlineData("text")]
    [InlineData("missing")]
    [InlineData("folder")]
    [InlineData("huge")]
    public void A_file_that_cannot_be_used_gives_a_message_and_changes_nothing(string kind)
    {
        // The kind "missing" matches no branch, so the path names nothing at all.
        if (kind == "text")
            File.WriteAllText(_file, "Not a picture");
        else if (kind == "folder")
            Directory.CreateDirectory(_file);
        else if (kind == "huge")
            WriteBlankPicture(side: 7500);

        _game.Pictures.Drop(_file);
        _game.Advance(1);

        Assert.True(_game.Sees("That file is not a picture"));
        // The avatar popup is still the only one, so no crop screen was opened for the file.
        Assert.Equal(["SelectAvatarViewPopup"], _game.Popups);
    }

    [Fact]
    public void Without_a_dialog_or_a_camera_the_player_is_told_so()
    {
        _game.Tap("Picture");
        Assert.True(_game.Sees("This system has no file dialog"));

        _game.Tap("Camera");
        _game.Tap("Allow");
        _game.Advance(1);
        Assert.True(_game.Sees("No camera was found"));
    }

    [Fact]
    public void The_chosen_face_outlasts_the_explanation_that_the_camera_was_refused()
    {
        _game.Get<LocalPermissions>().Set(Permission.Camera, PermissionState.RefusedForGood);
        _game.Tap("avatar_5");
        _game.Tap("Camera");
        _game.Tap("Close");
        _game.Tap("This is me");

        Assert.Equal("avatar_5", Progress.PlayerAvatarId);
    }

    [Fact]
    public void The_camera_runs_only_with_permission_and_while_its_screen_is_open()
    {
        FakeCamera back = new(isFrontFacing: false), front = new(isFrontFacing: true);
        _game.Pictures.Cameras.AddRange([back, front]);
        _game.Tap("Camera");
        // The camera screen has been asked for, but permission has not been given yet.
        Assert.False(front.IsPlaying);

        _game.Tap("Allow");
        _game.Tap("Switch camera");
        // The front camera is the one that starts, so a single switch leads to the back one.
        Assert.Equal((true, false), (back.IsPlaying, front.IsPlaying));

        _game.Back();
        Assert.False(back.IsPlaying);

        _game.Tap("Camera");
        _game.Tap("Take the photo");
        Assert.False(front.IsPlaying);
        _game.Tap("Use this photo");
        _game.Tap("This is me");
        Assert.Equal(("cameraAvatar", SKColors.Blue), (Progress.PlayerAvatarId, LeftEdgeOfAvatar()));

        _game.Tap("Camera");
        // The screen opens with the front camera again.
        Assert.True(front.IsPlaying);
        // This closes the screen without its own buttons or the back key, and the camera has to
        // stop all the same.
        _game.Get<PopupManager>().CloseAll();
        Assert.False(front.IsPlaying);
    }

    [Fact]
    public void Two_quick_presses_of_the_back_key_leave_the_camera_but_not_the_choice_of_a_face()
    {
        _game.Pictures.Cameras.Add(new FakeCamera(isFrontFacing: true));
        _game.Tap("avatar_5");
        _game.Tap("Camera");
        _game.Tap("Allow");
        _game.Advance(1);

        _game.Back();
        _game.Advance(0.3);
        // The second press comes 0.3 seconds after the first and must not close the avatar popup,
        // which the tap on "This is me" needs.
        _game.Back();
        _game.Advance(1);
        _game.Tap("This is me");

        Assert.Equal("avatar_5", Progress.PlayerAvatarId);
    }

    private void WritePicture(int width, int height)
    {
        using var picture = FakeCamera.Halves(width, height);
        File.WriteAllBytes(_file, picture.Encode().ToArray());
    }

    /// <summary>
    /// Writes a valid PNG, so it is not the format that gets it refused. At a side of 7500 it has
    /// 56.25 million pixels of one byte each; no filter and the lowest compression level keep the
    /// encoding quick.
    /// </summary>
    private void WriteBlankPicture(int side)
    {
        using var bitmap = new SKBitmap(side, side, SKColorType.Gray8, SKAlphaType.Opaque);
        bitmap.Erase(SKColors.Black);
        using var pixels = bitmap.PeekPixels();
        File.WriteAllBytes(_file, pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.None, zLibLevel: 1))!.ToArray());
    }

    /// <summary>
    /// Leaves the new photo in the avatar popup without applying it; the caller has to tap "This is
    /// me" for that. The file must have been written before.
    /// </summary>
    private void DropAndCrop()
    {
        _game.Pictures.Drop(_file);
        _game.Tap("Use this photo");
        _game.Advance(1);
    }

    private SKColor LeftEdgeOfAvatar()
    {
        using var pixels = SKBitmap.FromImage(Progress.PlayerAvatarSprite!.Picture);
        // Samples two pixels in from the edge at half height, which is (2, 102) for an avatar of
        // 205 by 205.
        return pixels.GetPixel(2, pixels.Height / 2);
    }
}
