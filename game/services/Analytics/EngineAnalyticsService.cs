namespace Kestrune.Manager;

/// <summary>The engine's own analytics. No event of the table goes here, but a sender may name it.</summary>
public sealed class EngineAnalyticsService(AnalyticsLog log) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => AnalyticsType.Engine;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) => log.Write(AnalyticsType, name, parameters);
}
