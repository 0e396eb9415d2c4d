namespace Kestrune.Data;

/// <summary>The analytics data of an advert request.</summary>
public sealed record AdRequestData
{
    public AdvType Advtype { get; init; }

    public AdPlacement Placement { get; init; }

    public IReadOnlyDictionary<string, object> Parameters { get; init; } = new Dictionary<string, object>();
}
