namespace Kestrune.Pixels;

/// <summary>Averages each pixel, in place, with those that follow it in a direction.</summary>
/// <param name="blurAmount">How many pixels are averaged. Less than 1 counts as 1.</param>
/// <param name="blurDirection">The step from one of them to the next, in pixels.</param>
public sealed class MotionBlurRGBA32Job(RGBA32[] results, int w, int h, int blurAmount, Vector2 blurDirection) : IJob
{
    private readonly RGBA32[] _copy = [.. results];

    public static void ApplyMotionBlur(RGBA32[] source, RGBA32[] target, int w, int h, int amount, Vector2 direction)
    {
        amount = Math.Max(1, amount);
        for (var index = 0; index < w * h; index++)
        {
            var (y, x) = Math.DivRem(index, w);
            var sum = Vector4.Zero;
            for (var step = 0; step < amount; step++)
            {
                var sourceX = Math.Clamp((int)((direction.X * step) + x), 0, w - 1);
                var sourceY = Math.Clamp((int)((direction.Y * step) + y), 0, h - 1);
                sum += source[(sourceY * w) + sourceX].Channels;
            }

            target[index] = RGBA32.Round(sum / amount);
        }
    }

    public void Execute() => ApplyMotionBlur(_copy, results, w, h, blurAmount, blurDirection);
}
