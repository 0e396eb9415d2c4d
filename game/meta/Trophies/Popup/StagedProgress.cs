namespace Kestrune.Views;

/// <summary>A progress bar with one segment for each of a trophy's stages, so that a completed stage looks complete.</summary>
internal sealed class StagedProgress(int stages) : RoseProgress
{
    private const float GapWidth = 3;

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        using var paint = new SKPaint { IsAntialias = true, Color = Colors.Paper };
        for (var stage = 1; stage < stages; stage++)
            canvas.DrawRect((Size.X * stage / stages) - GapWidth, 0, GapWidth, Size.Y, paint);
    }
}
