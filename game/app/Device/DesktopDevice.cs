/*
 * Passes the game's requests for platform services on to .NET, SDL, DesktopNotifications and
 * DesktopPictureSources. Its own state is the cached reachability: a read fills it, and a network
 * change clears it. The constructor subscribes to static events, which keep this object alive
 * until Dispose unsubscribes.
 */
using System.Net.NetworkInformation;
using SDL;

namespace Kestrune;

/// <summary>The desktop implementation of <see cref="IDevice"/>.</summary>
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

    /// <summary>Cached until the network changes, because the system call is slow.</summary>
    public NetworkReachability Reachability => _reachability ??= NetworkInterface.GetIsNetworkAvailable()
        ? NetworkReachability.ReachableViaLocalAreaNetwork
        : NetworkReachability.NotReachable;

    public DesktopPictureSources Pictures { get; } = new();

    /// <summary>
    /// The interface sees only IPictureSources; the public property keeps the concrete type,
    /// because Drop is not part of the interface.
    /// </summary>
    IPictureSources IDevice.Pictures => Pictures;

    public bool CanShowNotifications => DesktopNotifications.IsAvailable;

    public void ShowNotification(string title, string body) => DesktopNotifications.Show(title, body);

    public void OpenLink(string link)
    {
        if (!SDL3.SDL_OpenURL(link))
            Log.Error($"The system cannot open the link {link}: {SDL3.SDL_GetError()}");
    }

    public void Vibrate(TimeSpan duration, byte strength)
    {
        // Desktops have no vibration motor.
    }

    public void Quit() => QuitEvent?.Invoke();

    public void Dispose()
    {
        NetworkChange.NetworkAddressChanged -= OnNetworkChanged;
        NetworkChange.NetworkAvailabilityChanged -= OnNetworkChanged;
    }

    private void OnNetworkChanged(object? sender, EventArgs change)
    {
        // Cleared before the event is raised, so that a subscriber that reads Reachability asks
        // the system again instead of getting the old answer.
        _reachability = null;
        ReachabilityChangedEvent?.Invoke();
    }
}
