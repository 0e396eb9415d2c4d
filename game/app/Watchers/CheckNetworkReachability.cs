namespace Kestrune.Manager;

/// <summary>Reports whether the device is online and raises an event when that changes.</summary>
public sealed class CheckNetworkReachability(IDevice device, IFrames frames) : IInitializable, ILateDisposable
{
    private NetworkReachability _reported;

    public event Action<NetworkReachability>? NetworkReachabilityChanged;

    /// <summary>True for any connection. It does not mean that a server is reachable.</summary>
    public bool IsNetworkAvailable => device.Reachability != NetworkReachability.NotReachable;

    public void Initialize()
    {
        _reported = device.Reachability;
        device.ReachabilityChangedEvent += CheckWithTheNextFrame;
    }

    public void LateDispose() => device.ReachabilityChangedEvent -= CheckWithTheNextFrame;

    private void CheckWithTheNextFrame() => frames.Post(Check);

    private void Check()
    {
        // A change and its reversal within one frame go unnoticed.
        var reachability = device.Reachability;
        if (reachability == _reported)
            return;

        _reported = reachability;
        NetworkReachabilityChanged?.Invoke(reachability);
    }
}
