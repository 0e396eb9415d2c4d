namespace Kestrune.AR;

/// <summary>The simulated camera's picture.</summary>
public sealed class RoomView : Node
{
    private const float PointMetres = 0.007f;

    private readonly SimulatedARSession _session;
    private readonly RoomPainter _painter = new(LivingRoom.Model);
    private (Vector3 Position, float Yaw, float Pitch) _drawnPose;

    public RoomView(SimulatedARSession session)
    {
        _session = session;
        Name = nameof(RoomView);
        Width = Length.Fill;
        Height = Length.Fill;
        Active = false;

        // While the camera rests, only the guest moves in front of it.
        CacheAsPicture = true;
    }

    /// <summary>Marks the feature points, so that the player sees where a search can succeed.</summary>
    public bool ShowsPoints
    {
        get;
        set => ChangeLook(ref field, value);
    }

    protected override SKRect OpaqueArea => SKRect.Create(Size.X, Size.Y);

    /// <summary>Call every frame: redraws if the camera has moved.</summary>
    /// <param name="isMoving">Keeps the main loop awake until the camera has come to rest.</param>
    public void Follow(bool isMoving)
    {
        Updating = isMoving;
        ChangeLook(ref _drawnPose, (_session.Camera.Position, _session.Camera.Yaw, _session.Camera.Pitch));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Size.X, Size.Y));
        _painter.Draw(canvas, _session.Camera, Size);
        if (ShowsPoints)
            DrawPoints(canvas, _session.Camera);
        canvas.Restore();
    }

    protected override void OnDispose()
    {
        _painter.Dispose();
        base.OnDispose();
    }

    private void DrawPoints(SKCanvas canvas, ARCamera camera)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(0xC8), IsAntialias = true };
        foreach (var view in _session.FindVisiblePoints().Select(camera.ToView).Where(static view => view.Z > ARCamera.NearPlane))
        {
            var at = camera.ToScreen(view, Size);
            var radius = PointMetres * ARCamera.FocalLength(Size) / view.Length();
            canvas.DrawOval(at.X, at.Y, radius, radius * 0.7f, paint);
        }
    }
}
