namespace Kestrune.Manager;

/// <summary>Reports whether the device is online and raises an event when that changes.</summary>
public sealed class CheckNetworkReachability(IDevice device, IFrames frames) : IInitializable, ILateDisposable
{
    private NetworkReachability _reported;

    public event Action<NetworkReachability>? NetworkReachabilityChanged;

    /// <summary>True for any connection. It does not mean that a server is reachable.</summary>
    public bool IsNetworkAvailable => device.Reachability != NetworkReachability.NotReachable;

    public void Initialize() => CreateTask();

    public void LateDispose() => device.ReachabilityChangedEvent -= QueueCheck;

    /// <summary>Starts watching for a change from the current reachability.</summary>
    private void CreateTask()
    {
        _reported = device.Reachability;
        device.ReachabilityChangedEvent -= QueueCheck;
        device.ReachabilityChangedEvent += QueueCheck;
    }

    /// <summary>The device reports on any thread. A change and its reversal within one frame go unnoticed.</summary>
    private void QueueCheck() => frames.Post(() =>
    {
        if (device.Reachability != _reported)
            SendEvent();
    });

    private void SendEvent()
    {
        CreateTask();
        NetworkReachabilityChanged?.Invoke(_reported);
    }
}
