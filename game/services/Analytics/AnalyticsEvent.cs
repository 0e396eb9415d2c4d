namespace Kestrune.Data;

/// <summary>One kind of event: its name, who gets it, and its parameters in the order in which they are sent.</summary>
public sealed record AnalyticsEvent(string Name, AnalyticsType Outlets, params IReadOnlyList<string> Parameters);
