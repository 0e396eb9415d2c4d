namespace Kestrune;

/// <summary>What the game asks of the machine that it runs on.</summary>
public interface IDevice
{
    NetworkReachability Reachability { get; }

    /// <summary>May come from any thread.</summary>
    event Action? ReachabilityChangedEvent;

    /// <summary>In the system's own browser or mail program.</summary>
    void OpenLink(string link);

    /// <summary>Felt in the hand, where there is a motor for it.</summary>
    /// <param name="duration">How long it turns.</param>
    /// <param name="strength">From 1 to 255.</param>
    void Vibrate(TimeSpan duration, byte strength);

    /// <summary>Ends the program soon, as closing its window does.</summary>
    void Quit();
}
