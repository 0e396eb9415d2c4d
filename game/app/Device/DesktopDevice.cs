using System.Net.NetworkInformation;
using SDL;

namespace Kestrune;

/// <summary>The machine under the game's own window.</summary>
public sealed class DesktopDevice : IDevice, IDisposable
{
    private NetworkReachability? _reachability;

    public event Action? ReachabilityChangedEvent;

    public event Action? QuitEvent;

    public DesktopDevice()
    {
        NetworkChange.NetworkAddressChanged += OnNetworkChanged;
        NetworkChange.NetworkAvailabilityChanged += OnNetworkChanged;
    }

    /// <summary>Kept between changes: it is asked often, and the system takes its time.</summary>
    public NetworkReachability Reachability => _reachability ??= NetworkInterface.GetIsNetworkAvailable()
        ? NetworkReachability.ReachableViaLocalAreaNetwork
        : NetworkReachability.NotReachable;

    public void OpenLink(string link)
    {
        if (!SDL3.SDL_OpenURL(link))
            Log.Error($"The system cannot open the link {link}: {SDL3.SDL_GetError()}");
    }

    public void Vibrate(TimeSpan duration, byte strength)
    {
        // Nobody holds a desktop in the hand.
    }

    public void Quit() => QuitEvent?.Invoke();

    public void Dispose()
    {
        NetworkChange.NetworkAddressChanged -= OnNetworkChanged;
        NetworkChange.NetworkAvailabilityChanged -= OnNetworkChanged;
    }

    private void OnNetworkChanged(object? sender, EventArgs change)
    {
        _reachability = null;
        ReachabilityChangedEvent?.Invoke();
    }
}
