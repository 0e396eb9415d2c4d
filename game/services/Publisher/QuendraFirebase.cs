namespace Kestrune.Manager;

/// <summary>Hands events on to the analytics of the back end, which knows only a few kinds of values. The stand-in writes them down.</summary>
public sealed class QuendraFirebase(AnalyticsLog log)
{
    /// <summary>A value of a kind that the back end cannot take is left out; the others are sent.</summary>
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
