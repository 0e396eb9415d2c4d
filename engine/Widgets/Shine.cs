/*
 * Paints a slanted gradient band whose position depends on _progress, which a tween moves from 0
 * to 1. Play and PlayEvery start that tween through Run, Show stores each value and requests a
 * redraw, and Draw paints nothing at either end, so the band is invisible between sweeps.
 */
namespace Kestrune.Engine;

/// <summary>A highlight that sweeps across its parent. Add it as the last child of a box, with the same corners.</summary>
public class Shine : Node
{
    private const double RunSeconds = 0.7;
    private const float Lean = 0.35f;
    private const float Breadth = 36;

    private float _progress;
    private Tween? _run;

    public Shine()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Floating = true;
        TakesTaps = false;
    }

    public Corners Corners { get; init; }

    public SKColor Color { get; init; } = SKColors.White.WithAlpha(0x99);

    public Tween Play() => Run(0);

    /// <summary>Repeats the sweep until stopped.</summary>
    public void PlayEvery(double seconds) => Run(0).Then(() => Repeat(seconds));

    public void Stop()
    {
        _run?.Stop();
        Show(1);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_progress is <= 0 or >= 1)
            return;

        var lean = Size.Y * Lean;
        // Runs from just left of the box to its right edge: at 200 by 100, lean is 35 and left
        // goes from -71 to 200.
        var left = ((Size.X + Breadth + lean) * _progress) - Breadth - lean;
        using var outline = Corners.Of(SKRect.Create(Size.X, Size.Y));
        using var light = SKShader.CreateLinearGradient(new(0, 0), new(Breadth, 0), [Color.WithAlpha(0), Color, Color.WithAlpha(0)], null, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light, IsAntialias = true };
        canvas.ClipRoundRect(outline, antialias: true);
        // The skew shifts the band's top edge right by lean and keeps its bottom edge at left.
        canvas.Concat(new SKMatrix(1, -Lean, left + lean, 0, 1, 0, 0, 0, 1));
        canvas.DrawRect(0, 0, Breadth, Size.Y, paint);
    }

    /// <summary>
    /// The delay leaves out the sweep itself, so 3 seconds means waiting 2.3 and sweeping 0.7.
    /// </summary>
    private void Repeat(double seconds) => Run(seconds - RunSeconds).Then(() => Repeat(seconds));

    private Tween Run(double delay)
    {
        _run?.Stop();
        return _run = Tweener.Start(this, new Tween(RunSeconds, null, Show).Ease(Easing.InOutQuad).Delay(delay));
    }

    private void Show(float progress)
    {
        if (_progress == progress)
            return;

        _progress = progress;
        Redraw();
    }
}
