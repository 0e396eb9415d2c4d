/*
 * Drags from a fixed point and compares the direction events that were raised with the expected
 * one. Each event appends its word to one text, so a wrong or a second event fails the comparison.
 */
using Kestrune.Views;

namespace Kestrune.Tests.App;

public sealed class SwipeTests
{
    /// <summary>
    /// The larger part decides: 80 across and -60 along is "right". A drag of 50 is too short, and
    /// 80 by 80 has no larger part.
    /// </summary>
    [Theory]
    [InlineData(0, -80, "up")]
    [InlineData(0, 80, "down")]
    [InlineData(80, -60, "right")]
    [InlineData(-80, 60, "left")]
    [InlineData(0, 50, "")]
    [InlineData(80, 80, "")]
    public void A_swipe_has_one_clear_direction(float across, float along, string expected)
    {
        using var game = GameDriver.Start();
        var swipes = game.Get<SwipeChecker>();
        var seen = "";
        swipes.SwipeUpEvent += () => seen += "up";
        swipes.SwipeDownEvent += () => seen += "down";
        swipes.SwipeLeftEvent += () => seen += "left";
        swipes.SwipeRightEvent += () => seen += "right";

        game.Drag(180, 300, 180 + across, 300 + along, seconds: 0.2);
        Assert.Equal(expected, seen);

        // Without tracking the same drag adds nothing, so the text stays as it was.
        swipes.IsTracking = false;
        game.Drag(180, 300, 180 + across, 300 + along, seconds: 0.2);
        Assert.Equal(expected, seen);
    }
}
