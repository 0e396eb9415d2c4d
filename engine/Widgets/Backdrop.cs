namespace Kestrune.Engine;

/// <summary>Blurs and dims everything below it. The snapshot is taken once, on the first draw, so the background appears frozen.</summary>
public class Backdrop : Node
{
    /// <summary>Pixels per unit of the snapshot. A low resolution is enough under a blur.</summary>
    private const float Detail = 0.5f;

    private Prerendered? _picture;

    public Backdrop()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Updating = false;
    }

    /// <summary>In units of the canvas.</summary>
    public float Blur { get; init; }

    public SKColor Color { get; init; }

    protected override bool PaintsAlpha => true;

    protected override SKRect OpaqueArea => Prerendered.UsesWorker && _picture?.Image is null ? SKRect.Empty : SKRect.Create(Size.X, Size.Y);

    protected override void Draw(SKCanvas canvas)
    {
        if (Stage is null)
            return;

        _picture ??= TakePicture(Stage);
        var area = SKRect.Create(Size.X, Size.Y);
        using var paint = new SKPaint();
        if (_picture.Image is { } blurred)
        {
            paint.Color = SKColors.White.Fade(PaintAlpha);
            canvas.DrawImage(blurred, area, new SKSamplingOptions(SKFilterMode.Linear), paint);
            return;
        }

        // The blur takes a worker a frame or two, at the very start of a fade. Until then the screen is only dimmed.
        paint.Color = Color.Fade(PaintAlpha);
        canvas.DrawRect(area, paint);
        Updating = true;
    }

    protected override void OnUpdate(float seconds)
    {
        if (_picture is { Image: null })
            return;

        Updating = false;
        Redraw();
    }

    protected override void OnResize() => ForgetPicture();

    protected override void OnDispose()
    {
        ForgetPicture();
        base.OnDispose();
    }

    private Prerendered TakePicture(Stage stage)
    {
        // Recorded at the window's resolution, for which the nodes have their pictures cached, and only then reduced.
        var place = CanvasRect;
        using var recorder = new SKPictureRecorder();
        var below = recorder.BeginRecording(SKRect.Create(Size.X * stage.PixelsPerUnit, Size.Y * stage.PixelsPerUnit));
        below.Scale(stage.PixelsPerUnit);
        below.Translate(-place.Left, -place.Top);
        PaintBelow(stage.Root, below);
        using var recording = recorder.EndRecording();

        var (width, height) = ((int)(Size.X * Detail), (int)(Size.Y * Detail));
        return new(width, height, canvas =>
        {
            var area = SKRect.Create(width, height);
            using var filter = SKImageFilter.CreateBlur(Blur * Detail, Blur * Detail, SKShaderTileMode.Clamp, input: null, area);
            using var blur = new SKPaint { ImageFilter = filter };
            canvas.SaveLayer(area, blur);
            canvas.DrawColor(stage.Background, SKBlendMode.Src);
            canvas.Scale(Detail / stage.PixelsPerUnit);
            canvas.DrawPicture(recording);
            canvas.Restore();
            canvas.DrawColor(Color, SKBlendMode.SrcOver);
        }, stage, isOpaque: true);
    }

    /// <summary>Draws all nodes that precede this one in drawing order.</summary>
    private void PaintBelow(Container above, SKCanvas canvas)
    {
        foreach (var child in above.Children)
        {
            if (child == this)
                return;

            if (IsInside(child))
            {
                PaintBelow((Container)child, canvas);
                return;
            }

            if (child.Active)
                child.Paint(canvas);
        }
    }

    private void ForgetPicture()
    {
        _picture?.Dispose();
        _picture = null;
    }
}
