namespace Kestrune.Views;

/// <summary>The dotted path from a gift photo to the bonus button. It turns gold from its left end; rotate it to point at the button.</summary>
internal sealed class GiftConnector : Progress
{
    private const float Radius = 3;
    private const float Pitch = 10;

    public GiftConnector()
    {
        Height = 2 * Radius;
        Anchor = Anchor.Center;
        (Color, Track) = (new SKColor(255, 188, 39), new SKColor(0xDC, 0xBC, 0xCB));
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (var x = Radius; x <= Size.X - Radius; x += Pitch)
        {
            paint.Color = x <= Value * Size.X ? Color : Track;
            canvas.DrawCircle(x, Radius, Radius, paint);
        }
    }
}
