namespace Kestrune.Manager;

/// <summary>The social network's app events. No event of the catalogue uses it.</summary>
public sealed class FacebookAnalyticsService(AnalyticsLog log) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => AnalyticsType.Facebook;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters)
    {
        // The values are not logged, because they may identify the player.
        Log.Info($"customEventName = {name}, keys = {string.Join(", ", parameters.Keys)}");
        log.Write(AnalyticsType, name, parameters);
    }
}
