namespace Kestrune.Views;

/// <summary>
/// A picture that sways a little around its foot. Each quarter of a degree is rendered on first use and cached:
/// rotating it in every frame would cost more than all the rest of the room.
/// </summary>
internal sealed class SwayingPicture : Node
{
    private const float PosesPerDegree = 4;

    /// <summary>Room for the leaning top, in units.</summary>
    private const int Reach = 14;

    private readonly Dictionary<int, SKImage> _poses = [];
    private float _pixelsPerUnit;
    private int _pose;

    public SwayingPicture()
    {
        Pivot = new(0.5f, 0.95f);
    }

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            ForgetPoses();
            Redraw();
        }
    }

    /// <summary>In degrees.</summary>
    public float Lean
    {
        get;
        set
        {
            field = value;
            var pose = (int)MathF.Round(value * PosesPerDegree);
            if (pose == _pose)
                return;

            _pose = pose;
            Redraw();
        }
    }

    protected override Edges Bleed => new(Reach);

    protected override void OnResize() => ForgetPoses();

    protected override void OnDispose()
    {
        ForgetPoses();
        base.OnDispose();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Sprite is null || Stage is null)
            return;

        if (_pixelsPerUnit != Stage.PixelsPerUnit)
            ForgetPoses();
        _pixelsPerUnit = Stage.PixelsPerUnit;
        canvas.DrawFinished(FindPose(_pose), -Reach * _pixelsPerUnit, -Reach * _pixelsPerUnit, _pixelsPerUnit);
    }

    private SKImage FindPose(int pose)
    {
        if (!_poses.TryGetValue(pose, out var picture))
            _poses[pose] = picture = PaintPose(pose);
        return picture;
    }

    private SKImage PaintPose(int pose)
    {
        var size = (Size + new Vector2(Reach * 2)) * _pixelsPerUnit;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), SKColorType.Bgra8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        if (pose == 0)
        {
            canvas.Scale(_pixelsPerUnit);
            canvas.Translate(Reach, Reach);
            Sprite!.Draw(canvas, SKRect.Create(Size.X, Size.Y));
            return surface.Snapshot();
        }

        // Rotates the upright picture, which is already scaled.
        var foot = (new Vector2(Reach) + (Size * Pivot)) * _pixelsPerUnit;
        canvas.RotateDegrees(pose / PosesPerDegree, foot.X, foot.Y);
        canvas.DrawImage(FindPose(0), 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        return surface.Snapshot();
    }

    private void ForgetPoses()
    {
        foreach (var picture in _poses.Values)
            picture.Dispose();
        _poses.Clear();
    }
}
