namespace Kestrune.Manager;

/// <summary>Forwards events to the back end's analytics, which accepts only a few value types. The stand-in writes them to the analytics log.</summary>
public sealed class QuendraFirebase(AnalyticsLog log)
{
    /// <summary>A value of an unsupported type is left out; the others are sent.</summary>
    public void TrackEvent(string eventName, IReadOnlyDictionary<string, object> eventParams)
    {
        var bundle = new OrderedDictionary<string, object>();
        foreach (var (key, value) in eventParams)
        {
            if (ToBundleValue(value) is { } taken)
                bundle.Add(key, taken);
        }

        log.Write(AnalyticsType.FireBase, eventName, bundle);
    }

    private static object? ToBundleValue(object value) => value switch
    {
        bool or int or long or float or double or string => value,
        Enum member => member.ToString(),
        decimal number => (double)number,
        DateTime time => new DateTimeOffset(time.ToUniversalTime()).ToUnixTimeMilliseconds(),
        _ => null,
    };
}
