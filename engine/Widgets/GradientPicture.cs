namespace Kestrune.Engine;

/// <summary>A gradient cached as a bitmap. Evaluating it takes twenty times as long as copying, so an unscaled box renders it once.</summary>
internal sealed class GradientPicture(Gradient gradient) : IDisposable
{
    private SKShader? _pixels;
    private SKSizeI _size;

    public void Draw(SKCanvas canvas, Vector2 size, Corners corners, float pixelsPerUnit, float inset)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var matrix = canvas.TotalMatrix;
        if (matrix is not { SkewX: 0, SkewY: 0 } || matrix.ScaleX != pixelsPerUnit || matrix.ScaleY != pixelsPerUnit)
        {
            using var shader = gradient.CreateShader(size);
            using var outline = Outline(size, corners, inset);
            paint.Shader = shader;
            paint.IsDither = true;
            canvas.DrawRoundRect(outline, paint);
            return;
        }

        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateTranslation(matrix.TransX, matrix.TransY));
        using (var outline = Outline(size * pixelsPerUnit, corners.Scale(pixelsPerUnit), inset * pixelsPerUnit))
        {
            paint.Shader = FindPixels(size * pixelsPerUnit);
            canvas.DrawRoundRect(outline, paint);
        }

        canvas.Restore();
    }

    public void Dispose() => _pixels?.Dispose();

    private static SKRoundRect Outline(Vector2 size, Corners corners, float inset) =>
        corners.Grow(-inset).Of(new(inset, inset, size.X - inset, size.Y - inset));

    private SKShader FindPixels(Vector2 size)
    {
        var wanted = new SKSizeI((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        if (_pixels is not null && _size == wanted)
            return _pixels;

        _pixels?.Dispose();
        _size = wanted;
        using var surface = SKSurface.Create(new SKImageInfo(wanted.Width, wanted.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var shader = gradient.CreateShader(size);
        using var paint = new SKPaint { Shader = shader, IsDither = true, BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawPaint(paint);
        using var image = surface.Snapshot();
        return _pixels = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Nearest));
    }
}
