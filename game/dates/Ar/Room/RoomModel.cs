namespace Kestrune.AR;

/// <summary>A room as flat-coloured polygons, in the session's metres.</summary>
public sealed class RoomModel
{
    /// <summary>Walls, floor, ceiling and whatever lies flat on them, in drawing order.</summary>
    public List<RoomShape> Shell { get; } = [];

    /// <summary>Drawn after the shell, farthest first.</summary>
    public List<RoomPiece> Furniture { get; } = [];

    public List<Vector3> FeaturePoints { get; } = [];
}

/// <summary>A piece of furniture: its shapes in drawing order, and the floor area that it covers (x and z).</summary>
public sealed record RoomPiece(List<RoomShape> Shapes, Vector2 Min, Vector2 Max)
{
    public float DistanceTo(Vector3 eye)
    {
        var place = new Vector2(eye.X, eye.Z);
        return Vector2.Distance(place, Vector2.Clamp(place, Min, Max));
    }
}

/// <summary>Faces of one colour. They are filled as one path, which leaves no seams between them.</summary>
public sealed record RoomShape(SKColor Color, RoomFace[] Faces);

/// <summary>A flat polygon, seen only from the side of its normal. A zero normal shows both sides.</summary>
public sealed record RoomFace(Vector3[] Corners, Vector3 Normal)
{
    /// <summary>A face of a convex solid, wound and facing away from a point inside it.</summary>
    public static RoomFace Facing(Vector3[] corners, Vector3 inside)
    {
        var normal = Vector3.Zero;
        for (var i = 0; i < corners.Length; i++)
            normal += Vector3.Cross(corners[i] - corners[0], corners[(i + 1) % corners.Length] - corners[0]);

        normal = Vector3.Normalize(normal);
        return Vector3.Dot(normal, corners[0] - inside) >= 0 ? new(corners, normal) : new([.. Enumerable.Reverse(corners)], -normal);
    }
}
