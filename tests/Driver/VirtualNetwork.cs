/*
 * Simulates a connection that tests switch through Online, whose setter stores the value first and
 * then raises ChangedEvent, even when nothing has changed.
 */
using Kestrune.Data.Enums;

namespace Kestrune.Testing;

internal sealed class VirtualNetwork(bool online) : INetwork
{
    private bool _online = online;

    public event Action? ChangedEvent;

    public bool Online
    {
        get => _online;
        set
        {
            _online = value;
            ChangedEvent?.Invoke();
        }
    }

    public NetworkReachability Reachability =>
        _online ? NetworkReachability.ReachableViaLocalAreaNetwork : NetworkReachability.NotReachable;
}
