namespace Kestrune.Engine;

/// <summary>A subtree rendered into a bitmap at the window's resolution.</summary>
internal sealed class PictureCache : IDisposable
{
    private const int MaxPixels = 4096 * 4096;

    private Prerendered? _image;

    /// <summary>A darker copy of the image: drawing through a colour filter takes six times as long.</summary>
    private (Prerendered Image, float Brightness)? _darker;
    private SKPointI _offset;
    private float _pixelsPerUnit;
    private bool _painted;
    private bool _changed;

    public void Forget()
    {
        _changed = _painted;
        DropImages();
    }

    public void Dispose() => Forget();

    /// <summary>Returns false if the caller must draw the subtree directly this time.</summary>
    public bool Paint(Node node, SKCanvas canvas)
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

        var image = node.Brightness < 1 ? Darken(_image!, node) : _image!;
        using var paint = Node.CreateGroupPaint(node.Alpha, brightness: 1);
        var matrix = canvas.TotalMatrix;
        var straight = matrix is { SkewX: 0, SkewY: 0 }
            && Math.Abs(matrix.ScaleX - pixelsPerUnit) < 0.0001f
            && Math.Abs(matrix.ScaleY - pixelsPerUnit) < 0.0001f;

        if (straight)
        {
            if (image.IsOpaque && node.Alpha >= 1)
                paint.BlendMode = SKBlendMode.Src;

            // Snapped to whole pixels, the bitmap is a plain copy: sharp and much faster than resampling.
            canvas.SetMatrix(SKMatrix.CreateTranslation(
                MathF.Round(matrix.TransX) + _offset.X,
                MathF.Round(matrix.TransY) + _offset.Y));
            image.Draw(canvas, 0, 0, SKFilterMode.Nearest, paint);
        }
        else
        {
            canvas.Scale(1 / pixelsPerUnit);
            image.Draw(canvas, _offset.X, _offset.Y, SKFilterMode.Linear, paint);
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

        DropImages();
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

    private Prerendered Darken(Prerendered image, Node node)
    {
        if (_darker?.Brightness == node.Brightness)
            return _darker.Value.Image;

        _darker?.Image.Dispose();
        using var paint = Node.CreateGroupPaint(alpha: 1, node.Brightness);
        var darker = new Prerendered(image.Width, image.Height, canvas => image.Draw(canvas, 0, 0, SKFilterMode.Nearest, paint), node.Stage);
        _darker = (darker, node.Brightness);
        return darker;
    }

    private void DropImages()
    {
        _image?.Dispose();
        _darker?.Image.Dispose();
        (_image, _darker) = (null, null);
    }
}
