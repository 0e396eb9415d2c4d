namespace Kestrune.AR;

/// <summary>The device's augmented-reality session. Positions are in metres, with y up.</summary>
public interface IARSession
{
    event Action<ARPointCloudChange>? PointCloudsChangedEvent;

    ARSessionState State { get; }

    /// <summary>The session tracks only while this is set.</summary>
    bool Enabled { get; set; }

    ARCamera Camera { get; }

    /// <summary>Takes a few frames, then sets <see cref="State"/>.</summary>
    Task CheckAvailability();

    Task Install();

    ARAnchor AddAnchor(string name, Vector3 position);

    void RemoveAnchor(ARAnchor anchor);
}

/// <summary>A fixed place in the room.</summary>
public sealed record ARAnchor(string Name, Vector3 Position);

/// <summary>Feature points that the camera has recognised. <paramref name="Points"/> is null for a cloud without data.</summary>
public sealed record ARPointCloud(Vector3 Position, IReadOnlyList<Vector3>? Points);

public sealed record ARPointCloudChange(IReadOnlyList<ARPointCloud> Added, IReadOnlyList<ARPointCloud> Updated, IReadOnlyList<ARPointCloud> Removed);
