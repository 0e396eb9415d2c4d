namespace Kestrune.Engine;

/// <summary>A snapshot of the previous screen that fades out over the new one, for a cross-fade.</summary>
public sealed class Afterimage : Node
{
    private readonly Prerendered _picture;

    private Afterimage(Prerendered picture)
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

        var size = seen.Size * stage.PixelsPerUnit;
        return new(new((int)MathF.Round(size.X), (int)MathF.Round(size.Y), canvas =>
        {
            canvas.Clear(stage.Background);
            canvas.Scale(stage.PixelsPerUnit);
            seen.PaintBranch(canvas);
        }, stage));
    }

    /// <summary>Adds itself to the container, fades out and disposes itself.</summary>
    public void FadeOver(Container place, double seconds)
    {
        place.Add(this);
        this.FadeTo(0, seconds).Then(Dispose);
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.White.Fade(PaintAlpha) };
        canvas.Scale(Size.X / _picture.Width, Size.Y / _picture.Height);
        _picture.Draw(canvas, 0, 0, SKFilterMode.Nearest, paint);
    }

    protected override void OnDispose()
    {
        _picture.Dispose();
        base.OnDispose();
    }
}
