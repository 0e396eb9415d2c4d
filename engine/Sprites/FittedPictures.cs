using System.Runtime.CompilerServices;

namespace Kestrune.Engine;

/// <summary>
/// A cache of pre-scaled images. Scaling costs ten times as much as copying, so an image that is drawn repeatedly at one size is scaled once. The
/// copies live as long as the source image.
/// </summary>
public static class FittedPictures
{
    private const int MostCopies = 6;
    private const int MostPixels = 4_000_000;

    /// <summary>Includes most pictures in a window of the usual size, which shows them at 0.48.</summary>
    private const float LeastLinearScale = 0.45f;

    private static readonly SKSamplingOptions Copying = new(SKFilterMode.Nearest);
    private static readonly ConditionalWeakTable<SKImage, Copies> Known = new();

    /// <param name="cut">True if the canvas is clipped to the target, in which case the copy must cover all its edge pixels.</param>
    public static void DrawFitted(this SKCanvas canvas, SKImage image, SKRect source, SKRect target, SKPaint? paint = null, bool cut = false)
    {
        var matrix = canvas.TotalMatrix;
        var place = matrix.MapRect(target);
        var size = cut
            ? new SKSizeI((int)MathF.Ceiling(place.Width) + 1, (int)MathF.Ceiling(place.Height) + 1)
            : new SKSizeI((int)MathF.Round(place.Width), (int)MathF.Round(place.Height));

        var upright = matrix is { SkewX: 0, SkewY: 0, ScaleY: > 0 } && matrix.ScaleX != 0;
        if (!upright || size.Width < 1 || size.Height < 1 || image.IsLazyGenerated || canvas.Context is not null || Find(image, source, size, matrix.ScaleX < 0) is not { } copy)
        {
            canvas.DrawImage(image, source, target, SamplingFor(source, size), paint);
            return;
        }

        canvas.Save();
        canvas.SetMatrix(SKMatrix.Identity);
        if (cut)
            canvas.DrawImage(copy, MathF.Floor(place.Left), MathF.Floor(place.Top), Copying, paint);
        else
            canvas.DrawImage(copy, MathF.Round(place.Left), MathF.Round(place.Top), Copying, paint);
        canvas.Restore();
    }

    private static SKImage? Find(SKImage image, SKRect source, SKSizeI size, bool mirrored)
    {
        if (!mirrored && source == SKRect.Create(size.Width, size.Height) && size == image.Info.Size)
            return image;

        var copies = Known.GetValue(image, static _ => new());
        lock (copies)
            return copies.Find(image, new(source, size, mirrored));
    }

    /// <summary>Down to about half size, linear filtering keeps fine lines; mipmaps would take seven times as long.</summary>
    private static SKSamplingOptions SamplingFor(SKRect source, SKSizeI size) =>
        size.Width >= source.Width * LeastLinearScale && size.Height >= source.Height * LeastLinearScale ? new(SKFilterMode.Linear) : SpriteDrawing.Smooth;

    private readonly record struct Shape(SKRect Source, SKSizeI Size, bool Mirrored);

    private sealed class Copies
    {
        private readonly List<(Shape Shape, Prerendered Copy)> _kept = [];
        private Shape _lastAsked;

        public SKImage? Find(SKImage image, Shape shape)
        {
            for (var i = _kept.Count - 1; i >= 0; i--)
            {
                if (_kept[i].Shape == shape)
                    return _kept[i].Copy.Image;
            }

            // Only cache a size that is requested twice in a row: a scaling animation has a new size every frame.
            var again = _lastAsked == shape;
            _lastAsked = shape;
            if (!again || (long)shape.Size.Width * shape.Size.Height > MostPixels || !Prerendered.IsWorthwhile(shape.Size))
                return null;

            // Leave the oldest copy to the garbage collector: a recorded picture may still reference it.
            if (_kept.Count == MostCopies)
                _kept.RemoveAt(0);
            var copy = Create(image, shape);
            _kept.Add((shape, copy));
            return copy.Image;
        }

        private static Prerendered Create(SKImage image, Shape shape) => new(shape.Size.Width, shape.Size.Height, canvas =>
        {
            if (shape.Mirrored)
                canvas.Scale(-1, 1, shape.Size.Width / 2f, 0);
            canvas.DrawImage(image, shape.Source, SKRect.Create(shape.Size), SamplingFor(shape.Source, shape.Size));
        }, isOpaque: image.AlphaType == SKAlphaType.Opaque);
    }
}
