namespace Kestrune;

/// <summary>What the game asks of the machine that it runs on.</summary>
public interface IDevice
{
    NetworkReachability Reachability { get; }

    /// <summary>May come from any thread.</summary>
    event Action? ReachabilityChangedEvent;

    /// <summary>In the system's own browser or mail program.</summary>
    void OpenLink(string link);

    /// <summary>Ends the program soon, as closing its window does.</summary>
    void Quit();
}
