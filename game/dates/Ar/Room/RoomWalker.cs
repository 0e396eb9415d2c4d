namespace Kestrune.AR;

/// <summary>Moves the simulated camera as a player would move a phone. Drags apply at once; steps and glances glide to their goal.</summary>
public sealed class RoomWalker(ARCamera camera)
{
    private const float StepMetres = 0.1f;
    private const float TurnRadians = 0.2f;
    private const float GlidePerSecond = 7;
    private const float LowestPitch = -0.75f;
    private const float HighestPitch = 0.3f;

    /// <summary>Down at the rug, where a search finds a place at talking distance.</summary>
    private const float StartPitch = -0.54f;

    /// <summary>How far above the screen's centre a guest's eyes belong, as a share of the focal length.</summary>
    private const float EyeLine = 0.3f;

    private const float GuestEyeHeight = 1.62f * LivingRoom.Scale;

    /// <summary>The player stops this far from the guest instead of walking through them.</summary>
    private const float ClosestMetres = 0.29f;

    /// <summary>The guest counts as looked at within this many radians of the view direction.</summary>
    private const float AttentionRadians = 0.45f;

    /// <summary>How far ahead a search finds its place when the camera looks down at <see cref="StartPitch"/>.</summary>
    private const float TalkingMetres = 0.95f;

    private static readonly Vector3 Limit = new(LivingRoom.WalkRange, LivingRoom.EyeHeight, LivingRoom.WalkRange);

    private Vector3? _guestEyes;
    private Vector3 _position;
    private float _yaw;
    private float _pitch;

    public bool IsMoving => (camera.Position, camera.Yaw, camera.Pitch) != (_position, _yaw, _pitch);

    public void Reset()
    {
        camera.Position = _position = new(0, LivingRoom.EyeHeight, -0.7f);
        _guestEyes = null;
        camera.Yaw = _yaw = 0;
        camera.Pitch = _pitch = StartPitch;
    }

    /// <summary>The room follows the finger.</summary>
    public void Drag(Vector2 delta, Vector2 screen)
    {
        var shift = delta / ARCamera.FocalLength(screen);
        camera.Yaw = _yaw = camera.Yaw - shift.X;
        camera.Pitch = _pitch = LimitPitch(MathF.Tan(camera.Pitch) + shift.Y);
    }

    /// <param name="direction">1 is forward, -1 back.</param>
    public void Step(int direction)
    {
        var next = Vector3.Clamp(_position + (camera.Ahead * direction * StepMetres), -Limit, Limit);
        if (_guestEyes is { } eyes)
        {
            var (before, after) = (HorizontalDistance(eyes, _position), HorizontalDistance(eyes, next));
            if (after < ClosestMetres && after < before)
                return;

            // Adjust the pitch so that the guest's face keeps its height on the screen while the player approaches.
            if (Math.Abs(BearingOf(eyes)) < AttentionRadians)
                _pitch = LimitPitch(MathF.Tan(_pitch) + ((eyes.Y - next.Y) * ((1 / after) - (1 / before))));
        }

        _position = next;
    }

    /// <param name="direction">1 is right, -1 left.</param>
    public void Turn(int direction) => _yaw += direction * TurnRadians;

    /// <summary>
    /// Looks down for a search, and steps back from a wall until there is free floor ahead.
    /// At eye level the search finds nothing, and its fallback puts the guest far away.
    /// </summary>
    public void LookAtFloor()
    {
        var ahead = new Vector3(MathF.Sin(_yaw), 0, MathF.Cos(_yaw)) * TalkingMetres;
        _position = Vector3.Clamp(_position + ahead, -Limit, Limit) - ahead;
        _pitch = StartPitch;
        _guestEyes = null;
    }

    /// <summary>Looks up from the floor at the guest who has appeared there.</summary>
    public void LookAtGuest(Vector3 feet)
    {
        var eyes = feet + (Vector3.UnitY * GuestEyeHeight);
        _guestEyes = eyes;
        _yaw = camera.Yaw + BearingOf(eyes);
        _pitch = LimitPitch(((eyes.Y - camera.Position.Y) / HorizontalDistance(eyes, camera.Position)) - EyeLine);
    }

    public void Advance(float seconds)
    {
        var share = 1 - MathF.Exp(-GlidePerSecond * seconds);
        camera.Position = new(Glide(camera.Position.X, _position.X), _position.Y, Glide(camera.Position.Z, _position.Z));
        camera.Yaw = Glide(camera.Yaw, _yaw);
        camera.Pitch = Glide(camera.Pitch, _pitch);

        // Snaps at the end, so that the picture comes to rest and is not redrawn for ever.
        float Glide(float from, float to) => Math.Abs(to - from) < 0.0005f ? to : float.Lerp(from, to, share);
    }

    private static float LimitPitch(float slope) => Math.Clamp(MathF.Atan(slope), LowestPitch, HighestPitch);

    private static float HorizontalDistance(Vector3 from, Vector3 to) => Math.Max(ARCamera.NearPlane, ((to - from) with { Y = 0 }).Length());

    /// <summary>In radians to the right of the view direction.</summary>
    private float BearingOf(Vector3 point)
    {
        var view = camera.ToView(point);
        return MathF.Atan2(view.X, view.Z);
    }
}
