namespace Kestrune.Engine;

/// <summary>A subtree rendered into a bitmap at the window's resolution.</summary>
internal sealed class PictureCache : IDisposable
{
    private const int MaxPixels = 4096 * 4096;

    private SKImage? _image;
    private SKPointI _offset;
    private float _pixelsPerUnit;
    private bool _painted;
    private bool _changed;
    private bool _opaque;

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

        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(alpha * 255)) };
        var matrix = canvas.TotalMatrix;
        var straight = matrix is { SkewX: 0, SkewY: 0 }
            && Math.Abs(matrix.ScaleX - pixelsPerUnit) < 0.0001f
            && Math.Abs(matrix.ScaleY - pixelsPerUnit) < 0.0001f;

        if (straight)
        {
            if (_opaque && alpha >= 1)
                paint.BlendMode = SKBlendMode.Src;

            // Snapped to whole pixels, the bitmap is a plain copy: sharp and much faster than resampling.
            canvas.SetMatrix(SKMatrix.CreateTranslation(
                MathF.Round(matrix.TransX) + _offset.X,
                MathF.Round(matrix.TransY) + _offset.Y));
            canvas.DrawImage(_image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        }
        else
        {
            canvas.Scale(1 / pixelsPerUnit);
            canvas.DrawImage(_image, _offset.X, _offset.Y, new SKSamplingOptions(SKFilterMode.Linear), paint);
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

        using var surface = node.Stage?.CreateSurface(area.Width, area.Height);
        if (surface is null)
            return false;

        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Translate(-area.Left, -area.Top);
        surface.Canvas.Scale(pixelsPerUnit);
        node.PaintBranch(surface.Canvas);
        _image = surface.Snapshot();
        using var pixels = _image.PeekPixels();
        _opaque = pixels?.ComputeIsOpaque() ?? false;
        _offset = new(area.Left, area.Top);
        _pixelsPerUnit = pixelsPerUnit;
        return true;
    }
}
