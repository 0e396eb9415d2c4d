namespace Kestrune.Views;

/// <summary>The gold frame of a bought gift photo. It fills from one side to the other.</summary>
internal sealed class GiftFrame : Progress
{
    private const float Thickness = 4;

    public GiftFrame()
    {
        Width = Height = Length.Fill;
        (Color, Track) = (Colors.Gold, Colors.Empty);
    }

    public float Corner { get; init; }

    /// <summary>The fill runs towards the right, where the bonus button is.</summary>
    public bool FillsRight { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        var outline = SKRect.Inflate(SKRect.Create(Size.X, Size.Y), -Thickness / 2, -Thickness / 2);
        var corner = Corner - (Thickness / 2);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Thickness, Color = Track };
        canvas.DrawRoundRect(outline, corner, corner, paint);

        var filled = Size.X * Value;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(FillsRight ? 0 : Size.X - filled, 0, filled, Size.Y));
        paint.Color = Color;
        canvas.DrawRoundRect(outline, corner, corner, paint);
        canvas.Restore();
    }
}
