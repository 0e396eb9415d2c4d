namespace Kestrune;

/// <summary>Draws bitmaps that were rendered at the window's resolution.</summary>
internal static class FinishedPictures
{
    /// <summary>Copies the bitmap pixel for pixel, which is much faster than scaling, unless the canvas is transformed.</summary>
    /// <param name="left">In pixels, as is top.</param>
    public static void DrawFinished(this SKCanvas canvas, Prerendered picture, float left, float top, float pixelsPerUnit, SKPaint? paint = null)
    {
        var matrix = canvas.TotalMatrix;
        var fits = matrix is { SkewX: 0, SkewY: 0 } && Math.Abs(matrix.ScaleX - pixelsPerUnit) < 0.0001f && Math.Abs(matrix.ScaleY - pixelsPerUnit) < 0.0001f;
        canvas.Save();
        if (fits)
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY)));
        else
            canvas.Scale(1 / pixelsPerUnit);
        picture.Draw(canvas, MathF.Round(left), MathF.Round(top), fits ? SKFilterMode.Nearest : SKFilterMode.Linear, paint);
        canvas.Restore();
    }
}
