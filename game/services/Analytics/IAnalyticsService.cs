namespace Kestrune.Manager;

/// <summary>Hands events on to one outlet.</summary>
public interface IAnalyticsService
{
    /// <summary>The one bit by which events name it.</summary>
    AnalyticsType AnalyticsType { get; }

    /// <summary>Connects the outlet, once, before its first event.</summary>
    void Initialize()
    {
    }

    /// <summary>All outlets are given the same parameters: nobody changes them.</summary>
    void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters);
}
