namespace Kestrune.Engine;

/// <summary>Memory for a node that computes its own pixels in every frame. It is reused, because the first write to fresh memory is slow.</summary>
internal sealed unsafe class PixelBuffer : IDisposable
{
    /// <summary>The size of a moving figure varies from frame to frame. Rows that are never written take no memory.</summary>
    private const float Spare = 1.25f;

    private SKSurface? _surface;
    private SKSizeI _capacity;
    private SKSizeI _size;
    private uint* _pixels;
    private int _stride;

    /// <summary>Calls <paramref name="fill"/> on several threads, for bands that have been cleared.</summary>
    public void Fill(SKSizeI size, Action<SKRectI> fill)
    {
        if (_surface is null || size.Width > _capacity.Width || size.Height > _capacity.Height)
        {
            _surface?.Dispose();
            _capacity = new(Math.Max((int)(size.Width * Spare), _capacity.Width), Math.Max((int)(size.Height * Spare), _capacity.Height));
            _surface = SKSurface.Create(new SKImageInfo(_capacity.Width, _capacity.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        }

        // If a recording still references the previous content, this leaves it the old memory and allocates a new buffer.
        _surface.Canvas.Discard();
        using var pixels = _surface.PeekPixels();
        _pixels = (uint*)pixels.GetPixels();
        (_size, _stride) = (size, pixels.RowBytes / sizeof(uint));
        Bands.Run(SKRectI.Create(size), band =>
        {
            for (var y = band.Top; y < band.Bottom; y++)
                Row(y).Clear();
            fill(band);
        });
    }

    /// <summary>Premultiplied BGRA. Only valid during <see cref="Fill"/>.</summary>
    public Span<uint> Row(int y)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)y, (uint)_size.Height);
        return new(_pixels + (y * _stride), _size.Width);
    }

    /// <summary>Copies what was filled last to this pixel of the canvas, whatever its transform.</summary>
    public void Draw(SKCanvas canvas, float left, float top, SKPaint? paint = null)
    {
        using var image = _surface!.Snapshot();
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateTranslation(left, top));
        canvas.ClipRect(SKRect.Create(_size));
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        canvas.Restore();
    }

    /// <summary>Frees the memory. The buffer can be filled again.</summary>
    public void Dispose()
    {
        _surface?.Dispose();
        (_surface, _capacity, _size) = (null, default, default);
    }
}
