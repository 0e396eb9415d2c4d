/*
 * Rubs a horizontal stroke out of a blue layer, repeats it backwards, and checks that the erased
 * share and the pixels follow the area, not the number of strokes.
 */
namespace Kestrune.Tests;

public sealed class ScratchLayerTests : IDisposable
{
    private readonly TestStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void An_area_that_is_scratched_twice_counts_once()
    {
        var layer = _stage.Add(new ScratchLayer { Width = 240, Height = 240, Brush = 30, Color = SKColors.Blue });
        using (var whole = _stage.Window.TakePicture())
            Assert.Equal(SKColors.Blue, whole.GetPixel(120, 30));

        _stage.Drag(new(0, 30), new(240, 30));
        // The stroke at y 30 clears y 0 to 60, so Brush acts as a radius: 60 / 240 = 0.25.
        Assert.Equal(0.25f, layer.Erased, 0.03f);
        _stage.Drag(new(240, 30), new(0, 30));
        Assert.Equal(0.25f, layer.Erased, 0.03f);
        using (var rubbed = _stage.Window.TakePicture())
            Assert.Equal((SKColors.White, SKColors.Blue), (rubbed.GetPixel(120, 30), rubbed.GetPixel(120, 90)));

        layer.Enabled = false;
        _stage.Drag(new(0, 150), new(240, 150));
        Assert.Equal(0.25f, layer.Erased, 0.03f);

        layer.Reset();
        Assert.Equal(0, layer.Erased);
    }
}
