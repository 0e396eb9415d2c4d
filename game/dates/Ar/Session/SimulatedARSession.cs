/*
 * Simulates an AR session whose outcome depends on the room mode in the settings. Setting Enabled
 * starts or cancels a Track loop, which installs support if needed and then reports the visible
 * points of the living room every tenth of a second. State is shared by the check, the install and
 * the loop, and each sets it as it goes. Anchors are only kept in a list and announced when added.
 */
namespace Kestrune.AR;

/// <summary>The desktop stand-in for an AR session: the camera stands in <see cref="LivingRoom"/> and reports the feature points in front of it.</summary>
public sealed class SimulatedARSession(ServiceSettings settings, IFrames frames) : IARSession, ILateDisposable
{
    private const double CheckSeconds = 0.1;
    private const double InstallSeconds = 1;
    private const double ReportSeconds = 0.1;
    private const float RangeMetres = 1.8f;
    /// <summary>
    /// With a forward vector of length 1, this admits points up to about 41 degrees off the line of
    /// sight.
    /// </summary>
    private const float ViewConeCosine = 0.75f;

    private readonly List<ARAnchor> _anchors = [];
    /// <summary>
    /// Doubles as the on/off flag: non-null means enabled, and its token ends the current Track
    /// loop.
    /// </summary>
    private CancellationTokenSource? _tracking;

    public event Action<ARPointCloudChange>? PointCloudsChangedEvent;

    public event Action<ARAnchor>? AnchorAddedEvent;

    public ARSessionState State { get; private set; }

    public bool Enabled
    {
        get => _tracking is not null;
        set
        {
            // Without this check, setting true twice would cancel the running loop and start
            // another.
            if (value == Enabled)
                return;

            _tracking?.Cancel();
            _tracking = value ? new() : null;
            if (_tracking is { Token: var stop })
                frames.Run(() => Track(stop));
        }
    }

    public ARCamera Camera { get; } = new();

    public IReadOnlyList<ARAnchor> Anchors => _anchors;

    public async Task CheckAvailability()
    {
        State = ARSessionState.CheckingAvailability;
        await frames.Delay(CheckSeconds);
        State = settings.Room switch
        {
            RoomMode.Unsupported => ARSessionState.Unsupported,
            RoomMode.NeedsInstall => ARSessionState.NeedsInstall,
            _ => ARSessionState.Ready,
        };
    }

    public async Task Install()
    {
        State = ARSessionState.Installing;
        await frames.Delay(InstallSeconds);
        State = ARSessionState.Ready;
    }

    public ARAnchor AddAnchor(string name, Vector3 position)
    {
        var anchor = new ARAnchor(name, position);
        _anchors.Add(anchor);
        AnchorAddedEvent?.Invoke(anchor);
        return anchor;
    }

    public void RemoveAnchor(ARAnchor anchor) => _anchors.Remove(anchor);

    /// <summary>
    /// Cancels the tracking loop, which would otherwise go on reporting after the scene.
    /// </summary>
    public void LateDispose() => Enabled = false;

    public List<Vector3> FindVisiblePoints()
    {
        if (settings.Room == RoomMode.NoFeaturePoints)
            return [];

        var (eye, forward) = (Camera.Position, Camera.Forward);
        // The dot product is the point's depth along the view. A point 1 m away needs a depth
        // above 0.75 m, one at 1.6 m a depth above 1.2 m. A point exactly at the eye gives 0 > 0
        // and is left out.
        return LivingRoom.Model.FeaturePoints.FindAll(point =>
            Vector3.Distance(point, eye) is var distance and <= RangeMetres && Vector3.Dot(point - eye, forward) > distance * ViewConeCosine);
    }

    private async Task Track(CancellationToken stop)
    {
        // Enabling a session installs missing support first.
        if (State == ARSessionState.NeedsInstall)
            await Install();

        State = ARSessionState.Initializing;
        // The delay yields false once the token is cancelled, so switching off leaves the loop and
        // reaches the last line.
        while (await frames.Delay(ReportSeconds, stop))
        {
            if (!Camera.Active)
                continue;

            // The cloud lies where the camera looks, so it changes its position whenever the camera moves or turns.
            ARPointCloud[] cloud = [new(Camera.Position + Camera.Forward, FindVisiblePoints())];
            // The first report after a start lists the cloud as added and later ones as updated.
            // Reports skipped for an inactive camera do not use up that first one.
            var isNew = State != ARSessionState.Tracking;
            if (isNew)
                State = ARSessionState.Tracking;
            PointCloudsChangedEvent?.Invoke(isNew ? new(cloud, [], []) : new([], cloud, []));
        }

        State = ARSessionState.Ready;
    }
}
