using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Kestrune.Engine;

/// <param name="Transform">From the rest pose to the node's units.</param>
/// <param name="Fill">Painted over the picture, as strongly as its alpha says.</param>
internal readonly record struct PlacedPart(PictureAttachment Picture, Matrix3x2 Transform, SKColor Fill);

/// <summary>
/// Draws a figure's parts as one picture. A figure can fill the screen and moves every frame, so software rendering uses its own sampling loop:
/// it works from front to back and skips hidden and empty pixels, which is several times faster than rotating each part with Skia.
/// </summary>
internal sealed class SkeletonPainter(SkeletonSheet sheet) : IDisposable
{
    private const int One = 1 << 16;
    private const uint Opaque = 0xFF000000;

    private readonly PixelBuffer _figure = new();
    private (PlacedPart[] Parts, Matrix3x2 ToPixels, SKRectI Area) _painted = ([], default, default);

    /// <param name="parts">From back to front.</param>
    /// <param name="paint">Its alpha fades the whole figure.</param>
    public void Draw(SKCanvas canvas, PlacedPart[] parts, SKRect bounds, SKPaint paint)
    {
        var matrix = canvas.TotalMatrix;
        var toPixels = new Matrix3x2(matrix.ScaleX, matrix.SkewY, matrix.SkewX, matrix.ScaleY, matrix.TransX, matrix.TransY);
        if (canvas.Context is not null || matrix is not { Persp0: 0, Persp1: 0, Persp2: 1 })
        {
            DrawWithSkia(canvas, parts, toPixels, bounds, paint);
            return;
        }

        var area = SKRectI.Intersect(SKRectI.Ceiling(toPixels.Map(bounds), outwards: true), canvas.DeviceClipBounds);
        if (area.Width <= 0 || area.Height <= 0)
            return;

        // One pose can be drawn twice: on the screen and for a popup's backdrop.
        if (_painted.ToPixels != toPixels || !_painted.Area.Contains(area) || !_painted.Parts.SequenceEqual(parts))
            Paint(parts, toPixels, area);
        _figure.Draw(canvas, _painted.Area.Left, _painted.Area.Top, paint);
    }

    public void Dispose() => _figure.Dispose();

    private void Paint(PlacedPart[] parts, Matrix3x2 toPixels, SKRectI area)
    {
        var toFigure = toPixels * Matrix3x2.CreateTranslation(-area.Left, -area.Top);
        var sources = Array.ConvertAll(parts, part => sheet.Find(part.Picture, part.Transform * toFigure));
        _figure.Fill(area.Size, band =>
        {
            for (var i = parts.Length - 1; i >= 0; i--)
                DrawBehind(band, parts[i], sources[i].Picture, sources[i].Area, parts[i].Transform * toFigure);
        });
        _painted = (parts, toPixels, area);
    }

    private void DrawWithSkia(SKCanvas canvas, PlacedPart[] parts, Matrix3x2 toPixels, SKRect bounds, SKPaint fade)
    {
        var depth = fade.Color.Alpha < 255 ? canvas.SaveLayer(bounds, fade) : canvas.Save();
        using var paint = new SKPaint();
        foreach (var part in parts)
        {
            var (picture, area) = sheet.Find(part.Picture, part.Transform * toPixels);
            using var fill = part.Fill.Alpha > 0 ? SKColorFilter.CreateBlendMode(part.Fill, SKBlendMode.SrcATop) : null;
            paint.ColorFilter = fill;
            canvas.Save();
            canvas.Concat(part.Transform.ToSkia());
            canvas.DrawImage(picture, area, part.Picture.Place, new SKSamplingOptions(SKFilterMode.Linear), paint);
            canvas.Restore();
        }

        canvas.RestoreToCount(depth);
    }

