namespace Kestrune.AR;

/// <summary>
/// The session's camera and its perspective. Looking up or down shifts the picture instead of tilting it, like a shift lens:
/// walls and the flat character stay upright, and the screen's centre is still along <see cref="Forward"/>.
/// </summary>
public sealed class ARCamera
{
    /// <summary>Anything nearer, in metres, is not drawn.</summary>
    public const float NearPlane = 0.05f;

    /// <summary>The focal length as a share of the screen's height.</summary>
    private const float FocalShare = 0.72f;

    private Vector3 _ahead = Vector3.UnitZ;

    public event Action<bool>? ActiveChangedEvent;

    /// <summary>The camera's picture is on the screen.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            ActiveChangedEvent?.Invoke(value);
        }
    }

    public Vector3 Position { get; set; }

    /// <summary>In radians. 0 looks along z; positive turns right.</summary>
    public float Yaw
    {
        get;
        set
        {
            field = value;
            _ahead = new(MathF.Sin(value), 0, MathF.Cos(value));
        }
    }

    /// <summary>In radians. Positive looks up.</summary>
    public float Pitch { get; set; }

    /// <summary>The horizontal view direction.</summary>
    public Vector3 Ahead => _ahead;

    public Vector3 Forward => (_ahead * MathF.Cos(Pitch)) + (Vector3.UnitY * MathF.Sin(Pitch));

    public static float FocalLength(Vector2 screen) => screen.Y * FocalShare;

    /// <summary>A point relative to the camera: x to the right, y up, z ahead.</summary>
    public Vector3 ToView(Vector3 point)
    {
        var offset = point - Position;
        return new((offset.X * _ahead.Z) - (offset.Z * _ahead.X), offset.Y, Vector3.Dot(offset, _ahead));
    }

    /// <summary>Where a result of <see cref="ToView"/> appears on a screen of this size. It must lie beyond the near plane.</summary>
    public Vector2 ToScreen(Vector3 view, Vector2 screen) =>
        (screen / 2) + (FocalLength(screen) * new Vector2(view.X / view.Z, MathF.Tan(Pitch) - (view.Y / view.Z)));
}
