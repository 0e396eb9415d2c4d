namespace Kestrune.Pixels;

/// <summary>A box blur in place, with the radius r.</summary>
public sealed class BoxBlurRGBA32Job(RGBA32[] results, int w, int h, int r) : IJob
{
    private readonly RGBA32[] _copy = [.. results];

    public void Execute()
    {
        BoxBlurHorizontal(results, _copy);
        BoxBlurTotal(_copy, results);
    }

    public void BoxBlurHorizontal(RGBA32[] source, RGBA32[] target) => BoxPasses.Horizontal(source, target, w, h, r);

    public void BoxBlurTotal(RGBA32[] source, RGBA32[] target) => BoxPasses.Vertical(source, target, w, h, r);

    /// <summary>Averages each pixel with the r pixels to its right.</summary>
    public void MotionBlurHorizontal(RGBA32[] source, RGBA32[] target) =>
        MotionBlurRGBA32Job.ApplyMotionBlur(source, target, w, h, r + 1, Vector2.UnitX);
}
