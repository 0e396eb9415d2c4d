/*
 * Converts event values to text before they reach the log, leaving names and keys unchanged.
 */
namespace Kestrune.Manager;

/// <summary>Sends every value as lower-case text.</summary>
public sealed class FlurryAnalyticsService(AnalyticsLog log) : IAnalyticsService
{
    public AnalyticsType AnalyticsType => AnalyticsType.Flurry;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) =>
        log.Write(AnalyticsType, name, parameters.Select(static entry => KeyValuePair.Create(entry.Key, (object)ToText(entry.Value))));

    /// <summary>
    /// Ignores the device's culture: 1.5 gives "1.5" everywhere, and true gives "true".
    /// </summary>
    private static string ToText(object value) => FormattableString.Invariant($"{value}").ToLowerInvariant();
}
