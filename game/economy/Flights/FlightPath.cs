namespace Kestrune;

/// <summary>A Catmull-Rom spline through a start, a point beside the straight line and an end, sampled by arc length.</summary>
internal sealed class FlightPath
{
    private const int PointsPerSegment = 10;

    private readonly Vector2[] _points;
    private readonly float[] _lengths;

    private FlightPath(Vector2 start, Vector2 middle, Vector2 end)
    {
        _points =
        [
            .. Segment(start - (middle - start), start, middle, end),
            .. Segment(start, middle, end, end + (end - middle)),
            end,
        ];
        _lengths = new float[_points.Length];
        for (var i = 1; i < _points.Length; i++)
            _lengths[i] = _lengths[i - 1] + Vector2.Distance(_points[i - 1], _points[i]);
    }

    /// <summary>For a single flight: the middle point lies an eighth to a quarter of the distance to the side.</summary>
    public static FlightPath Bow(Vector2 start, Vector2 end, Random random)
    {
        var length = Vector2.Distance(start, end);
        return Over(start, end, length / 2, length / 8 * (1 + random.NextSingle()), random);
    }

    /// <summary>For a stream: the offsets do not depend on the distance, so a short flight overshoots.</summary>
    public static FlightPath Spread(Vector2 start, Vector2 end, Random random) =>
        Over(start, end, random.Next(35, 104), random.Next(17, 52), random);

    public Vector2 At(float share)
    {
        var length = _lengths[^1] * share;
        var next = Array.FindIndex(_lengths, 1, passed => passed >= length);
        if (next < 0)
            return _points[^1];

        var step = _lengths[next] - _lengths[next - 1];
        return step <= 0 ? _points[next] : Vector2.Lerp(_points[next - 1], _points[next], (length - _lengths[next - 1]) / step);
    }

    private static FlightPath Over(Vector2 start, Vector2 end, float forward, float aside, Random random)
    {
        var way = end - start;
        var along = way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
        var across = new Vector2(-along.Y, along.X) * (random.Next(2) == 0 ? 1 : -1);
        return new(start, start + (along * forward) + (across * aside), end);
    }

    private static IEnumerable<Vector2> Segment(Vector2 before, Vector2 from, Vector2 to, Vector2 after)
    {
        for (var i = 0; i < PointsPerSegment; i++)
        {
            var t = (float)i / PointsPerSegment;
            yield return 0.5f * ((2 * from) + ((to - before) * t)
                + (((2 * before) - (5 * from) + (4 * to) - after) * t * t)
                + (((3 * from) - before - (3 * to) + after) * t * t * t));
        }
    }
}
