namespace Kestrune.Data;

/// <summary>An entry of the event catalogue: its name, its mask of outlets, and its parameter names in sending order.</summary>
public sealed record AnalyticsEvent(string Name, AnalyticsType Outlets, params IReadOnlyList<string> Parameters);
