/*
 * Checks that a Skeleton poses, dresses and colours its slots as a small JSON description says, by
 * reading pixels and the position of a named point. Figure paints a three-colour sheet, has
 * SkeletonReader join it to the JSON and returns a figure 200 high; the tests put it on a stage
 * and read colours through Pixels. The frame in the JSON is 100 high, so a place in it appears on
 * the stage at twice its coordinates.
 */
namespace Kestrune.Tests.Widgets;

public sealed class SkeletonTests
{
    // A body (x 40 to 60, y 0 to 100) with an arm that hangs over it and turns about (50, 10). The sheet is red, blue and green.
    private const string Json = """
        {
          "frame": [0, 0, 100, 100],
          "pictures": [
            { "area": [2, 2, 6, 6], "place": [40, 0, 20, 100] },
            { "area": [12, 2, 6, 6], "place": [45, 10, 10, 80] },
            { "area": [22, 2, 6, 6], "place": [40, 0, 20, 100] }],
          "bones": [{ "name": "root", "parent": null, "pivot": [50, 100] }, { "name": "arm", "parent": "root", "pivot": [50, 10] }],
          "slots": [
            { "name": "body", "bone": "root", "attachment": "rest" },
            { "name": "arm", "bone": "arm", "attachment": "rest" },
            { "name": "tip", "bone": "arm", "attachment": "tip" }],
          "skins": {
            "default": { "arm": { "rest": { "picture": 1 } } },
            "day": { "body": { "rest": { "picture": 0 }, "blush": { "picture": 2 } }, "tip": { "tip": { "point": [50, 90] } } },
            "night": { "body": { "rest": { "picture": 2 } } }
          },
          "skin": "day",
          "animations": {
            "wave": { "track": 1, "seconds": 2, "bones": { "arm": { "rotate": [[0, 0], [0.5, -90], [1.5, -90], [2, 0]] } }, "slots": { "body": [[0.2, "blush"]] } },
            "aside": { "track": 0, "seconds": 1, "loop": true, "bones": { "root": { "x": [[0, 20]] } } }
          },
          "start": [],
          "triggers": { "Wave": ["wave"], "Aside": ["aside"] }
        }
        """;

    private static readonly SKColor[] Paints = [SKColors.Red, SKColors.Blue, SKColors.Lime];

    [Fact]
    public void A_trigger_plays_its_keys_once_on_top_of_a_loop_and_bones_carry_their_children()
    {
        using var stage = new TestStage();
        var figure = stage.Add(Figure());
        figure.SetTrigger("Aside");
        Assert.True(figure.SetTrigger("Wave"));
        Assert.False(figure.SetTrigger("Fly"));

        stage.Window.Advance(1);
        // The tip hangs 80 below the pivot (50, 10); turned by -90 it lies at (130, 10), the
        // root's shift of 20 makes that (150, 10), and the doubled size (300, 20).
        Assert.True(Vector2.Distance(new(300, 20), figure.PointPosition("tip")!.Value) < 0.01f);
        Assert.Equal([SKColors.Blue, SKColors.Lime], Pixels(stage, (280, 20), (140, 150)));

        // At 2.5 seconds the 2 seconds of wave are over, so the arm hangs again and the body is
        // red, while the looping shift of 20 goes on.
        stage.Window.Advance(1.5);
        Assert.Equal([SKColors.White, SKColors.Blue, SKColors.Red], Pixels(stage, (280, 20), (140, 150), (124, 150)));
    }

    [Fact]
    public void A_skin_replaces_pictures_and_points_and_falls_back_on_the_default()
    {
        using var stage = new TestStage();
        var figure = stage.Add(Figure());

        Assert.True(figure.SetSkin("night"));
        Assert.False(figure.SetSkin("noon"));
        Assert.Equal([SKColors.Lime, SKColors.Blue], Pixels(stage, (84, 100), (100, 100)));
        // The night skin has no tip, and neither has default; the point of the day skin must not
        // linger.
        Assert.Null(figure.PointPosition("tip"));
    }

    [Fact]
    public void A_look_replaces_the_pictures_that_it_has_and_leaves_the_others()
    {
        using var stage = new TestStage();
        var figure = stage.Add(Figure());

        figure.Look = "blush";
        Assert.Equal([SKColors.Lime, SKColors.Blue], Pixels(stage, (84, 100), (100, 100)));

        // No slot has a picture called plain, so the body returns to its rest picture.
        figure.Look = "plain";
        Assert.Equal([SKColors.Red, SKColors.Blue], Pixels(stage, (84, 100), (100, 100)));
    }

    [Fact]
    public void A_fill_colours_only_its_slots_and_a_fade_does_not_show_the_body_through_the_arm()
    {
        using var stage = new TestStage();
        var figure = stage.Add(Figure());

        figure.SetFill(["body", "tail"], SKColors.Yellow);
        Assert.Equal([SKColors.Yellow, SKColors.Blue, SKColors.White], Pixels(stage, (84, 100), (100, 100), (60, 100)));

        figure.Alpha = 0.5f;
        // Were the slots faded one by one, the blue channel of the white ground would fall to
        // about 128 with the half yellow body and reach about 191 with the half blue arm; fading
        // the finished figure keeps it at 255.
        Assert.Equal(255, Pixels(stage, (100, 100))[0].Blue);
    }

    /// <summary>
    /// A row whose first text were missing from Json would leave it whole, and the expected
    /// exception would not come.
    /// </summary>
    [Theory]
    [InlineData("\"parent\": \"root\"", "\"parent\": \"leg\"")]
    [InlineData("\"picture\": 1", "\"picture\": 7")]
    [InlineData("\"skin\": \"day\"", "\"skin\": \"noon\"")]
    [InlineData("\"rotate\"", "\"spin\"")]
    public void A_broken_file_is_refused(string sound, string broken) =>
        Assert.Throws<InvalidDataException>(() => Figure(Json.Replace(sound, broken, StringComparison.Ordinal)));

    private static SKColor[] Pixels(TestStage stage, params (int X, int Y)[] places)
    {
        using var picture = stage.Window.TakePicture();
        return [.. places.Select(place => picture.GetPixel(place.X, place.Y))];
    }

    private static Skeleton Figure(string json = Json)
    {
        using var surface = SKSurface.Create(new SKImageInfo(30, 10, SKColorType.Bgra8888, SKAlphaType.Premul));
        foreach (var (i, color) in Paints.Index())
        {
            using var paint = new SKPaint { Color = color };
            // Squares of 10 pixels; the areas in Json lie 2 pixels inside them, so no picture
            // touches its neighbour's colour.
            surface.Canvas.DrawRect(i * 10, 0, 10, 10, paint);
        }

        return new(SkeletonReader.Read(json, surface.Snapshot())) { Height = 200 };
    }
}
