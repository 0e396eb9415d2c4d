namespace Kestrune.Engine;

/// <summary>Blurs and dims everything below it. The snapshot is taken once, on the first draw, so the background appears frozen.</summary>
public class Backdrop : Node
{
    /// <summary>Pixels per unit of the snapshot. A low resolution is enough under a blur.</summary>
    private const float Detail = 0.5f;

    private SKImage? _picture;

    public Backdrop()
    {
        Width = Length.Fill;
        Height = Length.Fill;
    }

    /// <summary>In units of the canvas.</summary>
    public float Blur { get; init; }

    public SKColor Color { get; init; }

    protected override bool PaintsAlpha => true;

    protected override SKRect OpaqueArea => SKRect.Create(Size.X, Size.Y);

    protected override void Draw(SKCanvas canvas)
    {
        _picture ??= TakePicture();
        var area = SKRect.Create(Size.X, Size.Y);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(PaintAlpha * 255)) };
        if (_picture is not null)
            canvas.DrawImage(_picture, area, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    protected override void OnResize() => ForgetPicture();

    protected override void OnDispose()
    {
        ForgetPicture();
        base.OnDispose();
    }

    private SKImage? TakePicture()
    {
        var info = new SKImageInfo((int)(Size.X * Detail), (int)(Size.Y * Detail), SKColorType.Bgra8888, SKAlphaType.Premul);
        if (Stage is null || info.IsEmpty)
            return null;

        // Recorded at the window's resolution, for which the nodes have their pictures cached, and only then reduced.
        var place = CanvasRect;
        using var recorder = new SKPictureRecorder();
        var below = recorder.BeginRecording(SKRect.Create(Size.X * Stage.PixelsPerUnit, Size.Y * Stage.PixelsPerUnit));
        below.Scale(Stage.PixelsPerUnit);
        below.Translate(-place.Left, -place.Top);
        PaintBelow(Stage.Root, below);
        using var recording = recorder.EndRecording();

        using var sharp = Stage.SurfaceFactory(info) ?? SKSurface.Create(info);
        sharp.Canvas.DrawColor(Stage.Background, SKBlendMode.Src);
        sharp.Canvas.Scale(Detail / Stage.PixelsPerUnit);
        sharp.Canvas.DrawPicture(recording);

        using var picture = sharp.Snapshot();
        using var soft = Stage.SurfaceFactory(info) ?? SKSurface.Create(info);
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(Blur * Detail, Blur * Detail, SKShaderTileMode.Clamp) };
        soft.Canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(), paint);
        soft.Canvas.DrawColor(Color, SKBlendMode.SrcOver);
        return soft.Snapshot();
    }

    /// <summary>Draws all nodes that precede this one in drawing order.</summary>
    private void PaintBelow(Container above, SKCanvas canvas)
    {
        foreach (var child in above.Children)
        {
            if (child == this)
                return;

            if (LeadsHere(child))
            {
                PaintBelow((Container)child, canvas);
                return;
            }

            if (child.Active)
                child.Paint(canvas);
        }
    }

    private bool LeadsHere(Node node)
    {
        for (var parent = Parent; parent is not null; parent = parent.Parent)
        {
            if (parent == node)
                return true;
        }

        return false;
    }

    private void ForgetPicture()
    {
        _picture?.Dispose();
        _picture = null;
    }
}
