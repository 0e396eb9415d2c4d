/*
 * Replaces the device's outside effects with lists, a counter and a flag that tests read
 * afterwards, and lets them switch the connection.
 */
using Kestrune.Data.Enums;

namespace Kestrune.Testing;

public sealed class VirtualDevice(bool online) : IDevice
{
    private bool _online = online;

    public event Action? ReachabilityChangedEvent;

    public List<string> OpenedLinks { get; } = [];

    public bool Online
    {
        get => _online;
        set
        {
            _online = value;
            // Raised on every assignment, even of an unchanged value, and only after the field is
            // set, so handlers already read the new Reachability.
            ReachabilityChangedEvent?.Invoke();
        }
    }

    public IPictureSources Pictures { get; } = new VirtualPictureSources();

    public int Vibrations { get; private set; }

    public NetworkReachability Reachability =>
        _online ? NetworkReachability.ReachableViaLocalAreaNetwork : NetworkReachability.NotReachable;

    /// <summary>The game has asked to quit.</summary>
    public bool IsQuitting { get; set; }

    public List<string> Notifications { get; } = [];

    public bool CanShowNotifications => true;

    /// <summary>
    /// Keeps only the body; the title is dropped.
    /// </summary>
    public void ShowNotification(string title, string body) => Notifications.Add(body);

    public void OpenLink(string link) => OpenedLinks.Add(link);

    public void Vibrate(TimeSpan duration, byte strength) => Vibrations++;

    public void Quit() => IsQuitting = true;
}
