using Kestrune.AR;

namespace Kestrune.Views;

/// <summary>A still, wide view of the room's sofa and window, with round corners.</summary>
public sealed class RoomSnapshot : Node
{
    private static readonly ARCamera Camera = new() { Position = new(0, LivingRoom.EyeHeight, -0.35f), Pitch = -0.07f };

    protected override void Draw(SKCanvas canvas)
    {
        // The lens follows the screen's height, so the picture is cut from a taller one.
        var screen = new Vector2(Size.X, Size.X * 1.25f);
        using var painter = new RoomPainter(LivingRoom.Model);
        using var frame = new SKRoundRect(SKRect.Create(Size.X, Size.Y), Sizes.CardCorner);
        canvas.Save();
        canvas.ClipRoundRect(frame, antialias: true);
        canvas.Translate(0, (Size.Y - screen.Y) / 2);
        painter.Draw(canvas, Camera, screen);
        canvas.Restore();
    }
}
