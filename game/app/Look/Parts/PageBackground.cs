namespace Kestrune;

/// <summary>The gradient background of every page. It is the most expensive thing on a page, so it is rendered once and shared by all of them.</summary>
public sealed class PageBackground : Container
{
    [ThreadStatic]
    private static Prerendered? _shared;

    public PageBackground()
    {
        Width = Length.Fill;
        Height = Length.Fill;
    }

    protected override SKRect OpaqueArea => SKRect.Create(Size.X, Size.Y);

    protected override void Draw(SKCanvas canvas)
    {
        if (Stage is null)
            return;

        // The picture has the window's size; a page that ends above the tab bar shows its upper part.
        var pixels = Stage.Size * Stage.PixelsPerUnit;
        var (width, height) = ((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        if (_shared is null || (_shared.Width, _shared.Height) != (width, height))
            _shared = new(width, height, target => Render(target, pixels), isOpaque: true);

        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        canvas.Save();
        canvas.ClipRect(OpaqueArea);
        canvas.DrawFinished(_shared, 0, 0, Stage.PixelsPerUnit, copy);
        canvas.Restore();
    }

    private static void Render(SKCanvas canvas, Vector2 size)
    {
        using var shader = Gradients.Page.CreateShader(size);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawPaint(paint);
    }
}
