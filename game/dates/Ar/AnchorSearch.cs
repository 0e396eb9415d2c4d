namespace Kestrune.AR;

/// <summary>One search among the feature points for a place in front of the camera, as near as possible to talking distance.</summary>
public sealed class AnchorSearch
{
    public const float MinDistance = 0.1f;
    public const float MaxDistance = 1.5f;
    public const float OptimalDistance = 0.8f;
    public const float MaxAngleDegrees = 10;

    private const float UserAnchorDistance = 2;
    private const float UserAnchorDrop = 0.8f;
    private const float SamePlaceSquared = 1e-10f;

    private List<ARPointCloud>? _clouds;
    private bool _isFrameChanged;
    private Vector3 _best = new(1000);
    private bool _isFound;

    /// <summary>Null until a usable point has been seen.</summary>
    public Vector3? BestPoint => _isFound ? _best : null;

    /// <summary>The place to use when the time runs out: ahead of the camera and below it.</summary>
    public static Vector3 UserAnchorPosition(Vector3 eye, Vector3 forward) => eye + (forward * UserAnchorDistance) - (Vector3.UnitY * UserAnchorDrop);

    public void OnPointCloudsChanged(ARPointCloudChange change)
    {
        List<ARPointCloud> clouds = [.. change.Added, .. change.Updated, .. change.Removed];
        _isFrameChanged |= _clouds is null || _clouds.Count != clouds.Count
            || _clouds.Zip(clouds).Any(static pair => Vector3.DistanceSquared(pair.First.Position, pair.Second.Position) >= SamePlaceSquared);
        _clouds = clouds;
    }

    /// <summary>Does nothing unless the clouds have changed. The best point so far stays until one is at least as good from where the camera is now.</summary>
    public void Scan(Vector3 eye, Vector3 forward)
    {
        if (!_isFrameChanged || _clouds is null)
            return;

        _isFrameChanged = false;
        var bestDeviation = Math.Abs(Vector3.Distance(_best, eye) - OptimalDistance);
        foreach (var cloud in _clouds)
        {
            for (var i = 0; i < cloud.Points?.Count; i++)
            {
                var point = cloud.Points[i];
                var distance = Vector3.Distance(point, eye);
                var deviation = Math.Abs(distance - OptimalDistance);
                if (distance is >= MinDistance and <= MaxDistance && deviation <= bestDeviation && DegreesBetween(point - eye, forward) <= MaxAngleDegrees)
                    (_best, bestDeviation, _isFound) = (point, deviation, true);
            }
        }
    }

    private static float DegreesBetween(Vector3 first, Vector3 second)
    {
        var lengths = first.Length() * second.Length();
        return lengths < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(first, second) / lengths, -1, 1)));
    }
}
