using SkiaSharp;

namespace Kestrune.Tests.Progress;

public sealed class IdentityTests
{
    [Fact]
    public void The_players_own_picture_comes_back_and_a_damaged_one_is_replaced()
    {
        var environment = TestContent.Environment();
        using (var game = new ProgressGame(environment))
        {
            game.Progress.SetGender(Genders.Female, 1);
            using var surface = SKSurface.Create(new SKImageInfo(17, 23));
            var picture = surface.Snapshot();
            game.Progress.SetAvatar("my-picture", new Sprite(picture), picture);
            game.RunFrame();
        }

        Assert.Equal(new(17, 23), AvatarSize(environment));

        File.WriteAllBytes(Path.Combine(environment.DataFolder, "my-picture"), [1, 2, 3]);
        var replacement = AvatarSize(environment);
        Assert.NotNull(replacement);
        Assert.NotEqual(new(17, 23), replacement.Value);
    }

    [Fact]
    public void The_avatar_of_a_loaded_save_is_announced()
    {
        using var game = new ProgressGame();
        var announced = new List<Sprite?>();
        game.Progress.UpdateAvatarEvent += announced.Add;

        Assert.True(game.Finish(game.Progress.ReplaceProgress(new() { m_playerProgressData = new() { AvatarId = "avatar_5" } }, roster: null)));

        Assert.NotNull(game.Progress.PlayerAvatarSprite);
        Assert.Equal([game.Progress.PlayerAvatarSprite], announced);
    }

    [Fact]
    public void The_chosen_interests_are_copied()
    {
        using var game = new ProgressGame();
        List<string> chosen = ["wine", "dogs"];

        game.Progress.SetInterests(chosen);
        chosen.Clear();

        Assert.Equal(["wine", "dogs"], game.Player.Interests);
    }

    private static SKSizeI? AvatarSize(GameEnvironment environment)
    {
        using var game = new ProgressGame(environment);
        for (var frame = 0; frame < 10; frame++)
            game.RunFrame();
        return game.Progress.PlayerAvatarSprite?.Area.Size;
    }
}
