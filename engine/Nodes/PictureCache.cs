namespace Kestrune.Engine;

/// <summary>A subtree rendered into a bitmap at the window's resolution.</summary>
internal sealed class PictureCache : IDisposable
{
    private const int MaxPixels = 4096 * 4096;

    private Prerendered? _image;
    private SKPointI _offset;
    private float _pixelsPerUnit;
    private bool _painted;
    private bool _changed;

    public void Forget()
    {
        _changed = _painted;
        _image?.Dispose();
        _image = null;
    }

    public void Dispose() => Forget();

    /// <summary>Returns false if the caller must draw the subtree directly this time.</summary>
    public bool Paint(Node node, SKCanvas canvas, float alpha)
    {
        var pixelsPerUnit = node.Stage?.PixelsPerUnit ?? 1;
        _painted = true;
        if (_image is null || _pixelsPerUnit != pixelsPerUnit)
        {
            // Content that changes every frame is cheaper to draw directly. Cache it once it has been unchanged for a frame.
            var changing = _changed;
            _changed = false;
            if (changing || !Create(node, pixelsPerUnit))
                return false;
        }

        using var paint = new SKPaint { Color = SKColors.White.Fade(alpha) };
        var matrix = canvas.TotalMatrix;
        var straight = matrix is { SkewX: 0, SkewY: 0 }
            && Math.Abs(matrix.ScaleX - pixelsPerUnit) < 0.0001f
            && Math.Abs(matrix.ScaleY - pixelsPerUnit) < 0.0001f;

        if (straight)
        {
            if (_image!.IsOpaque && alpha >= 1)
                paint.BlendMode = SKBlendMode.Src;

            // Snapped to whole pixels, the bitmap is a plain copy: sharp and much faster than resampling.
            canvas.SetMatrix(SKMatrix.CreateTranslation(
                MathF.Round(matrix.TransX) + _offset.X,
                MathF.Round(matrix.TransY) + _offset.Y));
            _image.Draw(canvas, 0, 0, SKFilterMode.Nearest, paint);
        }
        else
        {
            canvas.Scale(1 / pixelsPerUnit);
            _image!.Draw(canvas, _offset.X, _offset.Y, SKFilterMode.Linear, paint);
        }

        return true;
    }

    private bool Create(Node node, float pixelsPerUnit)
    {
        var bounds = node.Bounds;
        var area = new SKRectI(
            (int)MathF.Floor(bounds.Left * pixelsPerUnit),
            (int)MathF.Floor(bounds.Top * pixelsPerUnit),
            (int)MathF.Ceiling(bounds.Right * pixelsPerUnit),
            (int)MathF.Ceiling(bounds.Bottom * pixelsPerUnit));
        if (area.Width <= 0 || area.Height <= 0 || (long)area.Width * area.Height > MaxPixels)
            return false;

        _image?.Dispose();
        _image = new(area.Width, area.Height, canvas =>
        {
            canvas.Translate(-area.Left, -area.Top);
            canvas.Scale(pixelsPerUnit);
            node.PaintBranch(canvas);
        }, node.Stage);
        _offset = new(area.Left, area.Top);
        _pixelsPerUnit = pixelsPerUnit;
        return true;
    }
}
