namespace Kestrune.Manager;

/// <summary>The engine's own analytics. No event of the catalogue uses it.</summary>
public sealed class EngineAnalyticsService(AnalyticsLog log) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => AnalyticsType.Engine;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) => log.Write(AnalyticsType, name, parameters);
}