    private void DrawBehind(SKRectI band, PlacedPart part, SKImage picture, SKRect area, Matrix3x2 toPixels)
    {
        var place = part.Picture.Place;
        var covered = SKRectI.Intersect(SKRectI.Ceiling(toPixels.Map(place), outwards: true), band);
        if (covered.Height <= 0 || !Matrix3x2.Invert(toPixels, out var toRestPose))
            return;

        // Sampling positions count from the centres of pixels.
        var toSheet = Matrix3x2.CreateTranslation(0.5f, 0.5f) * toRestPose * Matrix3x2.CreateTranslation(-place.Left, -place.Top)
            * Matrix3x2.CreateScale(area.Width / place.Width, area.Height / place.Height) * Matrix3x2.CreateTranslation(area.Left - 0.5f, area.Top - 0.5f);

        using var pixels = picture.PeekPixels();
        var from = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var (stride, step) = (pixels.RowBytes / 4, new Vector2(toSheet.M11, toSheet.M12));
        for (var y = covered.Top; y < covered.Bottom; y++)
        {
            var origin = Vector2.Transform(new(0, y), toSheet);
            var (start, end) = Narrow((covered.Left, covered.Right), origin.X, step.X, area.Left - 0.5f, area.Right - 0.5f);
            (start, end) = Narrow((start, end), origin.Y, step.Y, area.Top - 0.5f, area.Bottom - 0.5f);
            if (start < end)
                DrawLine(_figure.Row(y)[start..end], from, stride, origin + (step * start), step, part.Fill);
        }
    }

    /// <summary>The columns of a line for which origin + column × step lies between low and high.</summary>
    private static (int Start, int End) Narrow((int Start, int End) columns, float origin, float step, float low, float high)
    {
        if (Math.Abs(step) < 0.00001f)
            return origin >= low && origin <= high ? columns : (0, 0);

        var (a, b) = ((low - origin) / step, (high - origin) / step);
        return ((int)MathF.Ceiling(Math.Max(columns.Start, Math.Min(a, b))), (int)MathF.Ceiling(Math.Min(columns.End, Math.Max(a, b))));
    }

    // Skips tiered compilation, so that the first frames are already fast.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void DrawLine(Span<uint> line, Span<uint> sheet, int stride, Vector2 start, Vector2 step, SKColor fill)
    {
        var (column, row, columnStep, rowStep) = ((int)(start.X * One), (int)(start.Y * One), (int)(step.X * One), (int)(step.Y * One));
        var (fillColor, fillShare) = ((uint)fill | Opaque, (uint)fill.Alpha);
        for (var i = 0; i < line.Length; i++, column += columnStep, row += rowStep)
        {
            var (front, at) = (line[i], ((row >> 16) * stride) + (column >> 16));
            if (front >= Opaque || (uint)at >= (uint)(sheet.Length - stride - 1))
                continue;

            ref var upper = ref sheet[at];
            ref var lower = ref sheet[at + stride];
            if ((Unsafe.As<uint, ulong>(ref upper) | Unsafe.As<uint, ulong>(ref lower)) == 0)
                continue;

            var pixel = Bilinear.Mix(ref upper, ref lower, (ushort)((column >> 8) & 255), (ushort)((row >> 8) & 255));
            if (fillShare > 0)
                pixel = (Times(pixel, 255 - fillShare) + Times(Times(fillColor, pixel >> 24), fillShare)) & ~Opaque | (pixel & Opaque);
            line[i] = front == 0 ? pixel : front + Times(pixel, 255 - (front >> 24));
        }
    }

    /// <summary>Multiplies all four channels by share ÷ 255, rounded.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint Times(uint pixel, uint share)
    {
        const ulong lanes = 0x00FF00FF00FF00FF;
        var wide = (((pixel | ((ulong)pixel << 24)) & lanes) * share) + 0x0080008000800080;
        wide = ((wide + ((wide >> 8) & lanes)) >> 8) & lanes;
        return (uint)(wide | (wide >> 24));
    }
}
