/*
 * Paints a disc with one mark near its edge, turns and flattens it, and checks where the mark
 * lands, that the opposite point is plain and that the corner stays outside.
 */
namespace Kestrune.Tests.Widgets;

public sealed class TurningDiscTests
{
    private static readonly SKColor Mark = new(220, 20, 60);

    /// <summary>A mark at the top of the picture, seen from above and from the side.</summary>
    [Theory]
    [InlineData(200, 0, 100, 20)]
    [InlineData(200, 90, 180, 100)]
    [InlineData(200, 180, 100, 180)]
    [InlineData(200, 450, 180, 100)]
    [InlineData(68, 0, 100, 7)]
    [InlineData(68, 90, 180, 34)]
    [InlineData(68, -90, 20, 34)]
    public void What_is_painted_on_it_turns_with_it(float height, float turn, int x, int y)
    {
        using var stage = new TestStage();
        stage.Add(new TurningDisc { Sprite = MarkedDisc(), Width = 200, Height = height, Turn = turn });

        using var picture = stage.Window.TakePicture();
        // The mark sits 120 of 150 from the centre, so 80 of 100 at width 200: a turn of 90 goes
        // clockwise to x 100 + 80 = 180, and a height of 68 puts the top mark at 34 - 80 * 0.34 =
        // 6.8, about 7.
        Assert.Equal(Mark, picture.GetPixel(x, y));
        Assert.Equal(SKColors.Black, picture.GetPixel(200 - x, (int)height - y));
        Assert.Equal(SKColors.White, picture.GetPixel(2, 2));
    }

    private static Sprite MarkedDisc()
    {
        using var surface = SKSurface.Create(new SKImageInfo(300, 300, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var paint = new SKPaint { Color = SKColors.Black };
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawCircle(150, 150, 150, paint);
        paint.Color = Mark;
        surface.Canvas.DrawCircle(150, 30, 20, paint);
        return new(surface.Snapshot());
    }
}
