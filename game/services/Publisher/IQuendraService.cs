namespace Kestrune.Manager;

/// <summary>The publisher's services, and those that they bring along: attribution, analytics, consent, accounts from elsewhere.</summary>
public interface IQuendraService
{
    /// <summary>Seconds since 1970, UTC, whatever the player has done to the device's clock; 0 while it is not known.</summary>
    long ServerTime { get; }

    /// <summary>Once a run.</summary>
    void Initialize(ServiceKeys keys);
}
