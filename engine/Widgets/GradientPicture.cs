/*
 * Fills a rounded rectangle with a gradient, copying from a bitmap if the canvas is unskewed and
 * scaled by exactly pixelsPerUnit, and otherwise running the shader directly. FindPixels holds one
 * bitmap and replaces it when the rounded pixel size changes. Corners and inset shape only the
 * outline of each draw, so changing them keeps the bitmap valid.
 */
namespace Kestrune.Engine;

/// <summary>A gradient cached as a bitmap. Evaluating it takes twenty times as long as copying, so an unscaled box renders it once.</summary>
internal sealed class GradientPicture(Gradient gradient) : IDisposable
{
    private Prerendered? _picture;

    public void Draw(SKCanvas canvas, Vector2 size, Corners corners, float pixelsPerUnit, float inset)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var matrix = canvas.TotalMatrix;
        if (matrix is not { SkewX: 0, SkewY: 0 } || matrix.ScaleX != pixelsPerUnit || matrix.ScaleY != pixelsPerUnit
            || FindPixels(size * pixelsPerUnit) is not { } pixels)
        {
            using var shader = gradient.CreateShader(size);
            using var outline = Outline(size, corners, inset);
            paint.Shader = shader;
            paint.IsDither = true;
            canvas.DrawRoundRect(outline, paint);
            return;
        }

        canvas.Save();
        // Dropping the scale maps one bitmap pixel to one canvas pixel, so the outline must be
        // given in pixels too: at 2 pixels per unit, an inset of 1 becomes 2.
        canvas.SetMatrix(SKMatrix.CreateTranslation(matrix.TransX, matrix.TransY));
        using (var outline = Outline(size * pixelsPerUnit, corners.Scale(pixelsPerUnit), inset * pixelsPerUnit))
        using (var shader = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Nearest)))
        {
            paint.Shader = shader;
            canvas.DrawRoundRect(outline, paint);
        }

        canvas.Restore();
    }

    public void Dispose() => _picture?.Dispose();

    private static SKRoundRect Outline(Vector2 size, Corners corners, float inset) =>
        corners.Grow(-inset).Of(new(inset, inset, size.X - inset, size.Y - inset));

    /// <summary>Null if there is no bitmap, or none yet.</summary>
    private SKImage? FindPixels(Vector2 size)
    {
        // Rounds up so that the bitmap covers a fractional edge: 100.4 pixels need 101.
        var wanted = new SKSizeI((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        if (_picture is not null && _picture.Width == wanted.Width && _picture.Height == wanted.Height)
            return _picture.Image;
        // This exit leaves an older bitmap in place, ready if its size returns.
        if (!Prerendered.IsWorthwhile(wanted))
            return null;

        _picture?.Dispose();
        _picture = new(wanted.Width, wanted.Height, canvas =>
        {
            using var shader = gradient.CreateShader(size);
            using var paint = new SKPaint { Shader = shader, IsDither = true, BlendMode = SKBlendMode.Src };
            canvas.DrawPaint(paint);
        }, isOpaque: gradient.IsOpaque);
        return _picture.Image;
    }
}
