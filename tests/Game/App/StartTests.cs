/*
 * Lets a freshly started game run for three seconds and expects no errors.
 */
using Kestrune.Testing;
using Xunit;

namespace Kestrune.Tests.App;

public sealed class StartTests
{
    [Fact]
    public void The_game_starts_without_errors()
    {
        using var game = GameDriver.Start();

        game.Advance(seconds: 3);

        Assert.Empty(game.Errors);
    }
}
