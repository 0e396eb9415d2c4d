namespace Kestrune;

/// <summary>What the device says of its connection.</summary>
public interface INetwork
{
    NetworkReachability Reachability { get; }

    /// <summary>May come from any thread.</summary>
    event Action? ChangedEvent;
}
