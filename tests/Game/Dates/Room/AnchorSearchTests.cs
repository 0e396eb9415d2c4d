/*
 * Checks which point of the reported clouds AnchorSearch settles on, for a camera at the origin
 * that looks along Z. Each check reports clouds through OnPointCloudsChanged, runs Scan and reads
 * BestPoint. One test tries the limits of distance and angle on a fresh search, the other keeps
 * one search through several reports to see what it remembers.
 */
using System.Numerics;
using Kestrune.AR;

namespace Kestrune.Tests.Dates;

public sealed class AnchorSearchTests
{
    /// <summary>Points are pairs of metres from the camera and degrees off its view direction.</summary>
    [Theory]
    [InlineData("nearest to 0.8 m", new[] { 0.6f, 0, 0.9f, 0, 1.2f, 0 }, 1)]
    [InlineData("none", new float[0], null)]
    [InlineData("too near", new[] { 0.09f, 0 }, null)]
    [InlineData("just near enough", new[] { 0.1f, 0 }, 0)]
    [InlineData("too far", new[] { 1.51f, 0 }, null)]
    [InlineData("just far enough", new[] { 1.5f, 0 }, 0)]
    [InlineData("off to the side", new[] { 0.8f, 10.1f, 0.8f, 180 }, null)]
    [InlineData("a worse one ahead beats a perfect one aside", new[] { 1.4f, 9.9f, 0.8f, 11 }, 0)]
    [InlineData("the last of equals", new[] { 1, 5, 1f, -5 }, 1)]
    public void The_best_usable_point_is_chosen(string name, float[] pairs, int? expected)
    {
        // The pair 1.4 and 9.9 becomes the point (0.24, 0, 1.38), since the angle is measured from
        // Z towards X.
        Vector3[] points = [.. pairs.Chunk(2).Select(static pair => At(pair[0], pair[1]))];
        var search = new AnchorSearch();
        search.OnPointCloudsChanged(new([new(Vector3.Zero, null)], [new(Vector3.Zero, points)], []));
        search.Scan(Vector3.Zero, Vector3.UnitZ);

        Assert.True(search.BestPoint == (expected is { } index ? points[index] : null), $"{name}: {search.BestPoint}");
    }

    [Fact]
    public void Only_changed_clouds_are_scanned_and_the_best_point_survives_worse_ones()
    {
        var search = new AnchorSearch();
        Report(cloudAt: 0, At(1, 0));
        // This point is nearer to the ideal 0.8 m, but its cloud has not moved, so it is not
        // scanned.
        Report(cloudAt: 0, At(0.8f, 0));
        Assert.Equal(At(1, 0), search.BestPoint);

        // The cloud has moved, but 1.3 is 0.5 off the ideal and 1 only 0.2.
        Report(cloudAt: 1, At(1.3f, 0));
        Assert.Equal(At(1, 0), search.BestPoint);

        Report(cloudAt: 2, At(0.8f, 0));
        Assert.Equal(At(0.8f, 0), search.BestPoint);

        void Report(float cloudAt, Vector3 point)
        {
            search.OnPointCloudsChanged(new([], [new(new(cloudAt), [point])], []));
            search.Scan(Vector3.Zero, Vector3.UnitZ);
        }
    }

    private static Vector3 At(float metres, float degrees) =>
        metres * new Vector3(MathF.Sin(float.DegreesToRadians(degrees)), 0, MathF.Cos(float.DegreesToRadians(degrees)));
}
