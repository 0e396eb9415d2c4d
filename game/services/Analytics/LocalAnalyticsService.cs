namespace Kestrune.Manager;

/// <summary>Stands in for an outlet: what it is given is written down.</summary>
public sealed class LocalAnalyticsService(AnalyticsType type, AnalyticsLog log) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => type;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) => log.Write(type.ToString(), name, parameters);
}
