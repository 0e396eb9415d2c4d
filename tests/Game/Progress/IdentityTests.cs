/*
 * Checks that the player's avatar and interests survive restarts, loaded saves and a change of
 * player. A test picture of unusual size is put on with WearPhoto, and later the size of the shown
 * sprite tells whether it is still the same one. Tests that span a restart pass one environment to
 * several games in turn, so the later game finds the files of the earlier one. ReplaceProgress
 * plays the part of a cloud save that belongs to a given user.
 */
using SkiaSharp;

namespace Kestrune.Tests.Progress;

public sealed class IdentityTests
{
    /// <summary>
    /// The tests recognise the photo by its size alone, so no other avatar may measure 17 by 23.
    /// </summary>
    private static readonly SKSizeI Photo = new(17, 23);

    [Fact]
    public void The_players_own_picture_comes_back_and_a_damaged_one_is_replaced()
    {
        var environment = TestContent.Environment();
        using (var game = new ProgressGame(environment))
        {
            WearPhoto(game, "my-picture");
            game.RunFrame();
        }

        Assert.Equal(Photo, AvatarSize(environment));

        // Three bytes are no picture. The file bears the avatar's id, so the next game finds the
        // damaged content under the name it looks for.
        File.WriteAllBytes(Path.Combine(environment.DataFolder, "my-picture"), [1, 2, 3]);
        var replacement = AvatarSize(environment);
        Assert.NotNull(replacement);
        Assert.NotEqual(Photo, replacement.Value);
    }

    [Fact]
    public void The_avatar_of_a_loaded_save_is_announced()
    {
        using var game = new ProgressGame();
        var announced = new List<Sprite?>();
        // Subscribed before the load, so that the list shows exactly one announcement, with the
        // very sprite that the property returns.
        game.Progress.UpdateAvatarEvent += announced.Add;

        Assert.True(game.Finish(game.Progress.ReplaceProgress(new() { m_playerProgressData = new() { AvatarId = "avatar_5" } }, roster: null)));

        Assert.NotNull(game.Progress.PlayerAvatarSprite);
        Assert.Equal([game.Progress.PlayerAvatarSprite], announced);
    }

    [Fact]
    public void Nobody_wears_the_photo_of_the_player_whose_save_was_here_before()
    {
        using var game = new ProgressGame();
        // The photo belongs to whoever is the user when it is put on, so the id must be set first.
        // Both saves name the same gallery avatar, and only the user id tells the players apart.
        PreferencesManager.UserUid = "1";
        WearPhoto(game, AvatarPhotos.GalleryId);

        Assert.NotEqual(Photo, Load(userUid: "2"));

        // Both come back together.
        Assert.Equal(Photo, Load(userUid: "1"));

        // Null, when no avatar is shown, also counts as not wearing the photo.
        SKSizeI? Load(string userUid)
        {
            ReplaceProgress(game, userUid);
            return game.Progress.PlayerAvatarSprite?.Area.Size;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void A_photo_that_another_program_holds_when_its_player_returns_is_worn_again(double secondsHeld)
    {
        var environment = TestContent.Environment();
        using (var game = new ProgressGame(environment))
        {
            PreferencesManager.UserUid = "1";
            WearPhoto(game, AvatarPhotos.GalleryId);
            // The second player's arrival puts the first one's photo aside in a file that ends in
            // the user id, the one held open below.
            ReplaceProgress(game, userUid: "2");
        }

        // FileShare.None makes other attempts to open the file fail until the holder is disposed.
        using (var game = new ProgressGame(environment))
        using (var holder = new FileStream(game.PathOf(AvatarPhotos.GalleryId + "-1"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            var clock = game.Get<Clock>();
            // Must be attached before the load starts, since the load's own frames move the clock
            // and release the file. At 50 ms a frame, one second takes about 20 frames and ten
            // seconds about 200.
            game.Get<FrameLoop>().FrameEndedEvent += () =>
            {
                clock.Advance(TimeSpan.FromMilliseconds(50));
                if (clock.RealTime.TotalSeconds > secondsHeld)
                    holder.Dispose();
            };
            ReplaceProgress(game, userUid: "1");
        }

        // Read in a fresh game, so the photo must also have been kept on disk, not just shown.
        Assert.Equal(Photo, AvatarSize(environment));
    }

    [Fact]
    public void The_chosen_interests_are_copied()
    {
        using var game = new ProgressGame();
        List<string> chosen = ["wine", "dogs"];

        game.Progress.SetInterests(chosen);
        // If the game kept the caller's list instead of a copy, this would empty the player's
        // interests too.
        chosen.Clear();

        Assert.Equal(["wine", "dogs"], game.Player.Interests);
    }

    /// <summary>Loads the cloud save of a player who wears a photo from the gallery.</summary>
    private static void ReplaceProgress(ProgressGame game, string userUid)
    {
        // The record says only that a gallery photo is worn, not whose; that follows from UserId
        // in the preferences.
        var record = new PlayerProgressData { Gender = Genders.Female, AvatarId = AvatarPhotos.GalleryId };
        Assert.True(game.Finish(game.Progress.ReplaceProgress(new() { m_playerProgressData = record, m_savePrefs = new() { UserId = userUid } }, roster: null)));
        game.Pause();
    }

    private static void WearPhoto(ProgressGame game, string id)
    {
        game.Progress.SetGender(Genders.Female, 1);
        using var surface = SKSurface.Create(new SKImageInfo(Photo.Width, Photo.Height));
        var picture = surface.Snapshot();
        game.Progress.SetAvatar(id, new Sprite(picture), picture);
    }

    private static SKSizeI? AvatarSize(GameEnvironment environment)
    {
        using var game = new ProgressGame(environment);
        // The avatar may not be there right after the start, so the game gets ten frames before
        // the size is read.
        for (var frame = 0; frame < 10; frame++)
            game.RunFrame();
        return game.Progress.PlayerAvatarSprite?.Area.Size;
    }
}
