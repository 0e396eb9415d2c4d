/*
 * Checks two scene changes by what is drawn rather than by the state of the views. Each test
 * drives the game to the moment in question, and PixelRow saves a screenshot and returns the
 * colours of one row for comparison.
 */
using Kestrune.Tests.Story;
using Kestrune.Views;
using SkiaSharp;

namespace Kestrune.Tests.Dates;

/// <summary>What is on the screen while a date opens or a chat closes.</summary>
public sealed class SceneChangeLookTests
{
    [Fact]
    public void A_room_date_shows_its_place_during_the_opening_pause()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.BuyDate();
        game.Advance(0.5);

        // No line is spoken yet, which shows that the pause is still running. One black pixel in
        // the row fails the test.
        Assert.Null(game.Find<DateARView>().Line);
        Assert.DoesNotContain(SKColors.Black, PixelRow(game, 600));
    }

    [Fact]
    public void A_chat_fades_out_with_its_bottom_panel_still_filled()
    {
        using var player = new StoryPlayer("book_amelie");
        var game = player.Game;
        game.WaitUntil(() => player.View.InputView.Answers.Count > 0);
        game.Advance(1);
        var answerY = player.View.InputView.Children[0].CanvasRect.MidY;
        var before = PixelRow(game, answerY);

        // With time stopped, the fade stays at its first picture.
        game.Get<IClock>().TimeScale = 0;
        player.Leave();

        Assert.Equal(before, PixelRow(game, answerY));
    }

    private static SKColor[] PixelRow(GameDriver game, float y)
    {
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        game.TakePicture(file);
        using var picture = SKBitmap.Decode(file);
        File.Delete(file);
        // Stage units become pixels here: on a stage 667 high, y 600 in a picture 1334 high gives
        // row 1200.
        var row = (int)(y * picture.Height / game.Get<Stage>().Size.Y);
        return [.. Enumerable.Range(0, picture.Width).Select(x => picture.GetPixel(x, row))];
    }
}
