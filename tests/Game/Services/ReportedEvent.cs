using System.Text.Json;

namespace Kestrune.Tests.Services;

/// <summary>One entry of the analytics log.</summary>
internal sealed record ReportedEvent(string Outlet, string Name, IReadOnlyList<KeyValuePair<string, string>> Parameters)
{
    /// <summary>Empty if the event has no such parameter.</summary>
    public string this[string parameter] => Parameters.FirstOrDefault(entry => entry.Key == parameter).Value ?? "";

    /// <summary>The events of one outlet; by default the back end, which receives nearly all of them.</summary>
    public static IReadOnlyList<ReportedEvent> Read(GameDriver game, string outlet = nameof(AnalyticsType.FireBase)) =>
        [.. ReadAll(game).Where(reported => reported.Outlet == outlet)];

    public static IEnumerable<ReportedEvent> ReadAll(GameDriver game) => game.Events.Select(static line =>
    {
        using var json = JsonDocument.Parse(line);
        var parameters = json.RootElement.GetProperty("parameters").EnumerateObject();
        return new ReportedEvent(
            json.RootElement.GetProperty("outlet").GetString()!,
            json.RootElement.GetProperty("event").GetString()!,
            [.. parameters.Select(static entry => KeyValuePair.Create(entry.Name, entry.Value.ToString()))]);
    });
}
