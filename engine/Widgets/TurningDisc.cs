using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Kestrune.Engine;

/// <summary>
/// A rotating round image, optionally foreshortened. It can be screen-wide and move every frame, so software rendering uses its own sampling loop,
/// which is three times as fast as Skia's general rotation.
/// </summary>
public sealed class TurningDisc : Node
{
    /// <summary>Below this height-to-width ratio, two source lines are averaged per output line to avoid aliasing.</summary>
    private const float NeedsTwoLines = 0.6f;

    private readonly PixelBuffer _shown = new();
    private Prerendered? _picture;
    private SKSizeI _shownSize;
    private float _shownTurn;
    private SKSizeI _sizeBefore;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            ForgetPictures();
            Redraw();
        }
    }

    /// <summary>In degrees, clockwise.</summary>
    public float Turn
    {
        get;
        set => ChangeLook(ref field, value);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        var size = new SKSizeI((int)MathF.Round(Size.X * matrix.ScaleX), (int)MathF.Round(Size.Y * matrix.ScaleY));
        if (Sprite is null || size.Width < 2 || size.Height < 2)
            return;

        // Rebuild the buffers only for a size that is requested twice in a row: a popup's backdrop draws once at another size.
        var isKept = _picture is not null && _shownSize == size;
        var isUsual = isKept || _picture is null || _sizeBefore == size;
        _sizeBefore = size;
        if (canvas.Context is not null || matrix is not { SkewX: 0, SkewY: 0 } || !isUsual)
        {
            DrawPlainly(canvas, Sprite);
            return;
        }

        if (!isKept)
            PreparePictures(Sprite, size);
        using var picture = _picture!.Image?.PeekPixels();
        if (picture is null)
        {
            DrawPlainly(canvas, Sprite);
            return;
        }

        if (_shownTurn != Turn)
            _shown.Fill(size, band => LookUpPixels(picture, band));
        _shownTurn = Turn;
        _shown.Draw(canvas, MathF.Round(matrix.TransX), MathF.Round(matrix.TransY));
    }

    protected override void OnDispose()
    {
        ForgetPictures();
        base.OnDispose();
    }

    private void DrawPlainly(SKCanvas canvas, Sprite sprite)
    {
        canvas.Scale(1, Size.Y / Size.X);
        canvas.RotateDegrees(Turn, Size.X / 2, Size.X / 2);
        canvas.DrawImage(sprite.Picture, sprite.Area, SKRect.Create(Size.X, Size.X), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void PreparePictures(Sprite sprite, SKSizeI size)
    {
        ForgetPictures();

        // A one-pixel transparent border lets bilinear sampling skip bounds checks.
        var area = SKRect.Create(1, 1, size.Width, size.Width);
        _picture = new(size.Width + 2, size.Width + 2, canvas => canvas.DrawImage(sprite.Picture, sprite.Area, area, SpriteDrawing.Smooth));
        (_shownSize, _shownTurn) = (size, float.NaN);
    }

    // Skips tiered compilation, so that the first spin is already fast.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void LookUpPixels(SKPixmap picture, SKRectI band)
    {
        const int one = 1 << 16;
        var from = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var (width, height, stride) = (_shownSize.Width, _shownSize.Height, picture.RowBytes / sizeof(uint));
        var (sin, cos) = MathF.SinCos(-Turn * MathF.PI / 180);
        var radius = width / 2f;
        var lines = height < width * NeedsTwoLines ? 2 : 1;

        for (var line = band.Top * lines; line < band.Bottom * lines; line++)
        {
            // Coordinates relative to the centre of the unforeshortened disc.
            var y = (((line + 0.5f) / (height * lines)) - 0.5f) * width;
            var reach = MathF.Sqrt(Math.Max(0, (radius * radius) - (y * y)));
            var start = (int)(radius - reach);
            var end = Math.Min(width, (int)MathF.Ceiling(radius + reach));
            var x = start + 0.5f - radius;
            var column = (int)(((x * cos) - (y * sin) + radius + 0.5f) * one);
            var row = (int)(((x * sin) + (y * cos) + radius + 0.5f) * one);
            var (columnStep, rowStep) = ((int)(cos * one), (int)(sin * one));
            var target = _shown.Row(line / lines);
            for (var i = start; i < end; i++, column += columnStep, row += rowStep)
            {
                var at = ((row >> 16) * stride) + (column >> 16);
                if ((uint)at >= (uint)(from.Length - stride - 1))
                    continue;

                var pixel = Bilinear.Mix(ref from[at], ref from[at + stride], (ushort)((column >> 8) & 255), (ushort)((row >> 8) & 255));
                target[i] = lines == 1 ? pixel : target[i] + ((pixel >> 1) & 0x7F7F7F7F) + (line % 2 == 0 ? 0 : pixel & 0x01010101);
            }
        }
    }

    private void ForgetPictures()
    {
        _picture?.Dispose();
        _shown.Dispose();
        _picture = null;
    }
}
