using System.Runtime.InteropServices;

namespace Kestrune.Views;

/// <summary>A face on an otherwise empty picture of the body's size. Only the face's own rectangle is drawn, which makes a change of mood much cheaper.</summary>
internal sealed class FaceLayer : Image
{
    /// <summary>In the picture's pixels.</summary>
    private const int FilterReach = 3;

    private Sprite? _measured;
    private SKRect _face;

    public FaceLayer()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Fit = Fit.Contain;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (!ReferenceEquals(_measured, Sprite))
            (_measured, _face) = (Sprite, Sprite is null ? SKRect.Empty : FindFace(Sprite.Picture));
        if (Sprite is null)
            return;

        var scale = Math.Min(Size.X / Sprite.Size.X, Size.Y / Sprite.Size.Y);
        var origin = (Size - (Sprite.Size * scale)) / 2;
        canvas.Save();
        canvas.ClipRect(SKMatrix.CreateScaleTranslation(scale, scale, origin.X, origin.Y).MapRect(_face));
        base.Draw(canvas);
        canvas.Restore();
    }

    /// <summary>The whole picture if it is not decoded.</summary>
    private static SKRect FindFace(SKImage picture)
    {
        using var pixmap = picture.PeekPixels();
        if (pixmap is null)
            return picture.Info.Rect;

        var face = new SKRect(picture.Width, picture.Height, 0, 0);
        for (var y = 0; y < picture.Height; y++)
        {
            var row = MemoryMarshal.Cast<byte, uint>(pixmap.GetPixelSpan()[(y * pixmap.RowBytes)..])[..picture.Width];
            if (row.IndexOfAnyExcept(0u) is var first and >= 0)
                face = new(Math.Min(face.Left, first), Math.Min(face.Top, y), Math.Max(face.Right, row.LastIndexOfAnyExcept(0u) + 1), y + 1);
        }

        return SKRect.Inflate(face, FilterReach, FilterReach);
    }
}
