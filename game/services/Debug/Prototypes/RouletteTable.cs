using Kestrune.AR;

namespace Kestrune.DebugTools;

/// <summary>Draws the round table and the rod that spins on it in perspective, and places flat figures on it. Its children are drawn in their order.</summary>
internal sealed class RouletteTable : Container
{
    private const float Top = 0.5f;
    private const float FigureAspect = 2 / 3f;

    /// <summary>A figure that is seen from the side keeps this share of its width, so that it does not vanish.</summary>
    private const float NarrowestFigure = 0.55f;

    /// <summary>The height of the camera's frame in screen widths, so that the table is as wide in any window.</summary>
    private const float LensHeight = 2.5f;

    private readonly Dictionary<Node, (Vector3 Place, float Height)> _figures = [];

    public RouletteTable()
    {
        Width = Length.Fill;
        Height = Length.Fill;
    }

    public ARCamera Camera { get; } = new();

    public float Radius { get; set; }

    /// <summary>From the middle of the table to the tip of the rod.</summary>
    public float RodLength { get; set; }

    /// <summary>The direction in which the light travels.</summary>
    public Vector3 Light { get; set; } = -Vector3.UnitY;

    /// <summary>The rod's rotation about the vertical axis, from 0 to 360 degrees.</summary>
    public float Angle
    {
        get;
        set => ChangeLook(ref field, value);
    }

    /// <summary>Stands a figure on the table, facing its middle, behind all figures that are nearer to the camera.</summary>
    public void AddFigure(Node figure, Vector3 place, float height)
    {
        Add(figure, at: _figures.Values.Count(other => other.Place.Z > place.Z));
        _figures[figure] = (place, height);
        PlaceFigures();
    }

    protected override void OnResize() => PlaceFigures();

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = Colors.Night, IsAntialias = true, StrokeCap = SKStrokeCap.Round };
        canvas.DrawRect(SKRect.Create(Size.X, Size.Y), paint);

        var (foot, top) = (Disc(-Top), Disc(Top));
        paint.Color = Shade(-Vector3.UnitZ);
        canvas.DrawOval(foot, paint);
        canvas.DrawRect(new SKRect(top.Left, top.MidY, top.Right, foot.MidY), paint);
        paint.Color = Shade(Vector3.UnitY);
        canvas.DrawOval(top, paint);

        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angle));
        var middle = new Vector3(0, Top, 0);
        var (tip, tail) = (Project(middle + (new Vector3(sin, 0, cos) * RodLength)), Project(middle - (new Vector3(sin, 0, cos) * RodLength / 2)));
        (paint.Color, paint.StrokeWidth) = (Colors.Gold, 7);
        canvas.DrawLine(tail.X, tail.Y, tip.X, tip.Y, paint);
        paint.Color = Colors.Rose;
        canvas.DrawCircle(tip.X, tip.Y, 7, paint);
    }

    private Vector2 Project(Vector3 point)
    {
        var frame = new Vector2(Size.X, Size.X * LensHeight);
        return Camera.ToScreen(Camera.ToView(point), frame) + ((Size - frame) / 2);
    }

    private SKRect Disc(float height) => new(
        Project(new(-Radius, height, 0)).X, Project(new(0, height, Radius)).Y, Project(new(Radius, height, 0)).X, Project(new(0, height, -Radius)).Y);

    private SKColor Shade(Vector3 normal) => SKColor.FromHsv(14, 58, 25 + (60 * Math.Max(0, -Vector3.Dot(normal, Light))));

    private void PlaceFigures()
    {
        foreach (var (figure, (place, height)) in _figures)
        {
            var (feet, head) = (Project(place with { Y = Top }), Project(place with { Y = Top + height }));
            var size = new Vector2(FigureAspect, 1) * (feet.Y - head.Y);
            (figure.Width, figure.Height) = (size.X, size.Y);
            figure.Position = head - new Vector2(size.X / 2, 0);
            figure.Pivot = new(0.5f);
            figure.Scale = new(Math.Max(NarrowestFigure, Math.Abs(Vector2.Normalize(new(place.X, place.Z)).Y)), 1);
        }
    }
}
