/*
 * Projects each shape's faces into one path and fills it, relying on drawing order alone to hide
 * what lies behind. Draw picks the order and skips faces turned away, while AddFace clips,
 * projects and appends one polygon. Paint, path builder and outline list are reused between calls,
 * so drawings must not overlap in time.
 */
namespace Kestrune.AR;

/// <summary>Draws a room in perspective, back to front. Flat fills only, which keeps a whole frame quick without a GPU.</summary>
internal sealed class RoomPainter(RoomModel room) : IDisposable
{
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly SKPathBuilder _path = new();
    private readonly List<Vector2> _outline = [];

    public void Draw(SKCanvas canvas, ARCamera camera, Vector2 screen)
    {
        // In the canvas's current coordinates, so culling still fits when the caller has
        // translated or clipped it.
        var visible = canvas.LocalClipBounds;
        canvas.DrawColor(LivingRoom.FloorColor);
        foreach (var shape in room.Shell.Concat(room.Furniture.OrderByDescending(piece => piece.DistanceTo(camera.Position)).SelectMany(static piece => piece.Shapes)))
        {
            var isSeen = false;
            foreach (var face in shape.Faces)
            {
                // A zero normal gives 0 here and passes, which is how two-sided faces are drawn
                // from both sides.
                if (Vector3.Dot(face.Normal, camera.Position - face.Corners[0]) >= 0)
                    isSeen |= AddFace(face.Corners, camera, screen, visible);
            }

            if (!isSeen)
                continue;

            // Detaching also empties the builder for the next shape; a skipped shape has added
            // nothing to it.
            using var path = _path.Detach();
            _paint.Color = shape.Color;
            canvas.DrawPath(path, _paint);
        }
    }

    public void Dispose()
    {
        _paint.Dispose();
        _path.Dispose();
    }

    /// <summary>Cuts the polygon at the near plane and projects it. False if nothing of it is visible.</summary>
    private bool AddFace(Vector3[] corners, ARCamera camera, Vector2 screen, SKRect visible)
    {
        _outline.Clear();
        // Starting from the last corner includes the closing edge in the clipping.
        var previous = camera.ToView(corners[^1]);
        foreach (var corner in corners)
        {
            var next = camera.ToView(corner);
            // The edge crosses the near plane, so its depths differ and the division is defined:
            // from 0.25 to -0.15 with the plane at 0.05, the share is 0.5. Cutting must precede
            // projection, which divides by depth.
            if ((previous.Z >= ARCamera.NearPlane) != (next.Z >= ARCamera.NearPlane))
                _outline.Add(camera.ToScreen(Vector3.Lerp(previous, next, (ARCamera.NearPlane - previous.Z) / (next.Z - previous.Z)), screen));
            if (next.Z >= ARCamera.NearPlane)
                _outline.Add(camera.ToScreen(next, screen));
            previous = next;
        }

        // With no points left these infinities stay, the test below returns false, and the first
        // point is never read from an empty list.
        var (min, max) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);
        foreach (var point in _outline)
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        if (max.X < visible.Left || min.X > visible.Right || max.Y < visible.Top || min.Y > visible.Bottom)
            return false;

        _path.MoveTo(_outline[0].X, _outline[0].Y);
        for (var i = 1; i < _outline.Count; i++)
            _path.LineTo(_outline[i].X, _outline[i].Y);
        _path.Close();
        return true;
    }
}
