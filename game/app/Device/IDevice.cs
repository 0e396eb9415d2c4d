namespace Kestrune;

/// <summary>The platform services that the game needs.</summary>
public interface IDevice
{
    NetworkReachability Reachability { get; }

    IPictureSources Pictures { get; }

    /// <summary>The system has a notification service that the game can reach.</summary>
    bool CanShowNotifications { get; }

    /// <summary>May be raised on any thread.</summary>
    event Action? ReachabilityChangedEvent;

    /// <summary>Opens a URL in the system's browser or mail program.</summary>
    void OpenLink(string link);

    /// <summary>Shows a system notification now, if the device can.</summary>
    void ShowNotification(string title, string body);

    /// <summary>Vibrates, if the device can.</summary>
    /// <param name="duration">The length of the vibration.</param>
    /// <param name="strength">From 1 to 255.</param>
    void Vibrate(TimeSpan duration, byte strength);

    /// <summary>Requests a normal shutdown, as closing the window does.</summary>
    void Quit();
}
