namespace Kestrune.Manager;

/// <summary>The social network's app events. No event of the table goes here, but a sender may name it.</summary>
public sealed class FacebookAnalyticsService(AnalyticsLog log) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => AnalyticsType.Facebook;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters)
    {
        // Without the values: they may say who the player is.
        Log.Info($"customEventName = {name}, keys = {string.Join(", ", parameters.Keys)}");
        log.Write(AnalyticsType, name, parameters);
    }
}
