namespace Kestrune.Manager;

/// <summary>Hands events on to the analytics of the back end. The stand-in writes them down.</summary>
public sealed class QuendraFirebase(AnalyticsLog log)
{
    public void TrackEvent(string eventName, IReadOnlyDictionary<string, object> eventParams) =>
        log.Write(nameof(AnalyticsType.FireBase), eventName, eventParams);
}
