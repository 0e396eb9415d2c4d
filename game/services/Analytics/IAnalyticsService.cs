using System.Collections.ObjectModel;

namespace Kestrune.Manager;

/// <summary>Forwards events to one analytics outlet.</summary>
public interface IAnalyticsService
{
    /// <summary>The service's bit in an event's mask.</summary>
    AnalyticsType AnalyticsType { get; }

    /// <summary>Connects the outlet, once, before its first event.</summary>
    void Initialize()
    {
    }

    void CustomEvent(string name) => CustomEvent(name, ReadOnlyDictionary<string, object>.Empty);

    /// <summary>All services get the same map, so do not change it.</summary>
    void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters);
}
