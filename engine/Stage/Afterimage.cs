namespace Kestrune.Engine;

/// <summary>A snapshot of the previous screen that fades out over the new one, for a cross-fade.</summary>
public sealed class Afterimage : Node
{
    private readonly SKImage _picture;

    private Afterimage(SKImage picture)
    {
        _picture = picture;
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
    }

    protected override bool PaintsAlpha => true;

    /// <summary>Returns null if the stage has never been drawn.</summary>
    public static Afterimage? Of(Node seen)
    {
        if (seen.Stage is not { IsSeen: true } stage)
            return null;

        using var surface = stage.CreateSurface((int)MathF.Round(seen.Size.X * stage.PixelsPerUnit), (int)MathF.Round(seen.Size.Y * stage.PixelsPerUnit));
        if (surface is null)
            return null;

        surface.Canvas.Clear(stage.Background);
        surface.Canvas.Scale(stage.PixelsPerUnit);
        seen.PaintBranch(surface.Canvas);
        return new(surface.Snapshot());
    }

    /// <summary>Adds itself to the container, fades out and disposes itself.</summary>
    public void FadeOver(Container place, double seconds)
    {
        place.Add(this);
        this.FadeTo(0, seconds).Then(Dispose);
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(PaintAlpha * 255)) };
        canvas.DrawImage(_picture, SKRect.Create(Size.X, Size.Y), new SKSamplingOptions(SKFilterMode.Nearest), paint);
    }

    protected override void OnDispose()
    {
        _picture.Dispose();
        base.OnDispose();
    }
}
