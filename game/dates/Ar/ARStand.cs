namespace Kestrune.AR;

/// <summary>The place where the character stands, in the session's metres.</summary>
public sealed class ARStand
{
    public bool Active { get; set; }

    public Vector3 Position { get; set; }

    /// <summary>Horizontal, and away from the camera when the character faces it.</summary>
    public Vector3 Forward { get; private set; } = Vector3.UnitZ;

    public void Reset() => (Position, Forward) = (Vector3.Zero, Vector3.UnitZ);

    /// <summary>Turns the character towards a point, by at most this angle.</summary>
    public void TurnTo(Vector3 eye, float maxRadians = MathF.PI)
    {
        var away = Position - eye;
        var heading = MathF.Atan2(Forward.X, Forward.Z);
        var turn = MathF.IEEERemainder(MathF.Atan2(away.X, away.Z) - heading, MathF.Tau);
        var (sin, cos) = MathF.SinCos(heading + Math.Clamp(turn, -maxRadians, maxRadians));
        Forward = new(sin, 0, cos);
    }

    public float HorizontalDistanceTo(Vector3 point) => new Vector2(Position.X - point.X, Position.Z - point.Z).Length();
}
