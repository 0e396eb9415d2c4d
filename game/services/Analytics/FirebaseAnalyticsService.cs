/*
 * Hands events whose mask has the FireBase bit to QuendraFirebase, with names and values
 * unchanged.
 */
namespace Kestrune.Manager;

public sealed class FirebaseAnalyticsService(QuendraFirebase firebase) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => AnalyticsType.FireBase;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) => firebase.TrackEvent(name, parameters);
}
