namespace Kestrune.Views;

/// <summary>The live picture of a camera, mirrored for one that faces the player. The camera stops with this node.</summary>
internal sealed class CameraFeed : Node
{
    private SKImage? _frame;

    public event Action? FirstFrameEvent;

    /// <summary>The system has refused access to the camera.</summary>
    public event Action? DeniedEvent;

    public CameraFeed()
    {
        Width = Height = Length.Fill;
        Lifetime.OnEnd(Stop);
    }

    /// <summary>The picture fills the node and overflows it, for a parent that masks it. Otherwise all of it is shown.</summary>
    public bool Covers { get; init; }

    public ICamera? ActiveCamera { get; private set; }

    /// <summary>False if the camera cannot be opened.</summary>
    public bool SetActiveCamera(ICamera camera)
    {
        Stop();
        ActiveCamera = camera.Play() ? camera : null;
        return Updating = ActiveCamera is not null;
    }

    public void Stop()
    {
        ActiveCamera?.Stop();
        _frame?.Dispose();
        (ActiveCamera, _frame, Updating) = (null, null, false);
    }

    /// <summary>The current frame as the player sees it. Null before the first one.</summary>
    public SKImage? TakePhoto()
    {
        if (_frame is null)
            return null;

        using var surface = SKSurface.Create(new SKImageInfo(_frame.Width, _frame.Height));
        DrawFrame(surface.Canvas, new(_frame.Width, _frame.Height));
        return surface.Snapshot();
    }

    protected override void OnUpdate(float seconds)
    {
        if (ActiveCamera is { IsDenied: true })
        {
            DeniedEvent?.Invoke();
        }
        else if (ActiveCamera?.ReadFrame() is { } frame)
        {
            if (_frame is null)
                FirstFrameEvent?.Invoke();
            _frame?.Dispose();
            _frame = frame;
            Redraw();
        }
    }

    protected override void Draw(SKCanvas canvas) => DrawFrame(canvas, Size);

    private void DrawFrame(SKCanvas canvas, Vector2 room)
    {
        if (_frame is null)
            return;

        var (across, down) = (room.X / _frame.Width, room.Y / _frame.Height);
        var size = new Vector2(_frame.Width, _frame.Height) * (Covers ? Math.Max(across, down) : Math.Min(across, down));
        canvas.Save();
        canvas.Translate(room.X / 2, room.Y / 2);
        canvas.Scale(ActiveCamera!.IsFrontFacing ? -1 : 1, 1);
        canvas.DrawImage(_frame, SKRect.Create(-size.X / 2, -size.Y / 2, size.X, size.Y), new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }
}
