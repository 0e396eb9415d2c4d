using static Kestrune.AR.Outlines;

namespace Kestrune.AR;

/// <summary>
/// Adds shapes to the room in life-size metres, as seen when facing one wall: x runs to the right from the wall's middle, y up from the floor,
/// z out of the wall. Shapes go to the shell, except inside <see cref="Piece"/>.
/// </summary>
internal sealed class WallBuilder(RoomModel room, int quarterTurns)
{
    private const float PointSpacing = 0.2f;
    private static readonly SKColor ShadeTone = new(0x5A, 0x24, 0x50);

    private readonly Matrix4x4 _toSession = Matrix4x4.CreateScale(1, 1, -1)
        * Matrix4x4.CreateTranslation(0, 0, LivingRoom.HalfWidth)
        * Matrix4x4.CreateRotationY(quarterTurns * MathF.PI / 2)
        * Matrix4x4.CreateScale(LivingRoom.Scale);

    private List<RoomShape> _shapes = room.Shell;

    public static SKColor Darker(SKColor color, float share) => Mix(color, ShadeTone, share);

    public static SKColor Lighter(SKColor color, float share) => Mix(color, new(0xFF, 0xF6, 0xE8), share);

    public static SKColor Mix(SKColor from, SKColor to, float share) => new(
        (byte)float.Lerp(from.Red, to.Red, share), (byte)float.Lerp(from.Green, to.Green, share), (byte)float.Lerp(from.Blue, to.Blue, share));

    /// <summary>Furniture that stands against the wall between two x, with a shadow on the floor. Build it from back to front.</summary>
    public void Piece(float left, float right, float depth, Action build)
    {
        Level(ShadeTone.WithAlpha(0x26), 0, Rounded(left - 0.04f, 0, right - left + 0.08f, depth + 0.06f, 0.1f));
        var (first, second) = (At(left, 0, 0), At(right, 0, depth));
        var (min, max) = (Vector3.Min(first, second), Vector3.Max(first, second));
        room.Furniture.Add(new(_shapes = [], new(min.X, min.Z), new(max.X, max.Z)));
        build();
        _shapes = room.Shell;
    }

    /// <summary>Outlines parallel to the wall, at a distance z from it.</summary>
    public void Flat(SKColor color, float z, params IEnumerable<Vector2[]> outlines) =>
        Add(color, outlines.Select(outline => new RoomFace([.. outline.Select(point => At(point.X, point.Y, z))], Vector3.Zero)));

    /// <summary>Horizontal outlines (x and z) at a height y.</summary>
    public void Level(SKColor color, float y, params IEnumerable<Vector2[]> outlines) =>
        Add(color, outlines.Select(outline => new RoomFace([.. outline.Select(point => At(point.X, y, point.Y))], Vector3.Zero)));

    /// <summary>A convex outline extruded from <paramref name="back"/> to <paramref name="front"/>, with a light top and dark sides.</summary>
    public void Block(SKColor color, Vector2[] outline, float back, float front)
    {
        var middle = Middle(outline);
        var inside = At(middle.X, middle.Y, (back + front) / 2);
        var sides = Pairs(outline)
            .Select(edge => RoomFace.Facing([At(edge.A.X, edge.A.Y, back), At(edge.B.X, edge.B.Y, back), At(edge.B.X, edge.B.Y, front), At(edge.A.X, edge.A.Y, front)], inside))
            .ToArray();
        var cap = RoomFace.Facing([.. outline.Select(point => At(point.X, point.Y, front))], inside);
        Add(color, [.. sides, cap]);
        Add(Darker(color, 0.16f), sides.Where(static side => side.Normal.Y <= 0.5f));
        Add(Lighter(color, 0.2f), sides.Where(static side => side.Normal.Y > 0.5f));
    }

    /// <summary>An upright cylinder or cone with its axis at x and z.</summary>
    public void Round(SKColor color, float x, float z, (float Y, float Radius) bottom, (float Y, float Radius) top, SKColor? lid = null)
    {
        var steps = Math.Max(bottom.Radius, top.Radius) > 0.06f ? 24 : 8;
        var inside = At(x, (bottom.Y + top.Y) / 2, z);
        Vector3[] Ring((float Y, float Radius) ring) => [.. Circle(x, z, ring.Radius, steps).Select(point => At(point.X, ring.Y, point.Y))];
        var (low, high) = (Ring(bottom), Ring(top));
        var sides = Enumerable.Range(0, steps).Select(i => RoomFace.Facing([low[i], low[(i + 1) % steps], high[(i + 1) % steps], high[i]], inside));
        RoomFace[] ends = [RoomFace.Facing(low, inside), RoomFace.Facing(high, inside)];
        Add(color, [.. sides, .. ends]);
        Add(lid ?? Lighter(color, 0.25f), ends);
    }

    /// <summary>A leaf that grows from a root in a compass direction. Its blade is upright, so that it has width from most sides.</summary>
    public void Frond(SKColor color, Vector3 root, float degrees, Vector2 reach, float width)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var corners = Leaf(Vector2.Zero, reach, width).Select(point => At(root.X + (point.X * cos), root.Y + point.Y, root.Z + (point.X * sin)));
        Add(color, [new([.. corners], Vector3.Zero)]);
    }

    /// <summary>Light on the wall, as a few translucent discs: a gradient would cost too much without a GPU.</summary>
    public void Glow(float x, float y, float radius, float z = 0)
    {
        for (var ring = 3; ring > 0; ring--)
            Flat(new(0xFF, 0xE9, 0xB0, 0x38), z, Circle(x, y, radius * ring / 3, radius > 0.3f ? 40 : 16));
    }

    /// <summary>Scatters feature points over a horizontal area.</summary>
    public void Points(float y, float x, float z, float width, float depth)
    {
        var random = new Random(room.FeaturePoints.Count);
        for (var across = 0f; across < width; across += PointSpacing)
        {
            for (var along = 0f; along < depth; along += PointSpacing)
                room.FeaturePoints.Add(At(x + across + Jitter(), y, z + along + Jitter()));
        }

        float Jitter() => random.NextSingle() * PointSpacing * 0.8f;
    }

    private static IEnumerable<(Vector2 A, Vector2 B)> Pairs(Vector2[] outline) =>
        outline.Select((point, i) => (point, outline[(i + 1) % outline.Length]));

    private Vector3 At(float x, float y, float z) => Vector3.Transform(new(x, y, z), _toSession);

    private void Add(SKColor color, IEnumerable<RoomFace> faces) => _shapes.Add(new(color, [.. faces]));
}
