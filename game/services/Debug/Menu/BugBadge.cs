/*
 * Shows one vector shape in two forms: as an icon inside a button, and drawn into a bitmap for
 * places that need a sprite.
 */
namespace Kestrune.DebugTools;

/// <summary>A beetle on a disc: the debug menu's button and the test chat's face.</summary>
internal static class BugBadge
{
    public const string Shape = "bug";

    private const int Pixels = 128;

    public static Button CreateTab() => new()
    {
        Name = "Debug menu", Width = 28, Height = Sizes.Touch, Anchor = Anchor.Left,
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Corners = new(0, 14, 14, 0), Color = Colors.Night.WithAlpha(0xB0) },
            new Icon(Shape) { Width = 18, Height = 18, Anchor = Anchor.Center, Color = Colors.Paper },
        ],
    };

    public static Sprite DrawFace()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Pixels, Pixels));
        using var paint = new SKPaint { Color = Colors.InkSoft, IsAntialias = true };
        surface.Canvas.Clear(Colors.Empty);
        // Called before Scale, so the offset counts in pixels: 25.6 on a side of 128. The shape
        // then takes 76.8 pixels, which leaves the same border on the far side.
        surface.Canvas.Translate(Pixels * 0.2f, Pixels * 0.2f);
        surface.Canvas.Scale(Pixels * 0.6f / VectorIcon.PathSize);
        // If the shape is not found, the sprite is still made but stays blank.
        if (Icons.Find(Shape) is { } beetle)
            surface.Canvas.DrawPath(beetle, paint);
        return new(surface.Snapshot(), SKRectI.Create(Pixels, Pixels), new(0.5f));
    }
}
